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
  /** Ids of the heroes, which some messages bring as numbers and others as texts, and indices of the helps bought. */
  lineup: Id[] = []
  buyed: string[] = []
  /** Factor for the boxes of a clear; more than 1 for a lineup that the server has drawn. */
  boxRate = 0
  crossed = false
  /** How long the lineup is still protected, in milliseconds. */
  protected = 0
  /** 1: the player has cleared with this lineup, or somebody in the world has. Then the name of the first who did. */
  self_record = 0
  world_record = 0
  world_name = ''
  /** The server has not answered yet who has cleared with the lineup. */
  queryWorldCrossIng = false
  /** By hero id; 1: he stays when another lineup is drawn. */
  lineupLockState: Keyed<number> = {}
  /** The heroes are still rolling past, and the player doesn't know the lineup yet. */
  scrolling = false
}

/** The stage whose panel is open, and the helps that can be bought for a stage. */
export class AdventureMapPointTempData extends OpenStage {
  /** How often each help was used; the first time it is free. */
  propsUseTime = [0, 0, 0, 0, 0]
  /** How long a lineup is protected, in milliseconds. */
  protectedBase = 0
  /** Unanswered requests that only refresh an open panel: stage and number of the login. */
  readonly refreshes: string[] = []
  #props: StageProp[] = []
  /** The server's lineup, kept while the player's change of it is not answered. */
  #confirmed?: Id[]

  /** Forgets the stage when its panel closes. */
  reset() {
    Object.assign(this, new OpenStage())
    this.#confirmed = undefined
  }

  // Changes of the lineup

  /** Puts a hero in place of another one, before the server has agreed. */
  replaceHero(former: Id, hero: Id) {
    this.#confirmed ??= [...this.lineup]
    const place = this.lineup.findIndex(id => sameId(id, former))
    if (place >= 0) this.lineup[place] = hero
  }

  /** Undoes the changes that the server has refused. */
  takeBack() {
    if (this.#confirmed) this.lineup.splice(0, this.lineup.length, ...this.#confirmed)
    this.#confirmed = undefined
  }

  /** Takes over the lineup that the server has told. */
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

  /**
   * The number of failed attempts that the panel names for a lineup that nobody has cleared with. It isn't counted, but
   * made up from the ids of the heroes.
   */
  get unrealCrossNumber(): number {
    return this.lineup.reduce<number>((sum, id) => sum + Number(String(id)[3] ?? 0), 0)
  }

  /** The lineup in the form in which bonds are counted. */
  get unrealLineup(): FieldedHero[] {
    return this.lineup.map((id, place) => ({ id: int(id), position: place + 1 }))
  }
}
