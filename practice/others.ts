import type { Deck, Scores } from './account/account'
import { newDeck } from './account/decks'
import { between, draw, type Random } from './random'
import { heroes } from './world'

/** Another player: on the rank boards, in the news, across the table. */
export interface OtherPlayer {
  uid: number
  nickName: string
  head: string
  sex: number
  scores: Scores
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

const starters = [...heroes.values()].filter(({ starter }) => starter).map(({ id }) => id)

export function otherPlayers(random: Random): OtherPlayer[] {
  const names = first.flatMap(one => last.map(two => one + two))
  return draw(names, 45, random).map((nickName, index) => {
    const lineup = draw(random() < 0.5 ? starters : heroes.keys(), 5, random)
    return {
      uid: 100200 + index,
      nickName,
      head: String(lineup[0]),
      sex: between(0, 2, random),
      scores: {
        ranked: between(20, 1400, random),
        crazy: between(0, 900, random),
        adventure: between(0, 500, random),
        wins: between(0, 900, random),
      },
      deck: { ...newDeck(lineup), shared: random() < 0.6 },
      popularity: between(0, 300, random),
    }
  })
}
