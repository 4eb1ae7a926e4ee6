import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starTransformRank } from '../../data/proxy/ranks'
import { FightNumberUnlock } from './FightNumberUnlock'

/** Opens its owner at a number of ranked stars; its badge names the rank. Locked, it can still be pressed. */
export class FightStarUnlock extends FightNumberUnlock {
  override lockPrompt(): this {
    const { name } = starTransformRank(this.threshold)
    return super.lockPrompt(name && name + Words.TIPUTILS_TEXT_JS)
  }

  protected override get progress() {
    return Data.user.star_number
  }
}
