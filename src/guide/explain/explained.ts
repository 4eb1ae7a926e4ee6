/*
 * Keeps the counts that message 7900 brings where the rest of the client can look them up. Each
 * readInt takes the next number, so the order of the assignments is the message format.
 */
import { EquipGuideExplainOpenNumber } from '../../data/records/EquipGuideExplainOpenNumber'
import type { ReaderGroup } from '../../net'

export const explained: ReaderGroup = {
  /** How often the player has seen each explanation. */
  read_7900() {
    EquipGuideExplainOpenNumber.PVP = this.readInt()
    EquipGuideExplainOpenNumber.PVE = this.readInt()
    EquipGuideExplainOpenNumber.PVP_EXPLAIN = this.readInt()
    EquipGuideExplainOpenNumber.CRAZY_EXPLAIN = this.readInt()
    EquipGuideExplainOpenNumber.ADVENTURE_EXPLAIN = this.readInt()
  },
}
