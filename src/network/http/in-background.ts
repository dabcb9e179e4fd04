/**
 * Sends a write that no user waits for, such as a visit to be counted. It asks and warns nobody, as `submit` does, so
 * it must do no harm when it is lost, nor when it is sent twice.
 */
export const inBackground = <Answer>(send: () => Promise<Answer>): Promise<Answer> => send()
