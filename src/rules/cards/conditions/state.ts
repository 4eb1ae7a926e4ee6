/*
 * Decides trigger conditions from counters on both players, the round number and the way a card
 * leaves the hand. Most entries go through `when`, which hands them the condition column as a
 * number and turns the answer into 1 or 0.
 */
import { enumx } from '../enumx'
import { type Conditions, when } from './condition'

/**
 * Compared by strict equality, so f25 fails for 9 as well as for 11.
 */
const FULL_TOWER = 10

/** Energy, towers, rounds and piles. */
export const state: Conditions = {
  f0: () => 1,
  f1: () => 1,
  f22: when(({ outType }) => outType === enumx.outCardType.discard),

  f18: when(({ ivo }, coe) => ivo.energy_reduce >= coe),
  f19: when(({ ivo }, coe) => ivo.cur_energy > coe),
  f20: when(({ ivo }, coe) => ivo.cur_energy < coe),
  f21: when(({ ivo }) => ivo.last_energy === 0),

  f23: when(({ ivo }, coe) => ivo.towerNumber > coe),
  f24: when(({ ivo }, coe) => ivo.towerNumber < coe),
  f25: when(({ ivo }) => ivo.towerHp === FULL_TOWER),
  f59: when(({ ivo, evo }, coe) => {
    // Equal tower counts meet both code 1 and code 2; another code meets neither.
    if (coe === 1) return ivo.towerNumber >= evo.towerNumber
    return coe === 2 && ivo.towerNumber <= evo.towerNumber
  }),

  f38: when(({ roundNumber = 0 }, coe) => roundNumber > coe),
  f39: when(({ roundNumber = 0 }, coe) => roundNumber < coe),
  f40: when(({ ivo }, coe) => ivo.addCardNum > coe),
  f41: when(({ ivo }, coe) => ivo.addCardNum < coe),

  f42: when(({ ivo }) => ivo.card_length_take >= ivo.card_length_throw),
  f43: when(({ ivo }) => ivo.card_length_take <= ivo.card_length_throw),
  f44: when(({ ivo }, coe) => ivo.card_length_throw > coe),
  f45: when(({ ivo }, coe) => ivo.card_length_throw < coe),
}
