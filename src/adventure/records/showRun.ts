import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import type { Label, List, Picture } from '../../engine'
import type { ClearRecord } from '../run/ClearRecord'

interface RunRow {
  line: Picture
  /** The rank at which it was won. */
  icon: Picture
  txt_level: Label
  /** Heroes, and what helped them. */
  list: List
  blessList: List
}

/** Blessings that find room side by side; more of them are smaller. */
const FEW = 6

/** Shows in a row of a list who has won a run, with which help, and how difficult it was. */
export function showRun(row: RunRow, { blessArr, demonArr, difficulty, list }: ClearRecord) {
  const level = Data.rankStar.getDataByLevelID(difficulty)
  const blessings = [...blessArr, ...demonArr]
  row.txt_level.text = level?.name ?? ''
  setRes(row.icon, level?.icon)
  row.list.array = list
  row.blessList.scaleX = row.blessList.scaleY = Math.min(1, FEW / blessings.length)
  row.blessList.array = blessings
}
