import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { Data } from '../Data'
import { addOnce, type Id, int, ints } from '../ids'
import { valuesOf } from '../keyed'
import type { CardSlot } from '../player'
import type { CardData, TalentRow } from '../rows'
import { currentDeck, isHero } from './decks'

/** Filtered cards; `cur` counts the owned ones and `all` the whole selection before the filter by ownership. */
export type CardCollection = CardData[] & { cur: number; all: number }

/** Ownership filter of the collection. */
const OWNED = 1
const MISSING = 2

/** Cards of blessing equipment never belong to the collection. */
const isCollectable = ({ id }: CardData) => !String(id).startsWith('99')

const owns = (card: CardData) => Data.illUsedArr.includes(card.id)

const cardsOf = ({ heroCardID }: TalentRow): number[] => ints(heroCardID)

/** Filters by ownership (1 owned, 2 missing), keyword, and race and profession of the hero; 0 lets all pass. */
export function cardList(ownership: number, keyword: number, race: number, profession: number): CardCollection {
  const cards = valuesOf(Data.talentArr)
    .filter(({ heroID }) => {
      const hero = Data.heroUtils.heroByID[heroID]
      return hero && (!race || hero.kind === race) && (!profession || hero.profession === profession)
    })
    .flatMap(cardsOf)
    .map(id => Data.cardDataArr[id])
    .filter(card => card !== undefined)
    .filter(isCollectable)
    .filter(({ cardKeyWord }) => !keyword || ints(cardKeyWord).includes(keyword))
  const counts = { all: cards.length, cur: cards.filter(owns).length }
  const shown =
    ownership === OWNED ? cards.filter(owns) : ownership === MISSING ? cards.filter(card => !owns(card)) : cards
  return Object.assign(shown, counts)
}

/** The whole collection. */
export const cardAll = (): CardCollection => cardList(0, 0, 0, 0)

export function saveTalentCard(cardId: Id): void {
  addOnce(Data.illUsedArr, int(cardId))
}

export function deleteTalentCard(cardId: Id): void {
  const place = Data.illUsedArr.indexOf(int(cardId))
  if (place >= 0) Data.illUsedArr.splice(place, 1)
}

/** The hero that a card belongs to; id 0 without one. */
export function cardByHero(cardId: Id): { hid: number; name: string } {
  const owner = valuesOf(Data.talentArr).find(row => cardsOf(row).includes(int(cardId)))
  if (!owner) return { hid: 0, name: '' }
  return { hid: owner.heroID, name: Data.heroUtils.heroAll[owner.heroID]?.name ?? '' }
}

/** A hero's cards without those that its slots hold. */
export function takeOutUsedTalent(heroId: Id, used: readonly { id: Id }[] = []): { id: number }[] {
  const row = Data.talentArr[heroId]
  const taken = used.map(({ id }) => int(id))
  return row ? cardsOf(row).flatMap(id => (taken.includes(id) ? [] : { id })) : []
}

/** Whether the hero starts with the card. */
export function isBaseTalent(heroId: Id, cardId: Id): boolean {
  const row = Data.talentArr[heroId]
  return !row || ints(row.baseCardID).includes(int(cardId))
}

/** A card in a lineup: its id, or a record that holds it. */
type CardEntry = Id | { id?: Id; value?: Id }

interface LineupCards {
  id: Id
  talentArr?: readonly CardEntry[]
}

/** The experience, energy and spell cards of a lineup or of one of its heroes. */
export function getTalentGroup(lineup?: readonly LineupCards[], heroId?: Id): { id: number; num: number }[] {
  const heroes = heroId ? (lineup?.filter(isHero(heroId)).slice(0, 1) ?? []) : (lineup ?? [])
  const keywords = heroes
    .flatMap(({ id, talentArr }): readonly CardEntry[] => talentArr ?? getHeroTalent(id) ?? [])
    .map(card => (typeof card === 'object' ? (card.value ?? card.id ?? 0) : card))
    .flatMap(id => ints(Data.cardDataArr[id]?.cardKeyWord ?? ''))
  return [1, 2, 4].map(id => ({ id, num: keywords.filter(keyword => keyword === id).length }))
}

/** Stores the card slots of a hero: those of the bounty mode or those of the deck in use. */
export function setBatteHeroTalent(slots: CardSlot[], heroId: Id, scene?: string): void {
  const hero = Data.heroUtils.heroAll[heroId]
  if (!hero) return
  hero[scene === 'bounty' ? 'bountyTalentArr' : 'talentArr'] = slots
  eventUtils.event(EventName.UPDATE_BATTLE_HERO_TALENT_LIST)
}

/** Lets the hero's entry in the deck in use share the slots of the collection. */
export function synchronizedBatteHeroTalent(slots: CardSlot[], heroId: Id): void {
  const hero = currentDeck().find(isHero(heroId))
  if (hero) hero.talentArr = slots
}

function fillSlots(heroId: Id, cardId: number, choose: (slot: CardSlot) => boolean) {
  for (const slot of getHeroTalent(heroId)?.filter(choose) ?? []) {
    slot.id = cardId
    eventUtils.event(EventName.UPDATE_BATTLE_HERO_TALENT_LIST)
  }
}

/** Puts a card into a slot. */
export function upBattleHeroTalent(heroId: Id, position: Id, cardId: Id): void {
  fillSlots(heroId, int(cardId), slot => slot.position === int(position))
}

/** Takes a card off a hero. */
export function downBattleHeroTalent(heroId: Id, cardId: Id): void {
  fillSlots(heroId, 0, slot => slot.id === int(cardId))
}

export const getHeroTalent = (heroId: Id, scene?: string): CardSlot[] | undefined =>
  Data.heroUtils.heroAll[heroId]?.[scene === 'bounty' ? 'bountyTalentArr' : 'talentArr']

/** Puts a card into a slot (type 0) or takes it out of the list (type 1). */
export function replaceTalent(type: number, cardId: Id, slots: CardSlot[], position = -1): CardSlot[] {
  const id = int(cardId)
  const slot = slots.find(type === 0 ? slot => slot.position === position : slot => slot.id === id)
  if (slot) slot.id = type === 0 ? id : 0
  return slots
}

/** Position of the first slot that can take a card; also 0 when there is none. */
export const getTalentNullPosition = (slots: readonly CardSlot[]): number =>
  slots.find(({ id, lock }) => !id && !lock)?.position ?? 0

export const talentUsedNumber = (slots: readonly CardSlot[]): number => slots.filter(({ id }) => id).length
