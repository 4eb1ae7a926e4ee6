/*
 * Checks that the account made for a player in mid-game is consistent, since its fields are filled
 * in separately and must still agree.
 */
import { expect, it } from 'vitest'
import { EASY } from '../adventure/state'
import { taskList } from '../fields/tasks'
import { randomFrom } from '../random'
import { owns } from './holdings'
import { createAccount } from './start'

it('a player in the middle of the game has records, tasks and offers that agree with what he did', () => {
  const account = createAccount({ newcomer: false, now: 1_700_000_000_000, random: randomFrom(1) })
  const { adventure, offers, winStreak } = account
  expect(adventure.clears).toHaveLength(adventure.maps[EASY].cleared)
  expect(taskList(account).tasks.map(({ progress }) => progress)).toEqual([1, winStreak, 0, winStreak])
  // What the player is given and what is on offer are separate lists of ids, which must not
  // overlap.
  expect([...offers.limited, ...offers.emotes].filter(id => owns(account, id))).toEqual([])
})
