import { askHost } from './miniHost'

/** What the client wants of a mini-game host; everywhere else nothing happens. */
export const MiniInterface = {
  /** A new name at every reading, for players whom nobody has named. */
  get randomName(): string {
    return `Player${1001 + Math.floor(Math.random() * 8999)}`
  },
  umaBindId: (openid: string) => askHost('umaBindId', openid),
}

export const umaSendEvent = (event: string) => askHost('umaSendEvent', event)
export const wxGameAuth = () => askHost('wxGameAuth')
