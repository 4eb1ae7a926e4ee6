import { sameId, toArray } from '../cells'
import { enumx } from '../enumx'
import { give } from '../give'
import { crOutSideConfig } from '../host'
import type { Cell, EffectOptions } from '../records'
import { getBuffUuid } from '../utils'
import { type Condition, type Conditions, perStep, when } from './condition'

const type = enumx.cardRoomCardBuffType

const wanted = ({ cardData }: EffectOptions) => toArray(cardData.triggerReqCoe)

/** Leaves a buff that lets a later card fire this card's trigger effect. */
const later =
  (buffType: number): Condition =>
  options => {
    const { cardID, triggerReqCoe: key } = options.cardData
    const buff = { uuid: getBuffUuid(), cardID, type: buffType, key, value: 1 }
    give(options, enumx.cardEffectFunType.cardBuffAdd, buff)
    return 0
  }

const sharesOne = <T>(list: T[], other: T[]) => list.some(item => other.includes(item))

const texts = (list: Cell[] = []) => list.map(String)

/** Cards played before, in hand, and still to come. */
export const cards: Conditions = {
  f2: when(options => sharesOne(wanted(options), toArray(options.ivo.prev_card_cardKeyWord))),
  f36: when(options => sharesOne(wanted(options).map(Number), toArray(options.ivo.prev_card_cardKeyWord).map(Number))),
  f5: when(options => sharesOne(wanted(options), texts(options.ivo.prev_card_all_cardKeyWord))),

  f3: later(type.nextCard_1meetConditionTrigger),
  f4: later(type.laterOutCard_1meetConditionTriggerBuff1Round),
  f7: later(type.laterOutCard_1meetConditionTriggerBuff1Count),
  /** Never fires here: `crCardConditionExec.f6` has already run the trigger half for it. */
  f6: () => 0,

  /** Fires once more at each try of this card. */
  f37({ ivo, cardData: { cardID } }) {
    const count = ivo.out_count_double_effect_card.filter(id => sameId(id, cardID)).length + 1
    ivo.out_count_double_effect_card.push(cardID)
    return count
  },
  f55: perStep(({ ivo, cardData }) => ivo.hashAllRound_outCardNum?.[cardData.cardID] ?? 0),
  f58: when(({ ivo, cardData }, coe) => (ivo.hashKeyNum_curRound_playCard?.[cardData.cardKeyWord] ?? Number.NaN) > coe),

  /** Gives up the whole hand, and fires by the number of other cards in it. */
  f56(options) {
    give(options, enumx.cardEffectFunType.giveupAllHandCard, options.cardData.cardID)
    return perStep(({ ivo }) => ivo.handCardArray.length - 1)(options)
  },
  f57: when(({ ivo }, coe) => {
    const keywords = ivo.handCardArray.flatMap(({ cardID }) =>
      toArray(crOutSideConfig.getCardDataByCardID(cardID)?.cardKeyWord),
    )
    return new Set(keywords.map(Number)).size < coe
  }),
}
