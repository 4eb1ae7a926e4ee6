import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { Phase } from '../practice/match/Match'
import type { MatchPlan } from '../practice/match/plan'
import { launchBrowser } from './browser'
import { hasFirefox, launchFirefox } from './firefox'
import { type Game, type GameOptions, KNOWN_PLAYER, openGame } from './game'

let game: Game

/** The player has as much time as a busy machine may need. */
const patient: Partial<MatchPlan> = { ...quick, pickMs: 600_000, chooseMs: 600_000, turnMs: 600_000 }

/** The first of the player's heroes. The opponent's five and the fog come before it among the board's children. */
const HERO = 'FightMap/0/6'
const [CLOAK, FEATHER, CLOAK_OF_FROST] = [10005, 10002, 90011]

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

async function enterLobby(browser?: GameOptions['browser']) {
  game = await openGame({
    browser,
    stored: KNOWN_PLAYER,
    // so little gold is shown in full
    prepare: ({ account }) => account.wallet.set(1, 100),
  })
  await game.tap('NoticePanel/btn_close')
  await game.sees('MainScene')
}

const running = () => game.practice.running ?? expect.fail('no match is running')
const own = () => running().own
const hand = () => own().record.handCardArray.length

/** The turns of the pick that are still to come. */
const turns = () => game.practice.running?.pick?.turns ?? []
const isOwnTurn = () => turns()[0]?.uid === game.practice.account.uid

/** Picks heroes from the pool in order, whenever it is the player's turn, until both lineups are full. */
async function pickHeroes() {
  for (let hero = 0; ; ) {
    await game.until(() => isOwnTurn() || !turns().length, 'the own turn')
    if (!turns().length) return
    const [{ count }, { length }] = [turns()[0], turns()]
    await game.reads('FightPickScene/txt_operation', `(0/${count})`)
    for (let left = count; left; left--) await game.tap(`FightPickScene/list_pool/${hero++}/c`)
    await game.tap('FightPickScene/btn_sure')
    await game.until(() => turns().length < length, 'the next turn')
  }
}

/** Waits for the first cards, and makes the round short: the three cards can be paid, and no more are drawn. */
async function seeOpeningHand() {
  await game.sees('FightCardChoose')
  Object.assign(own().record, { cur_energy: 30, addCardNum: 0 })
}

/** Waits until the hand shows the cards that the server has dealt. */
async function seesHand() {
  await game.until(async () => {
    const shown = await Promise.all([1, 0].map(more => game.isShown(`SelfHand/view/${hand() - more}`)))
    return shown.join() === `${hand() > 0},false`
  }, 'the hand')
}

/** Unfolds the bag. On a slow machine it may still be folding from before and ignore a tap. */
async function openBag() {
  const isOpen = () =>
    game.page.evaluate(async () => {
      for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame)
      return (window.testHook?.find('FightBag') as { state?: number } | undefined)?.state === 1
    })
  await game.until(async () => {
    await game.tap('FightIcon/btn_bag')
    return isOpen()
  }, 'the bag to open')
}

/** Ways in which the player has used cards: 1 is played, 2 thrown away. */
const used = () =>
  running()
    .used.filter(({ uid }) => uid === own().uid)
    .map(({ type }) => type)

/** Drags the first card of the hand to a node. */
async function useCard(where = 'FightMap') {
  const { length } = used()
  await seesHand()
  await game.drag('SelfHand/view/0', where)
  await game.until(() => used().length > length, 'the card to be used')
}

/** Leaves the result for the lobby, and waits until the lobby shows what the match has brought. */
async function returnsToLobby(before: string) {
  await game.tap('FightRankResult/btn_back')
  await game.sees('MainScene')
  await game.until(async () => (await game.difference()) === before, 'the gains')
}

const BROWSERS = { Chromium: launchBrowser, ...(hasFirefox && { Firefox: launchFirefox }) }

test.each(Object.entries(BROWSERS))('in %s a ranked match is won with cards and equipment', async (_, browser) => {
  await enterLobby(browser)
  const { practice } = game
  const before = await game.difference()
  practice.match = { ...patient, queueMs: 600_000 }
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchPanel/btn_cancel')
  await game.sees('MainScene')

  practice.match = { ...patient, outcome: 'win', rounds: 1, replayMs: undefined }
  await game.tap('MainScene/btn_fight')
  await game.sees('FightPickScene')
  await pickHeroes()
  await game.sees('MatchLoading')
  await seeOpeningHand()
  own().offers = [CLOAK, FEATHER].map(id => ({ id: `${id}`, type: 'equip', price: 40, bought: false }))
  const [first] = own().record.handCardArray
  await game.tap('FightCardChoose/c1')
  await game.tap('FightCardChoose/btn_sure')
  await game.misses('FightCardChoose')
  expect(own().record.handCardArray).not.toContainEqual(first)

  const worn = () => [...own().gear.worn.values()].flat()
  const wears = (...items: number[]) => game.until(() => worn().join() === items.join(), `${items} to be worn`)
  await game.tap('FightChat/btn_supply')
  await game.drag('FightSupply/list/0', HERO)
  await wears(CLOAK)
  await game.drag('FightSupply/list/1', HERO)
  await wears(CLOAK_OF_FROST)
  await game.tap('FightSupply/btn_hide')
  await game.tap(HERO)
  await game.drag('FightHeroInfoPanel/list/0', 'FightIcon/btn_bag')
  await wears()
  await openBag()
  await game.drag('FightBag/list/0', HERO)
  await wears(CLOAK_OF_FROST)
  await game.tap('FightBag/btn_hide')

  await useCard()
  await useCard('SelfHand/discard_left')
  while (hand()) await useCard()
  expect(used().slice(0, 3)).toEqual([1, 2, 1])
  // strong heroes make a short fight
  for (const { heroID } of own().record.fightHeroVOS) own().record.expArray[heroID] = 1000
  await game.tap('SelfHand/btn_over')

  await game.until(async () => (await game.text('FightStatisticalPanel/list/0/txt_hurt')) !== '0', 'a blow')
  await game.reads('FightRankResult/txt_adv', '×10')
  await game.tap('ShowTimePanel/btn_close')
  await returnsToLobby(before)
})

test('a match is lost and goes on wherever the line drops', async () => {
  await enterLobby()
  const { practice } = game
  const before = await game.difference()

  /** Drops the line at once, or lets a request do so before its answer; the client comes back by itself. */
  async function loseLine(request?: () => Promise<void>) {
    const logins = () => practice.received.filter(({ id }) => id === 1020).length
    const last = logins()
    if (request) await request()
    else practice.drop()
    await game.until(() => logins() > last, 'the next login')
    await game.misses('FrameWait')
  }

  practice.match = { ...patient, queueMs: 600_000 }
  await game.tap('MainScene/btn_fight')
  await game.sees('MatchPanel')
  await loseLine()
  await game.sees('MainScene')

  practice.match = { ...patient, outcome: 'lose', rounds: 1, replayMs: undefined }
  await game.tap('MainScene/btn_fight')
  await game.sees('FightPickScene')
  const from = practice.received.length
  await loseLine()
  // picks made before the client has restored the hero pick would be lost
  await game.asked(4050, from)
  await game.until(() => !practice.unacknowledged.length, 'the pick to be restored')
  await pickHeroes()
  await game.sees('MatchLoading')
  await loseLine()

  await seeOpeningHand()
  await loseLine()
  await loseLine(() => {
    practice.script.dropAt = 4025
    return game.tap('FightCardChoose/btn_sure')
  })
  await game.misses('FightCardChoose')
  await loseLine(() => {
    practice.script.dropAt = 4003
    return useCard()
  })
  while (hand()) await useCard()
  await game.tap('SelfHand/btn_over')

  await game.until(() => running().phase === Phase.replay, 'the fight')
  await loseLine()
  await game.until(async () => (await game.text('FightStatisticalPanel/list/0/txt_hurt')) !== '0', 'a blow')
  await game.reads('FightRankResult/txt_lose_adv', '-5')
  await loseLine()
  await returnsToLobby(before)
})

test('a player who is too slow gets heroes, and can leave if the opponent or some files never come', async () => {
  await enterLobby()
  const { page, practice } = game
  await page.route(/\.sk/, route => route.abort())
  // long enough for the files on a busy machine
  practice.match = { ...quick, pickMs: 0, opponent: 'absent', loadMs: 30_000 }
  await game.tap('MainScene/btn_fight')
  await game.sees('MatchLoading')
  await game.asked(3140)
  await game.says('匹配超时')
  await game.tap('SceneBack/btn_close')
  await game.sees('MainScene')
})
