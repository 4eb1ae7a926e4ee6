import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { type Id, int, sameId } from '../../data/ids'
import type { CardSlot, FieldedHero } from '../../data/player'
import type { Amount } from '../../data/prices'
import { receive } from '../../data/proxy/bag'
import type { BountyReward } from '../../data/rows'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'

/** A chosen card; its position tells the order of the choice. */
interface BountyCard extends CardSlot {
  value: number
}

export const bountyCard = (value: number, position: number): BountyCard => ({ value, id: value, position, lock: false })

/** A hero of the run's lineup. */
export interface BountyHero extends FieldedHero {
  skinIndex?: string
  bountyTalentArr?: BountyCard[]
}

/** Rewards by number of wins and type of the run: "3_0". */
class RewardTable extends Map<string, BountyReward> {
  /** One more than the wins of the last row. */
  length = 0
}

/** Kinds of cards that are counted: experience, energy, spell. */
const COUNTED = [1, 2, 4]

const HEROES = 5
const CARDS = 6
const DEFEATS = 3

/** The bounty run: heroes and cards are chosen from offers, then the lineup fights until its third defeat. */
export class BountyRoom {
  /** Whether the server has told of the run since the start of the client. */
  isRead = false

  // Before a run

  /** Attempts left, and the most to which they refill. */
  changeHaveTime = 1
  changeAllTime = 1
  /** Seconds until the refill; 0 without one. */
  changeTime = 0
  /** Whether the time of the refill that the server has told can be read. */
  isRefilled = true
  /** Attempts that can still be added today, and what one costs. */
  extraAddTime = 0
  cost = 1
  costType: number = CurrencyTypes.GOLD
  /** Type of the run: 0 deluxe, 1 ordinary. */
  roomType = 0

  // The choice

  /** The lineup, and the heroes on offer. */
  bountyHero: BountyHero[] = []
  choiceHero: Omit<FieldedHero, 'position'>[] = []
  /** The cards on offer, and the hero for whom they are. */
  choiceTalent: { id: number }[] = []
  choiceTalentHeroId = 0
  /** Number of the current choice, from 1, and of all choices. */
  round = 1
  readonly allRound = HEROES + HEROES * CARDS

  // The fights

  winNumber = 0
  loseNumber = 0
  /** Videos left that take a defeat back. */
  videoTime = 1
  /** Percentage of the players who have fewer wins. */
  overstep = 0

  readonly rewardArr = new RewardTable()

  /** Whether heroes or cards are still to be chosen. */
  get isChoosing() {
    return this.round <= this.allRound
  }

  /** Whether the third defeat or the last victory has come. */
  get isOver() {
    return this.loseNumber >= DEFEATS || this.isAtTop
  }

  /** Whether another victory would bring no further reward. */
  get isAtTop() {
    return this.rewardArr.size > 0 && !this.getRewardByWinNumber(this.winNumber + 1)
  }

  getRewardByWinNumber(wins: number, type = -1): BountyReward | undefined {
    return this.rewardArr.get(`${wins}_${type < 0 ? this.roomType : type}`)
  }

  getRewardList(wins: number, type?: number): Amount[] {
    const reward = this.getRewardByWinNumber(wins, type)
    if (!reward) return []
    const { GOLD, DUST, MEDAL, CUP, STAR, SILVERSTAR } = CurrencyTypes
    const amounts = [
      [GOLD, reward.gold],
      [DUST, reward.dust],
      [MEDAL, reward.medal],
      [CUP, reward.cup],
      [STAR, reward.star],
      [SILVERSTAR, reward.silverStar],
      reward.itemArr.map(int),
    ]
    return amounts.flatMap(([id = 0, number = 0]) => (number > 0 ? { id, number } : []))
  }

  /** Credits the reward for the wins of the run. Cups and stars wait for the lobby, which animates them. */
  getReward() {
    const { delayUtils } = Data
    for (const { id, number } of this.getRewardList(this.winNumber)) {
      if (id === CurrencyTypes.CUP) delayUtils.inEvent('CUP', number)
      else if (id === CurrencyTypes.STAR) delayUtils.inEvent('STAR', number)
      else if (id === CurrencyTypes.SILVERSTAR) delayUtils.inEvent('SILVERSTAR', number)
      else receive(id, number)
    }
  }

  /** Hero ids in the order of their places. */
  get hidStr(): string {
    const places = this.bountyHero.map((_, index) => index + 1)
    return places
      .flatMap(place => this.bountyHero.filter(({ position }) => position === place).map(({ id }) => id))
      .join('|')
  }

  /** Exchanges the heroes of two places, one of which may be empty. */
  changePosition(one: Id, other: Id) {
    const [from, to] = [int(one), int(other)]
    if (!from || !to) throw new Error('bounty change hero position error！')
    for (const hero of this.bountyHero) {
      if (hero.position === from) hero.position = to
      else if (hero.position === to) hero.position = from
    }
    eventUtils.event(EventName.UPDATE_BOUNTY_BATTLE)
  }

  /** Gives a hero of the lineup another card, and returns all that it has now. */
  setHeroTalent(heroId: Id, cardId: Id): BountyCard[] {
    const cards = this.bountyHero.find(hero => sameId(hero.id, heroId) && hero.bountyTalentArr)?.bountyTalentArr
    cards?.push(bountyCard(int(cardId), cards.length + 1))
    return cards ?? []
  }

  /** How many cards of each kind the lineup has. */
  getTalentGroup(): { id: number; num: number }[] {
    const groups = COUNTED.map(id => ({ id, num: 0 }))
    for (const { value } of this.bountyHero.flatMap(({ bountyTalentArr = [] }) => bountyTalentArr)) {
      this.setTalentGroupNumber(groups, String(Data.cardDataArr[value]?.cardKeyWord ?? '').split('|'))
    }
    return groups
  }

  setTalentGroupNumber(groups: { id: number; num: number }[], keywords: readonly Id[]) {
    for (const keyword of keywords) {
      const group = groups.find(({ id }) => sameId(id, keyword))
      if (group) group.num++
    }
  }
}
