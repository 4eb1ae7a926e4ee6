import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

afterEach(async () => {
  await game.close()
  expect(game.errors).toEqual([])
})

/** The turns of the pick that are still to come. */
const turns = () => game.practice.running?.pick?.turns ?? []

/** Picks one hero after the other from the pool, whenever it is the player's turn, until both lineups are full. */
async function pickHeroes() {
  const { practice } = game
  const isOver = () => !turns().length
  for (let hero = 0; !isOver(); ) {
    await game.until(() => isOver() || turns()[0].uid === practice.account.uid, 'the own turn')
    if (isOver()) return
    const left = turns().length
    await game.reads('FightPickScene/txt_operation', `(0/${turns()[0].count})`)
    for (let count = turns()[0].count; count; count--) await game.tap(`FightPickScene/list_pool/${hero++}/c`)
    await game.tap('FightPickScene/btn_sure')
    await game.until(() => turns().length < left, 'the next turn')
  }
}

test('from the lobby through the queue and the hero pick into the fight', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { practice } = game
  practice.match = { ...quick, queueMs: 60_000 }
  await game.tap('NoticePanel/btn_close')
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchPanel/btn_cancel')
  await game.sees('MainScene')

  practice.match = quick
  await game.tap('MainScene/btn_fight')
  await game.sees('FightPickScene')
  await pickHeroes()
  await game.sees('MatchLoading')
  await game.sees('FightScene')
})
