import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { attributeText } from '../attributes/attributeTexts'
import { getEnumxValue, type ShownBuff } from '../cardRoom/shownBuffs'
import { enumx } from '../cards'

const { cardRoomCardBuffType: type } = enumx

/** Buffs that show the text of the card half that made them. */
const SHOW_CARD: number[] = [
  type.nextCard_1meetConditionTrigger,
  type.laterOutCard_1meetConditionTriggerBuff1Round,
  type.laterOutCard_1meetConditionTriggerBuff1Count,
  type.nextCard_1extra_energy_cost,
  type.nextCard_1effect_percent_add,
  type.nextCard_1extra_trigger_effect_num,
  type.nextCard_1extra_base_effect_num,
  type.nextCard_1extra_all_effect_num,
  type.curRound_afterOutCardReturnToTake,
  type.curRound_allEnergyExtraCost,
  type.nextRound_allEnergyExtraCost,
  type.nextPlayCardToTakeTop,
  type.curRound_changeUseMaxAddCardNum,
  type.allRound_changeUseMaxAddCardNum,
]

const label = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** Buffs with a text of their own, beside the card's picture. */
const OWN_TEXT: Record<number, (buff: ShownBuff) => string> = {
  [type.nextRound1AddCardNum]: ({ value }) => `${label('TIPUTILS_TEXT_XHHBPCS')}${value}`,
  [type.extraAdd1CardNum]: ({ value }) => `${label('TIPUTILS_TEXT_BJBPSYJ')}+${value}`,
  [type.add1CardNum]: ({ value }) => `${label('TIPUTILS_TEXT_DQHHBPS')}+${value}`,
  [type.hero1Attribute]: attributeText,
}

/** Icon and text of a buff in the buff columns; both empty for a buff that has none. */
export function getBuffDes(buff: ShownBuff) {
  const card = Data.cardDataArr[buff.cardID]
  const code = Number(getEnumxValue(buff.type))
  const half = buff.belong ?? 'trigger'
  if (card && OWN_TEXT[code]) return { icon: card.cardRes, des: OWN_TEXT[code](buff) }
  if (!card || !SHOW_CARD.includes(code)) return { icon: '', des: '' }
  const des = card[`${half}BuffDes`]
  // The text was written in the round before, so its "next round" is the current one
  const isNow = code === type.curRound_allEnergyExtraCost
  return {
    icon: card[`${half}BuffIcon`],
    des: isNow ? des.replace(Words.TIPUTILS_ROUND_NEXT, Words.TIPUTILS_ROUND_NOW) : des,
  }
}
