/** Universal tickets: what they buy, and how many a player can claim each day by watching videos. */
export class Us {
  /** Currency and price of a random card, blessing and rune. */
  buy_card_type = 7
  buy_card_cost = 100
  buy_bless_type = 7
  buy_bless_cost = 100
  buy_rune_type = 7
  buy_rune_cost = 100

  /** Claims made today. */
  getTime = 0
  /** Tickets per claim and claims per day, without and with the glory-road privilege. */
  getNumber = 0
  getAllTime = 0
  vipGetNumber = 0
  vipGetAllTime = 0
}
