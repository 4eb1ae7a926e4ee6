/** How a match came out. Every mode tells who has won; the rest depends on it. */
export interface FightResult {
  winner: number
  mvp?: number // hero who did the most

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
  isGrade?: number // 1: the lineup has gained a level, with what follows
  addCard?: number // cards more to draw
  deleteCard?: number // cards that may be taken out
  extra_money?: number
  extraCards?: number[] // on offer
  newExp?: number
  list?: { id: number | string; number: number }[] // rewards; id 0 is money
}
