import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

afterEach(async () => {
  await game.close()
  expect(game.errors).toEqual([])
})

/** Picks heroes of the own pool until both lineups are full. */
async function pickHeroes() {
  const { practice } = game
  const isOwnTurn = () => practice.match?.pick?.turns[0]?.uid === practice.account.uid
  let hero = 0
  while (practice.match?.pick?.turns.length) {
    await game.until(() => isOwnTurn() || !practice.match?.pick?.turns.length, 'the own turn')
    const turns = practice.match?.pick?.turns
    if (!turns?.length) return
    const left = turns.length
    for (let count = turns[0].count; count; count--) await game.tap(`FightPickScene/list_pool/${hero++}`)
    await game.tap('FightPickScene/btn_sure')
    await game.until(() => practice.match?.pick?.turns.length !== left, 'the next turn')
  }
}

test('from the lobby through the queue and the hero pick into the fight', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { practice } = game
  practice.plan = { ...quick, queueMs: 60_000 }
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchPanel/btn_cancel')
  await game.sees('MainScene')

  practice.plan = quick
  await game.tap('MainScene/btn_fight')
  await game.sees('FightPickScene')
  await pickHeroes()
  await game.sees('MatchLoading')
  await game.sees('FightScene')
})
