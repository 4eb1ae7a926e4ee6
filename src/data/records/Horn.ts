import type { Keyed } from '../keyed'
import type { NoticeRow } from '../rows'

/** A broadcast on its way to the banner. */
interface Broadcast {
  eId: number
  ebId: number
  notice: string
}

/** The texts from which headlines and broadcasts are written, and the banner that shows broadcasts. */
export class Horn$1 {
  /** 1: the player has switched the banner off. */
  localSet = 0
  /** Broadcasts waiting for it, oldest first. */
  list: Broadcast[] = []

  /** Notice texts of headlines, personal notices (there are none) and mails. */
  news: Keyed<NoticeRow> = {}
  person: Keyed<NoticeRow> = {}
  email: Keyed<NoticeRow> = {}

  /** Kind 1 headline, 2 personal, 3 mail. */
  getNoticeData(kind: number, id: number): NoticeRow | undefined {
    return [this.news, this.person, this.email][kind - 1]?.[id]
  }

  /** Fills one "XX" after the other. The values come from players: they go in as they are, "XX" and "$&" included. */
  replaceNotice(text: string | undefined, ...values: string[]): string {
    let next = 0
    return (text ?? '').replaceAll('XX', slot => values[next++] ?? slot)
  }
}
