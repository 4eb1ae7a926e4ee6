import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { isPlayer } from '../../data/proxy/decks'
import { getSkillCdInfo } from '../../data/proxy/fight'
import type { HeroData } from '../../data/rows'
import { type Point, pool, tweens } from '../../engine'
import { DragonBase } from '../../framework/DragonBase'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { Hearing } from '../../script/Hearing'
import { ABOVE_HEAD, ItemBlood } from './bar/ItemBlood'
import { HeroTextBlood } from './effects/HeroTextBlood'
import { RunesSkill } from './effects/RunesSkill'
import { UnitEffect } from './effects/UnitEffect'
import { UseFlySkill } from './effects/UseFlySkill'
import { UseTransmit } from './effects/UseTransmit'
import { HeroActs } from './hero/HeroActs'
import { HeroCooldown } from './hero/HeroCooldown'
import { HeroEffects } from './hero/HeroEffects'
import { HeroGrowth } from './hero/HeroGrowth'
import { HeroLife } from './hero/HeroLife'
import { HeroMapDrag } from './hero/HeroMapDrag'
import { HeroMarks } from './hero/HeroMarks'
import { HeroSkills } from './hero/HeroSkills'
import { HeroSway } from './hero/HeroSway'
import { TapArea } from './hero/TapArea'
import type { UnitTraits } from './unitTraits'

const BAR = 'blood_sign'

/** Skins of a figure, which differ in the ring at its feet: it tells whose hero it is. */
const RING = { none: 0, own: 1, enemy: 2 }

/** A hero on the board. It replays what the fight record has it do; in the lobby it just stands there. */
export class DragonHero extends DragonBase {
  /** Level and experience. */
  readonly growth = new HeroGrowth(this)
  /** Standing, walking, striking, falling. */
  readonly acts = new HeroActs(this)
  /** Leaping, lunging, being thrown back. */
  readonly sway = new HeroSway(this)
  /** Health and shield. */
  readonly life = new HeroLife(this)
  /** Skills that it casts on others. */
  readonly skills = new HeroSkills(this)
  /** Effects of buffs, equipment, runes and bonds. */
  readonly effects = new HeroEffects(this)
  /** When its skill is ready. */
  readonly cooldown = new HeroCooldown(this)
  /** Marks that cards, dragged items and the tutorial put on it. */
  readonly marks = new HeroMarks(this)
  /** Where it can be tapped. */
  readonly taps = new TapArea(this)
  /** The bar above it. */
  blood?: ItemBlood

  /** Its name in the running fight record. */
  onlyId: Id = ''
  /** Its place in the lineup, and where that lies on the board. */
  position = 0
  originX = 0
  originY = 0
  /** Owner. */
  uid: Id = 0
  /** Common beginning of the ids of all its levels, and the row of its present level. */
  prefix = ''
  info?: HeroData
  /** Arc on which the next number flies off it, counted from the lowest. */
  yIndex = 0
  #ring = RING.none

  constructor(readonly traits: UnitTraits) {
    super()
    this.__hero_size = traits.size
    this.attach(Hearing).to({
      [EventName.FIGHT_CHOICE_CARD]: this.marks.choose,
      [EventName.FIGHT_CANCEL_CHOICE_CARD]: this.marks.clear,
    })
  }

  // Identity

  /** Id of the hero's level 1, by which lineups and tables know it. */
  get heroID(): string {
    return `${this.prefix}1`
  }
  get heroUID() {
    return this.uid
  }
  get heroLevel() {
    return this.growth.ske_level
  }
  get exp() {
    return this.growth.hExp
  }
  get heroKind() {
    return this.info?.kind ?? 0
  }
  get heroProfession() {
    return this.info?.profession ?? 0
  }

  bindID(uid: Id, heroId: Id) {
    this.uid = uid
    this.prefix = Data.heroUtils.heroByID[heroId]?.levelPrefix ?? ''
    this.readInfo()
    this.#showRing(isPlayer(uid) ? RING.own : RING.enemy)
  }

  /** Whether it is of this race or profession. */
  matchHeroRaceOrProfession(id: Id): boolean {
    return sameId(id, this.heroKind) || sameId(id, this.heroProfession)
  }

  infoAt(level: number): HeroData | undefined {
    return Data.heroUtils.heroByID[`${this.prefix}${level}`]
  }

  /** Reads the rows of its present level. */
  readInfo() {
    this.info = this.infoAt(this.heroLevel)
    this.cooldown.skillInfo = this.info && getSkillCdInfo(this.info.skill)
  }

  // The figure

  /** A hero whose files are missing fights on unseen. */
  override get isReady() {
    return super.isReady || this.isMissing
  }
  get isDead() {
    return this.acts.isDead
  }
  /** 1 looks to the left, -1 to the right. */
  get facing() {
    return this.c.scaleX || 1
  }

  override init(skin: string, skinIndex = 0, sca = 1) {
    this.resetAll()
    super.init(skin, skinIndex, sca)
  }

  override resComplete() {
    super.resComplete()
    this.#showRing()
    this.acts.repeat()
  }

  override resMissing() {
    super.resMissing()
    this.acts.repeat()
  }

  // On the board

  /** The middle of its body on the stage. */
  get globalPoint(): Point {
    return this.toStage({ x: 0, y: -this.heroSize / 2 })
  }

  /** Remembers where it stands as its place on the board. */
  updatePosition() {
    this.originX = this.x
    this.originY = this.y
  }

  override onDisable() {
    clearScript(this, HeroMapDrag)
  }

  showBlood() {
    this.blood ??= pool.take(BAR, () => new ItemBlood())
    const { blood } = this
    blood.x = Math.floor(-blood.width / 2)
    blood.y = -this.heroSize - ABOVE_HEAD - blood.height
    blood.alpha = 1
    blood.belong(this.uid, this.heroID, this.heroSize)
    this.add(blood)
    blood.changeExp()
  }

  getBlood() {
    return this.blood
  }

  /** Prepares it for a new round. */
  reset() {
    this.yIndex = 0
    this.growth.animationToNextLevel = false
    this.cooldown.reset()
    this.life.reset()
    this.#endFight()
    this.acts.reset()
    this.blood?.reset(this.heroLevel)
  }

  /** Prepares it for a new match. */
  resetAll() {
    this.growth.ske_level = 1
    this.cooldown.reset()
    this.acts.isDead = false
  }

  /** Shows it in the lobby, where nobody owns it. */
  model() {
    this.#dropBar()
    this.#showRing(RING.none)
    this.direction('left')
    this.acts.reset()
  }

  /** Takes a dead hero off the board once it has faded away. Its projectiles still arrive. */
  readonly leave = () => {
    this.detach()
    this.#clearScripts()
  }

  /** Forgets everything, so that the unit can serve another player. */
  clear() {
    this.#endFight()
    this.acts.reset()
    this.marks.end()
    this.taps.clear()
    this.#dropBar()
    this.dropSkeleton()
  }

  override destroy() {
    if (!this.destroyed) this.clear()
    super.destroy()
  }

  #endFight() {
    this.skills.clear()
    clearScript(this, UseFlySkill)
    clearScript(this, UseTransmit)
    this.#clearScripts()
    tweens.clear(this)
  }

  #clearScripts() {
    for (const effect of [UnitEffect, RunesSkill, HeroTextBlood]) clearScript(this, effect)
    this.marks.unlight()
  }

  #dropBar() {
    const { blood } = this
    if (!blood) return
    this.blood = undefined
    tweens.clear(blood)
    blood.detach()
    pool.give(BAR, blood)
  }

  #showRing(ring = this.#ring) {
    this.#ring = ring
    this.skeleton?.showSkin(ring)
  }
}
