import { Data } from '../../src/data/Data'
import { valuesOf } from '../../src/data/keyed'
import { CLAIMED } from '../../src/lobby/tasks/messages'
import type { Comparison } from '../worth'

/** Joins the values in order, without `common`, which everybody has and only one side may list. */
const sorted = (values: Iterable<unknown>, common?: number) =>
  [...new Set(values)]
    .filter(value => value && value !== common)
    .map(String)
    .sort()
    .join()

/** What the player has collected, bought or claimed, apart from amounts. */
export const POSSESSIONS: Comparison = {
  cards: [() => sorted(Data.illUsedArr), ({ account }) => sorted(account.cards)],
  heroes: [
    () => sorted(valuesOf(Data.heroUtils.heroAll).flatMap(({ have, id }) => (have ? [id] : []))),
    ({ account }) => sorted(account.heroes.keys()),
  ],
  towers: [() => sorted(Data.user.towerObject, Data.towerUtils.defaultId), ({ account }) => sorted(account.towers)],
  'head frames': [
    () => sorted(Data.user.headObject, Data.headUtils.defaultId),
    ({ account }) => sorted(account.frames),
  ],
  emotes: [() => sorted(Data.fcdUtils.haveList), ({ account }) => sorted(account.emotes)],
  'places in the bag': [() => Data.user.bag_open, ({ account }) => account.bagSlots],
  name: [() => Data.user.nickName, ({ account }) => account.nickName],
  'changes of name': [() => Data.user.nameChangeTime, ({ account }) => account.nameChanges],
  'bought decks': [() => Data.heroGroup.openedNumber, ({ account }) => account.boughtDecks],
  'the deck in use': [() => Data.user.battleIndex, ({ account }) => account.activeDeck],
  'claimed challenges': [
    () => sorted(Data.task.task_data.flatMap(({ task_state, tid }) => (task_state === CLAIMED ? [tid] : []))),
    ({ account }) => sorted(account.tasks.flatMap(({ claimed, id }) => (claimed ? [id] : []))),
  ],
  'win boxes': [
    () => sorted(Data.winBox.list.flatMap(({ have, position, type }) => (have ? [`${position}:${type}`] : []))),
    ({ account }) => sorted(account.winBoxes.map(({ position, type }) => `${position}:${type}`)),
  ],
  'the privilege of the season': [() => Data.user.gloryRoadVip, ({ account }) => Number(account.privilege)],
}
