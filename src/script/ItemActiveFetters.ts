import { setRes } from '../data/utils/pictures'
import { scene } from '../framework/BaseScene'

/** The mark of a race or profession with the number of heroes that count towards its bond. */
export class ItemActiveFetters extends scene('item/ItemActiveFetters', { rp: false, scaleX: 1, scaleY: 1 }) {
  #count = 0

  set iconSkin(path: string | undefined) {
    setRes(this.icon, path)
  }

  set iconScale(value: number | undefined) {
    this.scaleX = this.scaleY = value ?? 1
  }

  get iconNumber() {
    return this.#count
  }
  set iconNumber(value: number | undefined) {
    this.#count = value ?? 0
    this.txt_number.text = this.#count || ''
  }
}
