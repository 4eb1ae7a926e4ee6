import type { Amount } from '../../data/prices'
import { row } from '../../framework/BaseScene'
import { GoodsPicture } from '../../script/gains/GoodsPicture'

/** An attachment of a mail. */
export class ItemEmailReward extends row('mail/ItemEmailReward') {
  readonly #picture = this.p.attach(GoodsPicture)

  override set dataSource(attachment: Amount | undefined) {
    if (!attachment) return
    this.#picture.show(attachment.id)
    this.txt_num.text = `×${attachment.number}`
  }
}
