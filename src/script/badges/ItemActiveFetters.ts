import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'

/** The mark of a race or profession with the number of heroes that count towards its bond. */
export class ItemActiveFetters extends row('script/ItemActiveFetters') {
  #count = 0

  set iconSkin(path: string | undefined) {
    setRes(this.icon, path)
  }

  set iconScale(value: number | undefined) {
    this.scaleX = this.scaleY = value ?? 1
  }
  get is() {
    return this.scaleX
  }

  get iconNumber() {
    return this.#count
  }
  set iconNumber(value: number | undefined) {
    this.#count = value ?? 0
    this.txt_number.text = this.#count || ''
    setRes(this.bg, this.#count > 1 ? 'comp/row_on.png' : 'comp/row.png')
  }
}
