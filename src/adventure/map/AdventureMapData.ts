import { Data } from '../../data/Data'
import { type Amount, amountsOf } from '../../data/prices'
import { getLocal, saveLocal } from '../../framework/utils/storage'

const EASY = 'ADVENTURE_EASY'
const HARD = 'ADVENTURE_HARD'

type Difficulty = typeof EASY | typeof HARD

/** Stages of an island. */
const ISLAND = 10

/** The island of a stage, from 1. */
const islandOf = (stage: number) => Math.ceil(stage / ISLAND)

/** How far the player has come in one difficulty. */
const progress = () => ({
  /** The highest stage cleared. */
  challenge_max_point: 0,
  /** The stage of the run, or of the last one; 0 before one is known. */
  challenge_point: 0,
  /** Islands whose box was taken. */
  island_reward_geted_record: [] as number[],
})

/** The adventure's map: islands of ten stages, in two difficulties. */
export class AdventureMapData {
  readonly EASYMODEL = EASY
  readonly HARDMODEL = HARD
  /** Numbers of the difficulties in messages. */
  readonly EASYTYPE = 1
  readonly HARDTYPE = 2
  readonly island_include_point = ISLAND
  /** The chosen difficulty is stored under the player's uid followed by this. */
  readonly LOCAL_MODEL = 'ADVENTURE_MAP_MODEL_2.5.5'

  model_easy = this.templete
  model_hard = this.templete
  /** What every island's box holds: items or currencies with their count. */
  loopReward: string[] | null = null
  get boxGains(): Amount[] {
    return (this.loopReward ?? []).flatMap(gain => amountsOf(gain))
  }
  /** Price of another lineup for a stage, in gold and in universal tickets. */
  refreshGoldCost = 0
  refreshUsCost = 0

  get templete() {
    return progress()
  }

  // Difficulty

  /** The hard difficulty opens once the first easy stages are cleared. */
  get #isHardOpen() {
    return this.model_easy.challenge_max_point >= Data.gc.adventureMapHardModelOpen
  }

  get model(): Difficulty {
    return this.#isHardOpen && getLocal(this.#key) === HARD ? HARD : EASY
  }
  set model(model: Difficulty) {
    saveLocal(this.#key, this.#isHardOpen ? model : EASY)
  }

  get #key() {
    return `${Data.user.uid}${this.LOCAL_MODEL}`
  }

  getType(model: Difficulty = this.model) {
    return model === HARD ? this.HARDTYPE : this.EASYTYPE
  }

  /** The difficulty that has this number in messages. */
  modelOf(type: number): Difficulty | undefined {
    return ({ [this.EASYTYPE]: EASY, [this.HARDTYPE]: HARD } as const)[type]
  }

  // Progress

  #of(model: Difficulty) {
    return model === HARD ? this.model_hard : this.model_easy
  }

  /** Changes the progress in a difficulty. An unknown difficulty is ignored. */
  #set(model: Difficulty | undefined, values: Partial<ReturnType<typeof progress>>) {
    if (model) Object.assign(this.#of(model), values)
  }

  get_challenge_max_point(model: Difficulty) {
    return this.#of(model).challenge_max_point
  }
  set_challenge_max_point(model: Difficulty | undefined, challenge_max_point: number) {
    this.#set(model, { challenge_max_point })
  }

  get_challenge_point(model: Difficulty) {
    return this.#of(model).challenge_point || this.get_challenge_max_point(model)
  }
  set_challenge_point(model: Difficulty | undefined, challenge_point: number) {
    this.#set(model, { challenge_point })
  }

  /** The list itself, not a copy: islands can be added to it. */
  get_island_reward_geted_record(model: Difficulty) {
    return this.#of(model).island_reward_geted_record
  }
  set_island_reward_geted_record(model: Difficulty | undefined, island_reward_geted_record: number[]) {
    this.#set(model, { island_reward_geted_record })
  }

  /** The stage itself; or the last stage of the island before it, as long as the box there isn't taken. */
  checkRationalPoint(point: number, model = this.model): number {
    const before = islandOf(point) - 1
    const isOpen = before < 1 || this.get_island_reward_geted_record(model).includes(before)
    return isOpen ? point : before * ISLAND
  }

  /** The islands that the map shows, from the highest down. */
  getEasyList() {
    return this.#islands(EASY)
  }
  getHardList() {
    return this.#islands(HARD)
  }

  #islands(model: Difficulty) {
    const current = islandOf(this.get_challenge_max_point(model) || 1)
    const isTaken = this.get_island_reward_geted_record(model).includes(current)
    const highest = current + (isTaken ? 2 : 1)
    return Array.from({ length: highest }, (_, index) => ({ islandIndex: highest - index }))
  }

  /** The lineup of the open stage can be changed, since the stage isn't cleared yet. */
  get changeLineupState() {
    return Data.adventureMapPointTempData.number > this.get_challenge_max_point(this.model)
  }
}
