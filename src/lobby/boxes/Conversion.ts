import { Words } from '../../data/LanguageUtils'
import type { DrawnThing } from '../../data/player'
import { getButtonResSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'

const GAP = 8

/** Shows the currency that the player gets in place of something that he had already. */
export class Conversion extends row('boxes/Conversion') {
  show({ c_id = 0, c_num }: DrawnThing) {
    const { line, res, txt_des, txt_number } = this
    txt_des.text = Words.TIPUTILS_TEXT_ZYZHW
    setRes(res, getButtonResSkin(c_id))
    txt_number.text = `×${c_num}`
    res.x = txt_des.width + GAP
    txt_number.x = res.x + res.width
    line.x = (this.width - txt_number.x - txt_number.width) / 2
  }
}
