import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import type { Label, List, Picture } from '../../engine'
import type { ClearRecord } from '../run/ClearRecord'

interface RunRow {
  line: Picture
  /** The rank at which it was won. */
  icon: Picture
  txt_level: Label
  /** The heroes, and the blessings and pacts of the run. */
  list: List
  blessList: List
}

/** Number of blessings that fit side by side; more of them are drawn smaller. */
const FEW = 6

/** Shows a run that was won in a row of a list: its heroes, blessings, pacts and difficulty. */
export function showRun(row: RunRow, { blessArr, demonArr, difficulty, list }: ClearRecord) {
  const level = Data.rankStar.getDataByLevelID(difficulty)
  const blessings = [...blessArr, ...demonArr]
  row.txt_level.text = level?.name ?? ''
  setRes(row.icon, level?.icon)
  row.list.array = list
  row.blessList.scaleX = row.blessList.scaleY = Math.min(1, FEW / blessings.length)
  row.blessList.array = blessings
}
