import glossary from '../assets/texts/cardExplain.json'
import { Data } from '../src/data/Data'
import { JsonUtils } from '../src/data/JsonUtils'
import { type AdvBuff, type CardBuff, CardPlayerVO, crOutSideConfig } from '../src/rules/cards'
import { openFight } from './fightScene'
import { quick, runFrame, timed, wait } from './held'

const FRAMES = 300
const HAND = 10
/** Number of hands drawn between two frames. */
const TIMES = 20

/** A player deep in an adventure: dozens of buffs, experience for every hero, a long list of played cards. */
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

/** Works out the costs and texts of a hand, as every update of a fight does. */
function drawHand(hand: number[]) {
  const { cardUtils } = Data
  for (const id of hand) {
    cardUtils.usePower(id)
    cardUtils.change(cardUtils.replaceAppoint(cardUtils.useDes(id) + cardUtils.useFightDes(id), cardUtils.extraDes(id)))
  }
}

async function benchCards(): Promise<number> {
  await openFight()
  Object.assign(crOutSideConfig, JsonUtils.initExcel())
  Data.cardUtils.desExplainArr = glossary.group
  Data.buffData.self_obj = lateGame()
  Data.buffData.self_temp_obj = Data.buffData.self_obj
  const hand = Data.cardlist.filter((_, index) => index % 30 === 0).slice(0, HAND)
  // in turns, so that whatever else the machine does slows both down
  const [frames, hands]: number[][] = [[], []]
  for (let i = 0; i < FRAMES; i++) {
    await wait()
    frames.push(timed(runFrame))
    hands.push(
      timed(() => {
        for (let j = 0; j < TIMES; j++) drawHand(hand)
      }),
    )
  }
  return quick(hands) / TIMES / quick(frames)
}

Object.assign(window, { benchCards })
