import { Data } from '../../data/Data'
import { setNewCardList } from '../../data/faces/cards'
import { isPlayer } from '../../data/proxy/decks'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { CardData, Cell } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import { type Badge, getValue } from '../attributes/attributeTexts'
import type { PlayerRecord } from '../cardRoom/BuffData'
import { type CardBuff, CardPlayerVO, type CardRow, crCalOutCardEffect, type EffectOperation, enumx } from '../cards'
import { CardUtils } from './CardUtils'

const fn = enumx.cardEffectFunType

/**
 * A copy of a player's record on which a card can be tried; complete even if the server has sent none yet. Of its lists
 * only the two that the rules change are copied, since copying all of them for each card in the hand would be slow.
 */
function toTry(player: PlayerRecord): CardPlayerVO {
  const record = { ...new CardPlayerVO(), ...player }
  record.out_count_double_effect_card = [...record.out_count_double_effect_card]
  record.fightHeroVOS = [...record.fightHeroVOS]
  return record
}

/** What playing the card now would bring to the player, as badges below its text. */
export function cardBadges(card: CardData): Badge[] {
  const { self_obj, enemy_obj, obj } = Data.buffData
  const { calBfs } = crCalOutCardEffect({
    ivo: toTry(self_obj),
    evo: toTry(enemy_obj),
    lastFightRecord: obj.lastFightRecord,
    roundNumber: obj.roundNumber,
    cardData: Data.cardBaseData[card.id] as CardRow,
    outType: enumx.outCardType.playCard,
    willAddBuffs: [],
    isAdvRoomModel: Data.room.model === ADVENTURE_MODEL,
  })
  const own = Object.values(calBfs).filter(({ t }) => isPlayer(t.uid))
  return mergeEnergy(own.flatMap(operation => badgeOf(operation, card) ?? []))
}

function badgeOf({ fn: type, p }: EffectOperation, card: CardData): Badge | undefined {
  const isTarget = (id?: Cell) => card.target.includes(String(id))
  const buff = p[0] as CardBuff
  switch (type) {
    case fn.energyAdd:
    case fn.energyChange:
      return { type, value: Number(p[0]) }
    case fn.expAdd:
      return isTarget(p[0] as Cell) ? { type, target: p[0] as Cell, value: Number(p[1]) } : undefined
    case fn.addCardNumAdd:
    case fn.extraAddCardNumAdd:
      return buff.value >= 0 ? { type, value: buff.value } : undefined
    case fn.cardBuffAdd:
      return isTarget(buff.target) && isOwnGain(buff, card) ? { type, ...getValue(buff) } : undefined
  }
}

/** Whether the buff is an attribute from an experience card, also for experience beyond the last level. */
const isOwnGain = ({ type, cardID }: CardBuff, card: CardData) =>
  type === enumx.cardRoomCardBuffType.hero1Attribute &&
  (Number(cardID) === card.id || Number(cardID) === 0) &&
  Data.cardUtils.inCardKey(card.id, CardUtils.EXP)

const isEnergy = ({ type }: Badge) => type === fn.energyAdd || type === fn.energyChange

/** Energy gained and energy changed are one badge. */
function mergeEnergy(badges: Badge[]): Badge[] {
  const [first, ...others] = badges.filter(isEnergy)
  for (const { value } of others) first.value = Number(first.value) + Math.trunc(Number(value))
  return badges.filter(badge => badge === first || !isEnergy(badge))
}

/** Shows on a card face what playing the card now would bring. */
export function cardValue(face: DisplayNode, card: CardData): void {
  setNewCardList(face, cardBadges(card))
}
