import constants from '../assets/constants.json'
import blessRows from '../assets/tables/excel_adv_bless.json'
import pactRows from '../assets/tables/excel_adv_demon.json'
import heroRows from '../assets/tables/excel_hero.json'
import inviteRows from '../assets/tables/excel_invite220106.json'
import rankRows from '../assets/tables/excel_level.json'
import itemRows from '../assets/tables/excel_props.json'
import gloryRows from '../assets/tables/excel_pvpReward220501.json'
import runeRows from '../assets/tables/excel_rune.json'
import carriedRunes from '../assets/tables/excel_rune_belong.json'
import seasonRows from '../assets/tables/excel_season_time.json'
import shopRows from '../assets/tables/excel_shop.json'
import gloryShopRows from '../assets/tables/excel_shopHonor.json'
import skinRows from '../assets/tables/excel_skin.json'
import heroCards from '../assets/tables/excel_talentCard.json'
import taskRows from '../assets/tables/excel_task210925.json'
import { type Amount, amountOf, listOf } from './amounts'

/** A hero with all his levels; the id is that of level 1. */
interface HeroLine {
  id: number
  name: string
  race: number
  profession: number
  /** Every price the hero can be bought for; empty when it must be earned. */
  prices: string[]
  /** Whether every player owns the hero from the start. */
  starter: boolean
  /** All cards of the hero, those that come with him first. */
  cards: number[]
  /** Base level of each of the hero's runes. */
  runes: string[]
  /** The skins beside the default one, with their prices. */
  skins: Map<string, Amount>
}

export const ItemType = {
  box: 1,
  money: 2,
  hero: 3,
  heroBox: 4,
  skin: 5,
  tower: 6,
  frame: 7,
  emote: 8,
  heroGift: 9,
  blessing: 10,
  privilege: 11,
} as const

interface Item {
  type: number
  price: string
  /** Gold or dust for which a piece is sold; "0" when it cannot be sold. */
  sale: string
  /** What using it gives: a currency and an amount, a hero, or the kind and size of a draw. */
  effect: string
}

/** A daily task. */
interface Challenge {
  /** 1 easy to 4 nightmare. */
  level: number
  needed: number
  reward: Amount
  /** Reward that a video adds. */
  extra: Amount | undefined
}

const skinsOf = (heroId: number) =>
  skinRows
    .filter(row => row.heroID === heroId)
    .flatMap(({ skinID, cost }) => {
      const prices = listOf(cost).map(price => amountOf(price.replace('_', '|')))
      return listOf(skinID).map((skin, i): [string, Amount] => [skin, prices[i]])
    })

export const heroes = new Map(
  heroRows
    .filter(row => row.level === 1)
    .map((row): [number, HeroLine] => [
      row.heroID,
      {
        id: row.heroID,
        name: row.heroName,
        race: row.race,
        profession: row.duty,
        prices: row.heroAccess === 2 ? row.heroPrice.split('；') : [],
        starter: row.heroAccess === 1,
        cards: listOf(heroCards.find(({ heroID }) => heroID === row.heroID)?.heroCardID).map(Number),
        runes: listOf(carriedRunes.find(({ heroID }) => heroID === row.heroID)?.heroRuneID),
        skins: new Map(skinsOf(row.heroID)),
      },
    ]),
)

export const items = new Map(
  itemRows.map(({ itemID, type, price, sale, effect }): [number, Item] => [
    itemID,
    { type, price, sale, effect: String(effect) },
  ]),
)

/** Every card that a hero can carry. */
export const cards = [...heroes.values()].flatMap(line => line.cards)

/** The hero of each rune; only the first levels are owned, the higher ones are reached in a fight. */
export const runes = new Map(
  runeRows.filter(row => row.runeLv === 1).map((row): [string, number] => [String(row.id), row.runeBelong]),
)

/** Blessings and pacts of the adventure. */
export const blessings = new Set([...blessRows.map(row => row.blessID), ...pactRows.map(row => row.demonID)])

export const gloryRoad = gloryRows.map(row => ({
  id: row.idNum,
  /** Cups that this step takes, and those that all earlier steps take together. */
  cost: row.cupCost,
  before: row.totalCup,
  repeats: row.isRepeatReceive === 1,
  /** "0" for a step without a reward. */
  reward: row.reward1,
  privilegeReward: row.reward2,
}))

export const tasks = new Map(
  taskRows.map((row): [number, Challenge] => [
    row.taskID,
    {
      level: row.taskLv,
      needed: row.taskNumber,
      reward: { id: row.rewardPropID, count: row.rewardPropNumber },
      extra: row.taskExtraReward ? amountOf(row.taskExtraReward) : undefined,
    },
  ]),
)

/** Rewards for inviting players. The table counts players from one reward to the next, `needed` counts them all. */
export const invitations = new Map<number, { needed: number; reward: Amount }>()
let needed = 0
for (const { inID, staffNum, coins, itemID, itemNum } of inviteRows) {
  needed += staffNum
  invitations.set(inID, { needed, reward: itemID ? { id: itemID, count: itemNum } : amountOf(coins) })
}

/** The end of each season, in milliseconds since 1970. */
export const seasons = seasonRows.map(row => Date.parse(row.seasonEnd.replace('_', 'T')))

export const shop = shopRows.map(({ itemID, class: zone, price }) => ({ id: itemID, zone, price }))
export const gloryShop = gloryShopRows.map(({ itemID, price }) => ({ id: itemID, price }))

/** The row of the rank table that belongs to a number of stars. */
export function rankOf(stars: number) {
  let end = 0
  for (const row of rankRows) {
    end += row.maxStars
    if (stars < end) return row
  }
  return rankRows[rankRows.length - 1]
}

export { constants }
