import { bridge } from './ability'

const plugin = bridge<{ openPlayer(room: { link: string }): Promise<void> }>('HalvessaLive')

export const livePlayer = {
  /** Opens a page of WeChat's live player. Rejects when WeChat is not there. */
  open: async (link: string): Promise<void> => plugin().openPlayer({ link }),
}
