import { copyCardPlayerVOByCalExportKeyNames, enumx } from '../../src/rules/cards'
import type { Host } from '../host'
import type { Replies } from '../messages'
import type { ReplyId } from '../wire/catalogue'
import { type Match, type Side, sidesOf, viewsOf } from './Match'
import { noNews } from './rules/piles'

/** Health of all towers, as several messages carry it. */
export const towersOf = ({ own, other }: Match) => {
  const [ownSmall1, ownSmall2, ownBig] = own.towers
  const [enemySmall1, enemySmall2, enemyBig] = other.towers
  return { ownSmall1, ownSmall2, ownBig, enemySmall1, enemySmall2, enemyBig }
}

/** What the card rules know of a side. The client finds what strengthens it from the start among the adventure's buffs. */
export function recordOf({ gains, record }: Side) {
  const type = enumx.cardRoomAdvBuffType.addHeroAttribute
  const buffs = gains.map(({ target, text }, i) => ({
    ...{ uuid: `start${i}`, buffID: 0, value: 0 },
    ...{ type, target, values: text },
  }))
  return copyCardPlayerVOByCalExportKeyNames({ ...record, advBuffArray: [...buffs, ...record.advBuffArray] })
}

/** What the card rules know of the whole room. */
export const roomRecord = ({ round, lastFight }: Match) => ({ roundNumber: round, lastFightRecord: lastFight })

/** The bonds of the round before, as texts. */
export const lastBonds = ({ own, other }: Match) => ({
  ownBase: own.record.lastRound_hashRaceOrDutyNumBase,
  ownBlessDemon: own.record.lastRound_hashRaceOrDutyNumExtra_advBlessDemon,
  ownEquip: own.record.lastRound_hashRaceOrDutyNumExtra_equip,
  ownHeroExtra: own.record.lastRound_hashHeroExtraHaveRaceOrDuty,
  enemyBase: other.record.lastRound_hashRaceOrDutyNumBase,
  enemyBlessDemon: other.record.lastRound_hashRaceOrDutyNumExtra_advBlessDemon,
  enemyEquip: other.record.lastRound_hashRaceOrDutyNumExtra_equip,
  enemyHeroExtra: other.record.lastRound_hashHeroExtraHaveRaceOrDuty,
})

export const pilesOf = ({ drawPile, discardPile, removed }: Side) => ({
  drawn: drawPile,
  discarded: discardPile,
  removed,
})

/** Sends the same message to both players. */
export function tellAll<Id extends ReplyId>(host: Host, match: Match, id: Id, fields: Replies[Id]) {
  for (const [{ push }] of viewsOf(host, match)) push(id, fields)
}

/** Sends an answer also to the other player, if he plays from a client; gives it back. */
export function tellOther<Id extends ReplyId>({ other }: Match, id: Id, fields: Replies[Id]) {
  other.client?.push(id, fields)
  return fields
}

/** Tells both players their new records and what has happened to the cards. */
export function tellCards(host: Host, match: Match, cause: Side) {
  for (const [{ push }, view] of viewsOf(host, match)) tellCardsTo(push, view, cause)
  for (const side of sidesOf(match)) side.news = noNews()
}

function tellCardsTo(push: Host['push'], match: Match, cause: Side) {
  const { mode, own, other } = match
  for (const { uid, news } of sidesOf(match)) {
    for (const cardId of news.lost) push(4109, { mode, uid, cardId })
    if (news.shuffled) push(4118, { mode, uid })
    for (const [lowerExpHeroId, higherExpHeroId] of news.swapped)
      push(4315, { mode, uid, lowerExpHeroId, higherExpHeroId })
  }
  const { dealt, toDraw, toDiscard, nothingDiscarded } = own.news
  if (toDraw) push(4322, { mode, cards: toDraw })
  if (toDiscard) push(4323, { mode, cards: toDiscard })
  if (nothingDiscarded) push(4324, { mode })
  // the piles come before the record, which may ask for a choice from them
  push(4114, { mode, ...pilesOf(own) })
  push(4306, { mode, own: recordOf(own), opponent: recordOf(other), triggerUid: cause.uid })
  if (dealt.length) push(4001, { mode, cards: dealt })
  if (other.news.drawn) push(4009, { mode, cards: other.news.drawn })
}

export function tellRound(host: Host, match: Match) {
  const { mode } = match
  for (const [{ push }, view] of viewsOf(host, match)) {
    push(4008, { mode, ...towersOf(view) })
    push(4325, { mode, ...lastBonds(view) })
    push(4305, { mode, room: roomRecord(view) })
  }
}

export function tellSupplies(host: Host, match: Match) {
  const { mode } = match
  for (const [{ push }, { own }] of viewsOf(host, match)) {
    const supplies = own.offers.map(({ id, type, price }) => ({ itemId: id, type, price }))
    if (supplies.length) push(4308, { mode, supplies, money: own.silver, refreshLeft: own.refreshes })
  }
}
