import { Data } from '../../data/Data'

/** How far the run's experience has come towards the next level, as all bars show it. */
export function levelProgress() {
  const { adventureUtils } = Data
  const row = adventureUtils.getLevelData()
  if (!row) return { level: 'Lv.0', text: '0/0', share: 0, isTop: false }
  const { levelID, lvExp, sumLvExp } = row
  const gained = adventureUtils.exp - sumLvExp
  const isTop = !lvExp
  return {
    level: `Lv.${levelID}`,
    text: isTop ? 'Max' : `${gained}/${lvExp}`,
    share: isTop ? 1 : gained / lvExp,
    isTop,
  }
}
