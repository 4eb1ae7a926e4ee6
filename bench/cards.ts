import { createStore } from '../src/boot/store'
import { Data } from '../src/data/Data'
import { JsonUtils } from '../src/data/JsonUtils'
import { parseTables } from '../src/data/tables'
import { type AdvBuff, type CardBuff, CardPlayerVO, crOutSideConfig } from '../src/rules/cards'
import { readTables } from '../tools/tables'

const HAND = 10
const TIMES = 1000

/** A player deep in an adventure: dozens of buffs, every hero grown, a long memory of cards. */
function lateGame(): CardPlayerVO {
  const lineup = Data.heroUtils.heroActual.slice(0, 5).map(({ id }, position) => ({ heroID: id, position }))
  const buffs = Array.from({ length: 60 }, (_, i) => ({ uuid: `${i}`, type: 1 + (i % 22), key: i % 5, value: 1 }))
  return Object.assign(new CardPlayerVO(), {
    fightHeroVOS: lineup,
    expArray: Object.fromEntries(lineup.map(({ heroID }) => [heroID, 400])),
    haveBuffCardArray: buffs.map((buff): CardBuff => ({ ...buff, cardID: Data.cardlist[0] })),
    advBuffArray: buffs.map((buff): AdvBuff => ({ ...buff, buffID: 71001 })),
    hashAllRound_outCardNum: Object.fromEntries(Data.cardlist.map(id => [id, 3])),
    prev_card_all_cardKeyWord: Array.from({ length: 60 }, (_, i) => String(1 + (i % 4))),
  })
}

/** The texts and costs of all hand cards, as every update of a fight draws them anew. */
function drawHand(hand: number[]) {
  const { cardUtils } = Data
  for (const id of hand) {
    cardUtils.usePower(id)
    cardUtils.change(cardUtils.replaceAppoint(cardUtils.useDes(id) + cardUtils.useFightDes(id), cardUtils.extraDes(id)))
  }
}

/** The best of several runs, in ms. */
function measure(hand: number[]): number {
  const times = Array.from({ length: 5 }, () => {
    const start = performance.now()
    for (let i = 0; i < TIMES; i++) drawHand(hand)
    return performance.now() - start
  })
  return Math.min(...times)
}

/** Time for a hand late in a match by that in its first round. */
export function benchCards(): number {
  createStore()
  JsonUtils.dataSource = readTables()
  parseTables(JsonUtils.dataSource)
  Object.assign(crOutSideConfig, JsonUtils.initExcel())
  const hand = Data.cardlist.filter((_, index) => index % 30 === 0).slice(0, HAND)
  const show = (player: CardPlayerVO) => {
    Data.buffData.self_obj = player
    Data.buffData.self_temp_obj = player
    return measure(hand)
  }
  const first = show(new CardPlayerVO())
  return show(lateGame()) / first
}

if (process.argv[1] === import.meta.filename) console.log(`cards: ${benchCards().toFixed(2)} (limit 4)`)
