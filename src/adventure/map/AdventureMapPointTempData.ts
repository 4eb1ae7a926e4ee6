import { type Id, int, sameId } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import { wordOf } from '../../data/LanguageUtils'
import type { FieldedHero } from '../../data/player'

/** A help for a stage, as the server sets it. */
interface PropSetting {
  value: number
  /** Currency and amount. */
  price: string
  /** The easy stage that has to be cleared first. */
  unlockStage: number
}

export interface StageProp {
  /** "1" to "5". */
  index: string
  value: number
  price: string
  unlock: number
  explain: string
  skin: string
}

/** What belongs to the stage whose panel is open. */
class OpenStage {
  number = 0
  /** Heroes, and props bought by index; some messages bring numbers, others texts. */
  lineup: Id[] = []
  buyed: string[] = []
  /** What the boxes of a clear are multiplied with: more than 1 for a lineup that the server has drawn. */
  boxRate = 0
  crossed = false
  /** How long the lineup is still protected, in milliseconds. */
  protected = 0
  /** 1: the player has cleared with this lineup; somebody in the world has, and who it was. */
  self_record = 0
  world_record = 0
  world_name = ''
  /** That is being asked. */
  queryWorldCrossIng = false
  /** 1 for each hero that is locked. */
  lineupLockState: Keyed<number> = {}
  /** The lineup rolls before the player's eyes. */
  scrolling = false
}

/** The stage whose panel is open, and the helps that can be bought for a stage. */
export class AdventureMapPointTempData extends OpenStage {
  /** How often each help was used; the first time it is free. */
  propsUseTime = [0, 0, 0, 0, 0]
  /** How long a lineup is protected, in milliseconds. */
  protectedBase = 0
  /** Stages that were asked for only to bring their open panel up to date, each with the login in which that was. */
  readonly refreshes: string[] = []
  #props: StageProp[] = []
  /** The lineup as the server has it, while the player has changed it and waits for the answer. */
  #confirmed?: Id[]

  /** The panel is closed. */
  reset() {
    Object.assign(this, new OpenStage())
    this.#confirmed = undefined
  }

  // Changes of the lineup

  /** A hero takes the place of another one, unless the server refuses. */
  replaceHero(former: Id, hero: Id) {
    this.#confirmed ??= [...this.lineup]
    const place = this.lineup.findIndex(id => sameId(id, former))
    if (place >= 0) this.lineup[place] = hero
  }

  /** The server has refused. */
  takeBack() {
    if (this.#confirmed) this.lineup.splice(0, this.lineup.length, ...this.#confirmed)
    this.#confirmed = undefined
  }

  /** The server has another lineup. */
  confirm(lineup: Id[]) {
    this.lineup = lineup
    this.#confirmed = undefined
  }

  // Helps

  get props(): StageProp[] {
    return this.#props
  }
  /** As the server's constants have them, by index. */
  set props(settings: Record<string, PropSetting>) {
    this.#props = Object.entries(settings).map(([index, { value, price, unlockStage }], place) => ({
      index,
      value,
      price,
      unlock: unlockStage,
      explain: this.getExplains(index),
      skin: `adventure_map/img_prop${place + 1}.png`,
    }))
  }

  getExplains(index: Id): string {
    return wordOf(`TIPUTILS_PROPS_EXPLAIN_${index}`) ?? ''
  }

  /** How many have failed, as the panel has it for a lineup that nobody has cleared with: a number made of its heroes. */
  get unrealCrossNumber(): number {
    return this.lineup.reduce<number>((sum, id) => sum + Number(String(id)[3] ?? 0), 0)
  }

  /** The lineup as bonds are counted. */
  get unrealLineup(): FieldedHero[] {
    return this.lineup.map((id, place) => ({ id: int(id), position: place + 1 }))
  }
}
