/*
 * Greets a new skin through `Greeting`, with the skin's name in its own colour, or an empty name
 * if the tables lack the skin.
 */
import type { Id } from '../../data/ids'
import { getHeroSkin, getHeroSkinInfo } from '../../data/proxy/skins'
import { Greeting } from './Greeting'

const COLOR = '#ffb7c8'

/** The player has a new skin. */
export class UnlockHeroSkinTipsPanel extends Greeting {
  override addParam(heroId: Id, skinIndex: Id) {
    this.txt_name.color = COLOR
    this.greet('tt_xpf', getHeroSkin(heroId, skinIndex), String(getHeroSkinInfo(heroId, skinIndex)?.skinName ?? ''))
  }
}
