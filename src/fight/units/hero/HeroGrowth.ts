import { Data } from '../../../data/Data'
import { isPlayer } from '../../../data/proxy/decks'
import { pool } from '../../../engine'
import { allUrl } from '../../../framework/addresses'
import { CommonDragon } from '../../../framework/CommonDragon'
import { sound } from '../../../framework/sound'
import { getExpOverflowLevel } from '../../../rules/attributes/bonusSources'
import type { DragonHero } from '../DragonHero'

const LEVELS = [1, 2, 3, 4, 5]
const EFFECT = 'levelup_dragon'

/** Level and experience of a unit, and how they show. */
export class HeroGrowth {
  ske_level = 1
  hExp = 0
  /** Whether the effect of a gained level has yet to be played. */
  animationToNextLevel = false
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  /** Raises the level, but never lowers it. The new looks come after an effect, or at once with `jump`. */
  level = (level = 1, jump = false) => {
    const unit = this.#unit
    const isGain = !jump && !Data.temporary.offlineReconnect && level > this.ske_level
    this.ske_level = Math.max(this.ske_level, level)
    if (isGain) {
      this.animationToNextLevel = true
      // own heroes wait for the experience that is flying to them
      if (!isPlayer(unit.uid)) this.uplvAni()
    } else this.changeSkin()
    this.#remember()
    unit.blood?.setLevel(this.ske_level)
    unit.readInfo()
  }

  /** Gives the parts of the figure that have several looks the look of the level. */
  changeSkin() {
    const { skeleton } = this.#unit
    for (const { name, displays, display } of skeleton?.slots ?? []) {
      if (displays >= this.ske_level && display >= 0) skeleton?.showSlot(name, this.ske_level - 1)
    }
  }

  uplvAni = () => {
    if (!this.animationToNextLevel) return
    this.animationToNextLevel = false
    const effect = pool.take(EFFECT, () => new CommonDragon())
    this.#unit.c.add(effect)
    effect.init(allUrl('dragon/LevelUp.sk'), this.#unit.sca, () => this.changeSkin(), EFFECT)
    sound.playSound('levelup')
  }

  /** Sets the experience and the level that follows from it, which may be lower than before. */
  setExp(value: number) {
    this.hExp = value
    let below = 0
    for (const level of LEVELS) {
      const need = this.#unit.infoAt(level)?.uplvColor ?? 0
      if (value < below + need) {
        this.#showExp(level, value - below, need)
        return
      }
      this.level(level, this.ske_level === level)
      below += need
    }
    this.#showBeyond()
  }

  #showExp(level: number, value: number, need: number) {
    const { blood } = this.#unit
    if (this.ske_level > level) {
      this.ske_level = level
      blood?.exProgress(0)
    } else if (this.ske_level < level) blood?.exProgress(0, true, value / need)
    else blood?.exProgress(value / need)
    this.level(level, this.ske_level === level)
    if (!blood) return
    blood.exp = `${value}/${need}`
    blood.kingBless.visible = false
  }

  /** Shows the experience beyond the last level, which brings blessings only. */
  #showBeyond() {
    const { blood, heroID } = this.#unit
    if (!blood) return
    blood.exProgress(1, true)
    blood.exp = `×${getExpOverflowLevel(heroID, this.hExp)}`
    blood.kingBless.visible = true
  }

  /** Remembers the highest level that an own hero has ever had, which the lobby shows. */
  #remember() {
    const { uid, heroID } = this.#unit
    const line = Data.heroUtils.heroAll[heroID]
    if (isPlayer(uid) && line) line.maxLevel = Math.max(line.maxLevel ?? 0, this.ske_level)
  }
}
