import { Data } from '../Data'
import type { Id } from '../ids'

/** Blessings and pacts that the player has collected; all of the tables until the collection arrives. */
export class BlessCollectData {
  bless: number[] = []
  demon: number[] = []
  /** Currency and price of making a blessing or pact. */
  makeCostType: Id = 1
  makeCost: Id = 1000

  /** Number collected and number in all, as "3/40". */
  get collect(): string {
    const { excal_bless, excal_demon } = Data.adventureUtils
    const all = [excal_bless, excal_demon].flatMap(Object.keys)
    return `${this.bless.length + this.demon.length}/${all.length}`
  }
}
