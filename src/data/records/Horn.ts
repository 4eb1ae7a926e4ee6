import type { Keyed } from '../keyed'
import type { NoticeRow } from '../rows'

/** A headline that waits for the lobby's ticker. */
interface Broadcast {
  eId: number
  ebId: number
  notice: string
}

/** The texts from which headlines and mails are written, and the headlines that wait for the lobby's ticker. */
export class Horn$1 {
  /** 1: the player has switched the ticker off. */
  localSet = 0
  /** Headlines that wait for the ticker, oldest first. */
  list: Broadcast[] = []

  /** Notice texts of headlines, personal notices (there are none) and mails. */
  news: Keyed<NoticeRow> = {}
  person: Keyed<NoticeRow> = {}
  email: Keyed<NoticeRow> = {}

  /** Kind 1 headline, 2 personal, 3 mail. */
  getNoticeData(kind: number, id: number): NoticeRow | undefined {
    return [this.news, this.person, this.email][kind - 1]?.[id]
  }

  /** Replaces one "XX" after the other. Values come from players and may themselves contain "XX" or "$&". */
  replaceNotice(text: string | undefined, ...values: string[]): string {
    let next = 0
    return (text ?? '').replaceAll('XX', slot => values[next++] ?? slot)
  }
}
