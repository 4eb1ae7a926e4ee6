import { LanguageUtils } from '../../data/LanguageUtils'
import { Picture } from '../../engine'

/** The picture that mini-game players see until the loading screen opens. */
export class Logo extends Picture {
  constructor() {
    super()
    this.skin = `${LanguageUtils.separator}preload/ic_sy.png`
  }
}
