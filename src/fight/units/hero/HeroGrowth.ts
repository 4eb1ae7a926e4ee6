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
  /** A level gained waits for its effect. */
  animationToNextLevel = false
  readonly #unit: DragonHero

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  /** A level gained shows when its effect has ended; `jump` shows it at once. No level is lost here. */
  level = (level = 1, jump = false) => {
    const unit = this.#unit
    const isGain = !jump && !Data.temporary.offlineReconnect && level > this.ske_level
    this.ske_level = Math.max(this.ske_level, level)
    if (isGain) {
      this.animationToNextLevel = true
      // the own ones wait for the experience that is flying to them
      if (!isPlayer(unit.uid)) this.uplvAni()
    } else this.changeSkin()
    this.#remember()
    unit.blood?.setLevel(this.ske_level)
    unit.readInfo()
  }

  /** Parts of the figure that have several looks show that of the level. */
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

  /** The level follows from the experience, and may be lower than before. */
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

  /** Beyond the last level only blessings are to be had. */
  #showBeyond() {
    const { blood, heroID } = this.#unit
    if (!blood) return
    blood.exProgress(1, true)
    blood.exp = `×${getExpOverflowLevel(heroID, this.hExp)}`
    blood.kingBless.visible = true
  }

  /** The lobby tells the highest level that an own hero has ever had. */
  #remember() {
    const { uid, heroID } = this.#unit
    const line = Data.heroUtils.heroAll[heroID]
    if (isPlayer(uid) && line) line.maxLevel = Math.max(line.maxLevel ?? 0, this.ske_level)
  }
}
