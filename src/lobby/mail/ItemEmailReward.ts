/*
 * Draws one attachment as a picture with its number below a fixed font size limit, such as ×2;
 * without an attachment the cell keeps what it showed.
 */
import type { Amount } from '../../data/prices'
import { row } from '../../framework/BaseScene'
import { autoFontSize } from '../../framework/utils/shapes'
import { GoodsPicture } from '../../script/gains/GoodsPicture'

const NUMBER_SIZE = 44

/** An attachment of a mail. */
export class ItemEmailReward extends row('mail/ItemEmailReward') {
  readonly #picture = this.p.attach(GoodsPicture)

  override set dataSource(attachment: Amount | undefined) {
    if (!attachment) return
    this.#picture.show(attachment.id)
    autoFontSize(this.txt_num, `×${attachment.number}`, NUMBER_SIZE)
  }
}
