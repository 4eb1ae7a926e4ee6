import { crCardBuffUtils } from './buffLists'
import { sameId, toArray } from './cells'
import { runHalf } from './effects'
import { enumx } from './enumx'
import { give } from './give'
import { crOutSideConfig } from './host'
import type { CardBuff, CardRow, PlayOptions } from './records'

const type = enumx.cardRoomCardBuffType

const REPEATED_PER_KEYWORD = 6

const remove = (options: PlayOptions, buff: CardBuff) => give(options, enumx.cardEffectFunType.cardBuffRemove, buff)

function runTrigger(options: PlayOptions, cardData: CardRow) {
  const times = 1 + (options.ivo.thisOutCardBuff_nextCard_extra_trigger_effect_num ?? 0)
  for (let turn = 0; turn < times; turn++) runHalf({ ...options, cardData }, 'trigger')
}

/** Runs the trigger effect of the card that left this buff, when the card played now has its keyword. */
function fire(options: PlayOptions, buff: CardBuff) {
  const earlier = crOutSideConfig.getCardDataByCardID(buff.cardID)
  if (!earlier || !toArray(options.cardData.cardKeyWord).includes(String(earlier.triggerReqCoe))) return false
  runTrigger(options, earlier)
  return true
}

/** The trigger effects that earlier cards have stored, by the condition that stored them. */
export const crCardConditionExec = {
  /** A trigger effect for the next card only. */
  f3(options: PlayOptions) {
    const buff = crCardBuffUtils.getFirstBuffByType(options.ivo, type.nextCard_1meetConditionTrigger)
    if (!buff) return
    fire(options, buff)
    remove(options, buff)
  },

  /** Trigger effects for every further card of the round. */
  f4(options: PlayOptions) {
    const buffs = crCardBuffUtils.getBuffAByType(options.ivo, type.laterOutCard_1meetConditionTriggerBuff1Round)
    for (const buff of buffs) fire(options, buff)
  },

  /** The card's own trigger effect, once for every earlier card of its keyword. */
  f6(options: PlayOptions) {
    const { ivo, cardData } = options
    if (cardData.triggerReq !== REPEATED_PER_KEYWORD) return
    for (const keyword of ivo.prev_card_all_cardKeyWord ?? []) {
      if (sameId(keyword, cardData.triggerReqCoe)) runTrigger(options, cardData)
    }
  },

  /** Trigger effects for the first later card that has the keyword. */
  f7(options: PlayOptions) {
    const buffs = crCardBuffUtils.getBuffAByType(options.ivo, type.laterOutCard_1meetConditionTriggerBuff1Count)
    for (const buff of buffs.toReversed()) if (fire(options, buff)) remove(options, buff)
  },
}
