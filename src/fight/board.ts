import type { Id } from '../data/ids'
import type { Keyed } from '../data/keyed'
import type { HeroData } from '../data/rows'
import type { DisplayNode, Point } from '../engine'
import type {
  AttackAction,
  CooldownAction,
  DeadAction,
  FightAction,
  HurtAction,
  SkillAction,
  StacksAction,
  Target,
} from './actions'
import type { CellMarkers } from './CellMarkers'

/** A hero on the board, as the board drives it: `DragonHero`. */
export interface BoardUnit extends DisplayNode {
  // Who it is

  /** Its name in the running fight record, and the same for effects that hop from unit to unit. */
  onlyId: Id
  only_name?: Id
  /** Its place in the lineup. */
  position: number
  /** Owner. */
  readonly uid: Id
  readonly heroUID: Id
  /** Id of the hero's level 1. */
  readonly heroID: Id
  readonly heroLevel: number
  /** Race and profession. */
  readonly heroKind: number
  readonly heroProfession: number
  readonly info?: HeroData
  /** Height above the foot point on which it stands. */
  readonly heroSize: number
  readonly skinIndex: number
  /** Setting it works out the level. */
  exp: number
  /** A level gained waits for its effect. */
  animationToNextLevel: boolean
  /** A gain of attributes rises above it: the next one waits a little. */
  flyLabel?: boolean

  // Before the fight

  initDrag(drag?: boolean): void
  bindID(uid: Id, heroId: Id): void
  direction(side?: string): void
  showBlood(): void
  clickEvent(isTest?: boolean): void
  level(level?: number): void
  uplvAni(): void
  triggerLight(value?: boolean): void
  __checkEnemyHeroInfo(): void

  // Its life

  reset(): void
  resetAll(): void
  clear(): void

  // What the fight record has it do

  runSkillCd(): void
  maxHP(value: number): void
  getBlood(): { changeFight(): void } | undefined
  changeFight(): void
  move(): void
  movePosition(x: number, y: number, frames: number): void
  stopMove(): void
  attack(action: AttackAction): void
  skill(action: SkillAction): void
  resetCd(action: CooldownAction): void
  jcd(action: CooldownAction): void
  __updateHeroSkillCD(action: SkillAction): void
  overlying(action: StacksAction): void
  useBuffEffect(action: SkillAction): void
  useKeepBuffEffect(action: SkillAction): void
  keepBuffEffectEnd(action: SkillAction): void
  cutBloodVolume(damage: Target | SkillAction): void
  reBound(action: SkillAction): void
  reAlive(action: SkillAction): void
  godead(action: DeadAction): void
}

/** The board, as its units, their effects and the hands see it: `FightMap`. Effects are added to the board itself. */
export interface Board extends DisplayNode {
  /** Units by the names that the running record gives them, and by owner and hero ("uid_hero"). */
  getHeroList(): Keyed<BoardUnit>
  /** Units of one side by the id of the hero's level 1. */
  readonly selfHeroArr: Keyed<BoardUnit>
  readonly enemyHeroArr: Keyed<BoardUnit>
  /** The marked cells. */
  getMap(): CellMarkers
  /** The skin of a unit; 0 for one that is not there. */
  getFightHeroSkinIndex(onlyId?: Id): number
  /** The names of all units on the other side of this one. */
  getEnemyAllOnlyId(onlyId: Id): string[]
  /** The attributes that a unit has at this moment of the replay. */
  getCurrentFrameAttrByOnlyId(onlyId: Id): Record<number, number> | undefined
  /** Opens the information of an opposing hero. */
  showEnemyHeroInfo(heroId: Id): void
  /** A finger drags from lineup place to lineup place; without places it goes. */
  triggerDrag(places?: number[]): void
}

/** The actions of a fight record that name their unit. */
export type UnitAction = Exclude<FightAction, HurtAction>

// What the scene calls on its parts

/** `SelfHand` and `EnemyHand`. */
export interface Hand extends DisplayNode {
  round(): void
  roundStart(): void
  startFight(): void
  wait(): void
  completeWait(): void
}

/** `SelfHand`: the own hand, with what the tutorial lets it show. */
export interface OwnHand extends Hand {
  /** The button that ends the turn. */
  buttonOver(): void
  readonly itemArr: DisplayNode[]
  readonly blursView?: DisplayNode
  triggerLight(on: boolean, cards?: Id | Id[]): void
  triggerScrollHand(on: boolean, cards?: Id[], animated?: boolean): void
  triggerTrash(on: boolean): void
  triggerTextFrame(on: boolean): void
  triggerPower(on: boolean): void
  triggerThrow(cards: Id[]): void
  playSubGuide(): void
  stopSubGuide(): void
  stopGuide(): void
  addBlurs(card: Id): void
  removeBlurs(): void
  addGuideMask(): void
  clearGuideMask(): void
  recoverTips(): void
}

/** `Clock`: seconds left to play cards, then the time of the fight. */
export interface FightClock extends DisplayNode {
  start(seconds: number, danger?: number, over?: () => void): void
  stop(): void
  setFightTime(seconds: number): void
}

/** `StaticPanel`: the buff columns with the record of played cards. */
export interface BuffColumns extends DisplayNode {
  readonly recordCardPanel: DisplayNode
  roundStart(): void
  clearAll(): void
}

/** A bubble over a head, the banner of a fight that grows longer. */
export interface Prompt extends DisplayNode {
  show(id?: number): void
}

/** Where a part of the fight finds the others: `Data.temporary.fightScene`, the `FightScene`. */
export interface FightStage extends DisplayNode {
  getMapLayer(): Board
  getCardLayer(): DisplayNode & { selfHand: OwnHand; enemyHand: Hand; getSelfHand(): OwnHand }
  getStaticLayer(): BuffColumns
  /** For floating numbers. */
  getHurtLayer(): DisplayNode
  getClock(): FightClock
  /** One of the popups over the fight is open. */
  sceneIsShow(): boolean
  showClock(): void
  startFightHideSomething(): void
  showHeroInfoPanel(onlyId: Id, hero: HeroData | undefined, level: number, uid: Id, exp: number): void
  removeHeroInfoPanel(): void
  showFettersExplainPanel(bond: unknown): void
  showRuneInfoPanel(rune: Id): void
  showAllOutCardPanel(cards: unknown[]): void
  showLookRecordCardPanel(card: unknown, uid: Id): void
  showEnemyInfo(): void
  showFightSet(): void
  showHeadChat(point: Point, id: number): void
  showBuildChat(point: Point, id: number): void
  growCombatPrompt(): void
  showPlayGuide(x?: number): void
  hidePlayGuide(): void
}
