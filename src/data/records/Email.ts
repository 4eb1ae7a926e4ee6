import { type Keyed, valuesOf } from '../keyed'

export interface Mail {
  eid: string
  title: string
  des: string
  content: string
  /** When it was sent, as the server writes it. */
  time: string
  /** 1 when the attachment was taken, and 1 when the mail was read. */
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
  /** The mails whose attachments were asked for last. New ones may push them off their page before the answer. */
  asked: Mail[] = []
  /** Mails per page. */
  readonly number = 10

  /** The mails of all pages. */
  get sortlist(): Mail[] {
    return valuesOf(this.list).flat()
  }

  /** The mails that a page shows. */
  mailsOf(page: number): Mail[] {
    return this.sortlist.slice(page * this.number, (page + 1) * this.number)
  }

  /** Takes over the server's number of pages. Mails on later pages no longer exist there. */
  setPages(count: number) {
    this.allPage = count
    this.#forgetFrom(Math.max(count, 1))
  }

  /** Takes over a page. If it ends with another mail than before, those behind it have moved, too. */
  setPage(page: number, mails: Mail[]) {
    if (this.list[page]?.at(-1)?.eid !== mails.at(-1)?.eid) this.#forgetFrom(page + 1)
    this.list[page] = mails
  }

  #forgetFrom(first: number) {
    for (const page of Object.keys(this.list)) if (Number(page) >= first) delete this.list[page]
  }

  /** Removes mails. Those behind them move up, as they do at the server. */
  remove(ids: readonly string[]) {
    const left = this.sortlist.filter(({ eid }) => !ids.includes(eid))
    this.list = {}
    for (let page = 0; page * this.number < left.length; page++) {
      this.list[page] = left.slice(page * this.number, (page + 1) * this.number)
    }
  }
}
