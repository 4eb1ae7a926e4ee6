import { LanguageUtils } from '../../data/LanguageUtils'
import { Picture } from '../../engine'

/** What mini-game players see until the loading screen stands. */
export class Logo extends Picture {
  constructor() {
    super()
    this.skin = `${LanguageUtils.separator}preload/ic_sy.png`
  }
}
