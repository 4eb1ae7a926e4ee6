import { type Keyed, valuesOf } from './keyed'

export interface Mail {
  eid: string
  title: string
  des: string
  content: string
  /** When it was sent, as the server writes it. */
  time: string
  /** 1: the attachment was taken; the mail was read. */
  isGet: number
  isRead: number
}

/** The player's mail. */
export class Email {
  /** 1: the server has told of new mail. */
  newEmail = 0
  /** Mails by page. */
  list: Keyed<Mail[]> = {}
  allPage = 0
  /** Mails per page. */
  readonly number = 10

  /** The mails of all pages. */
  get sortlist(): Mail[] {
    return valuesOf(this.list).flat()
  }
}
