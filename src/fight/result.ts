/** The result of a match. Every room mode has a winner; the other fields depend on the mode. */
export interface FightResult {
  winner: number
  mvp?: number // the hero that did the most

  // Ranked, crazy ranked and legend
  win_star?: number
  lose_star?: number
  gold?: string
  cup?: string
  video?: number // stars for watching a video, and videos left
  videoNumber?: number
  crit?: number // multiplies the reward
  keepWinTime?: number // win streak
  winBox?: number // 1: a box was won
  loseBox?: number
  protected?: number // 1: no star was lost

  // Adventure
  money?: number
  equipId?: number
  runeId?: string
  type?: number // kind of the event
  refreshCost?: number // tickets for the first refresh
  isGrade?: number // 1: the lineup has gained a level, which brings the following fields
  addCard?: number // cards that may be added
  deleteCard?: number // cards that may be taken out
  extra_money?: number
  extraCards?: number[] // cards on offer
  newExp?: number
  list?: FightReward[]
}

/** Silver coins (id 0), equipment or a rune. */
export interface FightReward {
  id: number | string
  number: number
}

/** The rewards of an adventure fight. */
export function rewardsOf({ money = 0, equipId = 0, runeId = '' }: Partial<FightResult>): FightReward[] {
  const rewards = [
    money && { id: 0, number: money },
    equipId && { id: equipId, number: 1 },
    Number.parseInt(runeId, 10) && { id: runeId, number: 1 },
  ]
  return rewards.filter(reward => !!reward)
}
