import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { Phase } from '../practice/match/Match'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

/** Cards that let the player choose among others: for the discard pile, the draw pile, and three times for the hand. */
const CHOOSING = [30606, 20710, 40206, 30906, 20210]

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

const running = () => game.practice.running ?? expect.fail('no match is running')
const own = () => running().own
const isPending = () => Object.entries(own().record).some(([name, value]) => name.startsWith('status_') && value > 0)

/** Enters a match with heroes that the server has picked, up to the first cards. */
async function enterMatch() {
  game.practice.match = { ...quick, pickMs: 0, chooseMs: 600_000, turnMs: 600_000, replayMs: 600_000 }
  await game.tap('MainScene/btn_fight')
  await game.sees('FightCardChoose')
}

/** Path of a hero on the board: its place among the children of the hero layer. */
const heroOf = (side: 'selfHeroArr' | 'enemyHeroArr') =>
  game.page.evaluate(side => {
    const board = window.testHook?.find('FightMap') as unknown as Record<typeof side, Record<string, never>>
    const unit = Object.values(board[side]).find(({ isDead }) => !isDead) as unknown as {
      parent: { childIndex(unit: unknown): number }
    }
    return `FightMap/0/${unit.parent.childIndex(unit)}`
  }, side)

/** Opens the information about a hero and all its attributes, and closes them by a tap beside them. */
async function look(hero: string) {
  await game.tap(hero)
  await game.tap('FightHeroInfoPanel/btn_open')
  await game.sees('FightHeroInfoPanel/attrPanel')
  await game.tap('Clock2/c')
  await game.misses('FightHeroInfoPanel')
}

/** Drags a card to a node, as soon as the hand shows what the server has dealt. */
async function carry(card: number, where: string) {
  const hand = own().record.handCardArray
  const { length } = running().used
  await game.sees(`SelfHand/view/${hand.length - 1}`)
  await game.misses(`SelfHand/view/${hand.length}`)
  const index = hand.findIndex(({ cardID }) => cardID === card)
  await game.drag(`SelfHand/view/${index}`, where)
  await game.until(() => running().used.length > length, `card ${card} to be used`)
}

/** Chooses the first card on offer. */
async function choose(prompt: string) {
  await game.tap(`${prompt}/list/0`)
  await game.tap(`${prompt}/btn_sure`)
  await game.until(() => !isPending(), 'the answer')
  await game.misses(prompt)
}

async function giveUp() {
  await game.tap('StaticPanel/1')
  await game.tap('FightSet/btn_giveUp')
  await game.tap('TipsPanel/btn_sure')
}

test('a player looks at the heroes of a fight, chooses cards, and gives up', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { practice } = game
  await game.tap('NoticePanel/btn_close')
  await enterMatch()

  Object.assign(own().record, {
    cur_energy: 30,
    addCardNum: 0,
    handCardArray: CHOOSING.map((cardID, i) => ({ cardID, uuid: `${i}` })),
  })
  own().discardPile.push(20101, 20102)
  await game.tap('FightCardChoose/btn_sure')
  await game.misses('FightCardChoose')

  await look(await heroOf('selfHeroArr'))
  await look('EnemyHand/list/0')

  // the five choices are answered at once, refused at first, answered late, answered while the line drops, and at once
  const { script } = practice
  await carry(30606, 'FightMap')
  await choose('FightChoiceCardPanel')
  script.answer(4321, { mode: running().mode, code: -3 })
  await carry(20710, 'FightMap')
  await game.tap('FightChoiceCardPanel/btn_sure')
  await choose('FightChoiceCardPanel')
  script.delay = 1000
  await carry(40206, 'FightMap')
  await choose('FightTakeCardPanel')
  script.delay = 0
  await carry(30906, 'FightMap')
  script.dropAt = 4319
  await choose('FightChoiceCardPanel')
  await carry(20210, 'FightMap')
  await choose('FightChoiceCardPanel')

  await game.tap('FightChat/btn_chat')
  await game.tap('FightChatPanel/list_face/0/btn')
  await game.sees('BuildChat/face')
  await game.sees('HeadChat/face')

  for (const { cardID } of [...own().record.handCardArray]) await carry(cardID, 'SelfHand/discard_left')
  await game.tap('SelfHand/btn_over')
  await game.until(() => running().phase === Phase.replay, 'the fight')
  await look(await heroOf('selfHeroArr'))
  await look(await heroOf('enemyHeroArr'))

  // a refused surrender changes nothing, and a late answer still ends the match
  script.answer(4015, {})
  await giveUp()
  await game.misses('FrameWait')
  expect(running().phase).toBe(Phase.replay)
  script.delay = 1000
  await giveUp()
  await game.sees('FightRankResult')
  script.delay = 0
  await game.tap('FightRankResult/btn_back')
  await game.sees('MainScene')

  await enterMatch()
  await game.tap('FightCardChoose/btn_sure')
  await game.misses('FightCardChoose')
  script.dropAt = 4015
  await giveUp()
  await game.sees('MainScene')
})
