import type { Deck, Scores } from './account/account'
import { newDeck } from './account/decks'
import { between, draw, type Random } from './random'
import { heroes } from './world'

/** Another player, who appears on the rank boards, in the news and as an opponent. */
export interface OtherPlayer {
  uid: number
  nickName: string
  head: string
  sex: number
  scores: Scores
  /** Heroes that the player owns. */
  heroes: readonly number[]
  deck: Deck
  /** How often others used the deck. */
  popularity: number
}

const first = [
  '潮汐',
  '灯塔',
  '追风',
  '归航',
  '浅滩',
  '北岸',
  '雾中',
  '拾贝',
  '守夜',
  '听涛',
  '远帆',
  '白鹭',
  '珊瑚',
  '旧港',
]
const last = ['旅人', '水手', '船长', '学徒', '渔夫', '琴师', '信使', '猫', '诗人', '铁匠']

const [starters, earned] = [true, false].map(isStarter =>
  [...heroes.values()].filter(({ starter }) => starter === isStarter).map(({ id }) => id),
)

const MOST_STARS = 1400
/** Stars that it takes to own one more hero than everybody has from the start. */
const STARS_OF_HERO = 20
/** Most heroes of one race in a lineup: they strengthen each other, but one place is left to another race. */
const MOST_KIN = 4

/** A lineup that begins with heroes of one race and is filled up with others. */
export function lineupOf(owned: readonly number[], random: Random) {
  const [leader, ...others] = draw(owned, owned.length, random)
  const isKin = (id: number) => heroes.get(id)?.race === heroes.get(leader)?.race
  const kin = others.filter(isKin).slice(0, MOST_KIN - 1)
  const rest = others.filter(id => !isKin(id))
  return [leader, ...kin, ...rest].slice(0, 5)
}

export function otherPlayers(random: Random): OtherPlayer[] {
  const names = first.flatMap(one => last.map(two => one + two))
  return draw(names, 45, random).map((nickName, index) => {
    // there are more beginners than masters
    const ranked = Math.round(MOST_STARS * random() ** 2)
    const owned = [...starters, ...draw(earned, Math.floor(ranked / STARS_OF_HERO), random)]
    const lineup = lineupOf(owned, random)
    return {
      uid: 100200 + index,
      nickName,
      head: String(lineup[0]),
      sex: between(0, 2, random),
      scores: {
        ranked,
        crazy: between(0, 900, random),
        adventure: between(0, 500, random),
        wins: between(0, 900, random),
      },
      heroes: owned,
      deck: { ...newDeck(lineup), shared: random() < 0.6 },
      popularity: between(0, 300, random),
    }
  })
}
