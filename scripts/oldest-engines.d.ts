export const OLDEST_ENGINES: Record<string, string>
