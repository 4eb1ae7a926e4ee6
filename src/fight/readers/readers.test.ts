/*
 * Feeds single server messages to the readers of rounds, cards, results and the player's room, and
 * checks what they change in `Data` and what they set off. Proxies take the place of the server,
 * the hands and the log, and catch calls on `Control`; each call becomes one line of text in
 * `done`. Events join that list when a test has named them through `hears`, so order across calls
 * and events can be compared. Before each test the store, the listeners and the fake scene are
 * built anew, with a ranked fight running between OWN and ENEMY. Tests then set the flags they
 * need, call `read`, and compare its list and the state left behind.
 */
import LZString from 'lz-string'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import words from '../../../assets/i18n/cn.json'
import type { Replies } from '../../../practice/messages'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data, type FightScene } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { setWords } from '../../data/LanguageUtils'
import { startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { playerRoom } from '../../match/loading/playerRoom'
import { receiver } from '../../net/fixture'
import { enumx } from '../../rules/cards'
import type { FightRecord } from '../record'
import { cards } from './cards'
import { result } from './result'
import { rounds } from './rounds'

/**
 * STRANGER is neither side of the match, for messages whose uid must match nobody.
 */
const [OWN, ENEMY, STRANGER] = [5001, 5002, 5003]
/**
 * A message whose `mode` differs from `Data.room.model` counts as one for another room, so tests
 * that switch the mode have to set both.
 */
const [RANKED, FREE, BOUNTY, ADVENTURE, FRIEND] = [7, 2, 4, 6, 8]

/** What a message led to, in order: operations of the screens, requests, and the events that a test asks for. */
let done: string[]

/**
 * Joins name and arguments with spaces, so `note('send', 4050)` becomes "send 4050". An array
 * turns into its items with commas, and an object into "[object Object]", which means that the
 * contents of objects are not compared. Functions are dropped, as their source text would end up
 * in the entry.
 */
const note = (name: string, ...args: unknown[]) =>
  done.push([name, ...args.filter(arg => typeof arg !== 'function')].join(' '))

/**
 * Answers the reading of any property with a function that notes its name and arguments. A fake
 * therefore needs no list of methods, but a value read from it is a function, too, and each call
 * returns the new length of `done`.
 */
const recorder = (prefix = ''): ProxyHandler<object> => ({
  get:
    (_, name) =>
    (...args: unknown[]) =>
      note(prefix + String(name), ...args),
})

/**
 * Puts events in angle brackets to tell them from calls. Has to run before the message is read,
 * and again in each test, because the setup clears all listeners.
 */
const hears = (...events: string[]) => {
  for (const event of events) eventUtils.on(event, event, (...args) => note(`<${event}>`, ...args))
}

const receive = receiver(rounds, cards, result, playerRoom)

/**
 * Starts a new list rather than emptying the old one, so a list returned earlier keeps its
 * entries. What happens after the call is still added to the returned list, until the next `read`.
 */
function read<Id extends keyof Replies>(id: Id, fields: Replies[Id]) {
  done = []
  receive(id, fields)
  return done
}

// Runs before the `beforeEach` of an inner `describe`, so listeners that are added there survive
// the clearing here.
beforeEach(() => {
  startHeadless()
  eventUtils.clear()
  createStore()
  setWords(words)
  done = []
  const hand = new Proxy({}, recorder('hand.'))
  // The recorder sits behind `Control` as its prototype: it is reached for names that `Control`
  // does not have itself, while its own members keep working.
  Object.setPrototypeOf(Control, new Proxy({}, recorder()))
  game.server = new Proxy({}, recorder()) as GameServer
  Data.temporary.fightScene = {
    getCardLayer: () => ({
      selfHand: hand,
      enemyHand: new Proxy({}, recorder('opponent.')),
      // Makes no entry, unlike `hideHand`, which can thus be looked for as the last one.
      startFightToHide: () => {},
      hideHand: () => note('hideHand'),
    }),
    getStaticLayer: () => new Proxy({}, recorder('log.')),
    getDownBuildLayer: () => ({ clearRequest: () => note('clearRequest') }),
    removeFightCardChoose: () => {},
    // Notes the time that the room holds at the moment of the call, which shows whether it was set
    // before the clock appeared.
    showClock: () => note('showClock', Data.room.operationTime),
    showResult: () => note('showResult'),
    clearView: () => {},
  } as unknown as FightScene
  Data.user.uid = OWN
  Data.enemy.uid = ENEMY
  Data.room.model = RANKED
  Data.room.isFight = true
  const hero = (id: number, position: number) => ({ id, position })
  // Gives the ids 110101 to 110501 at places 1 to 5, so the lineup reads "12345" at the start.
  Data.fightHero[0] = [1, 2, 3, 4, 5].map(place => hero(110001 + place * 100, place))
  Data.fightEnemyHero = [hero(120101, 1), hero(120201, 2)]
})

/**
 * The small towers become keys 1 and 2, the big one key 3. One enemy tower has fallen, so that a
 * health of 0 is seen to arrive as 0.
 */
const towers = { ownSmall1: 10, ownSmall2: 9, ownBig: 20, enemySmall1: 0, enemySmall2: 7, enemyBig: 20 }

/**
 * The smallest record with a length: one entry whose `sf` is the number of frames. At 60 frames a
 * second, 600 last 10 s and 3600 last 60 s. By default the opponent is `up`.
 */
const record = (frames: number, up = ENEMY): FightRecord => ({
  up,
  down: up === OWN ? ENEMY : OWN,
  wid: OWN,
  fuid: 1,
  record: {},
  totalFrame: [{ s: [{ s: 'dead', f: 1, sf: frames }] }],
})

/**
 * Message 4013 carries its record compressed, whereas the snapshot of a whole match has it as
 * plain JSON.
 */
const pack = (text: string) => LZString.compressToEncodedURIComponent(text)

describe('a round', () => {
  it('starts with the health of its towers, and lets the player use the bag', () => {
    // Both flags start with the opposite of what is expected below, so the test fails if the
    // reader leaves them alone.
    Data.temporary.fightLoop = true
    Data.fdUtils.isComplete = true
    hears(EventName.FIGHT_START_ROUND, EventName.FIGHT_EVE_WAIT, EventName.UPDATE_FIGHT_BUILD)
    expect(read(4008, { mode: RANKED, ...towers })).toEqual([
      '<fight_start_round>',
      '<fight_eve_wait>',
      '<update_fight_build>',
    ])
    expect(Data.room).toMatchObject({ round: 1, roundStart: true, enemyTowerHp: { 1: 0, 2: 7, 3: 20 } })
    expect(Data.temporary).toMatchObject({ fightLoop: false, canUseBag: true })
    expect(Data.fdUtils.isComplete).toBe(false)
  })

  it('ends in a fight that is replayed from the side of the player', () => {
    const fights: FightRecord[] = []
    // The event is counted when it brings a fight; without one it is passed over.
    eventUtils.on(EventName.FIGHT_ANIMATION, null, fight => fight && fights.push(fight))
    for (const up of [OWN, ENEMY]) {
      read(4013, { mode: RANKED, fightRecord: pack(JSON.stringify(record(600, up))), ...towers })
      // The view is turned round when the player is the `up` side of the record, whichever side
      // that was in the fight before.
      expect(Data.room.reverseTransform).toBe(up === OWN)
    }
    expect(fights).toHaveLength(2)
    // The 600 frames take 10 s and are squeezed into 8 s, a rate of 1.25.
    expect(Data.room.fightRate).toBeCloseTo(10000 / 8000)
    expect(Data.room).toMatchObject({ handCardArr: [], selfTowerHp: { 1: 10, 2: 9, 3: 20 } })
  })

  // Covers text that was never packed, packed text that is not valid JSON, and missing content.
  // The towers come in the same message and must not be lost along with the fight.
  it.each(['', '{', pack('{'), pack('')])('changes the towers even when the fight "%s" cannot be read', fightRecord => {
    // A report to the console is expected here and would clutter the output of the tests.
    vi.spyOn(console, 'error').mockImplementation(() => {})
    hears(EventName.FIGHT_ANIMATION)
    expect(read(4013, { mode: RANKED, fightRecord, ...towers })).not.toContain('<fight_animation>')
    expect([Data.room.enemyTowerHp, Data.temporary.canUseBag]).toEqual([{ 1: 0, 2: 7, 3: 20 }, false])
  })

  it('changes nothing when it belongs to another room, or no fight is running', () => {
    // Listens to all events there are, so an empty list means that nothing at all was sent.
    hears(...Object.values(EventName))
    const before = JSON.stringify(Data.room)
    expect(read(4008, { mode: FREE, ...towers })).toEqual([])
    expect(read(4013, { mode: FREE, fightRecord: '', ...towers })).toEqual([])
    expect(read(4003, { mode: FREE, code: -1 })).toEqual([])
    expect(read(4001, { mode: FREE, cards: ['20803'] })).toEqual([])
    Data.room.isFight = false
    expect(read(4008, { mode: RANKED, ...towers })).toEqual([])
    // Without a running fight, 4013 still sends this one event, while the room stays as it was.
    expect(read(4013, { mode: RANKED, fightRecord: '', ...towers })).toEqual(['<FIGHT_UPDATE_RUNE>'])
    // `isFight` is part of the text compared below, so it has to be put back first.
    Data.room.isFight = true
    expect(JSON.stringify(Data.room)).toBe(before)
  })
})

describe('heroes', () => {
  // Writes the places as one string in the order of the lineup, one digit for each hero, so it
  // suits places below 10. The default is looked up anew at each call and follows a lineup that
  // has been replaced.
  const placesOf = (lineup = Data.fightHero[0]) => lineup?.map(({ position }) => position).join('')
  const move = (uid: number, heroId: number, position: number) =>
    read(4019, { mode: RANKED, code: 1, uid, heroes: [{ heroId, position }] })

  it('go where the server confirms them, and return there after a refusal', () => {
    hears(EventName.UPDATE_FIGHT_SELF_POSITION, EventName.UPDATE_FIGHT_ENEMY_POSITION)
    const refuse = () => read(4019, { mode: RANKED, code: -1 })
    // A refusal before any confirmed move must leave the starting places alone.
    refuse()
    expect(placesOf()).toBe('12345')
    move(OWN, 110101, 2)
    // Hero 110101 now shares place 2 with its neighbour: the reader takes the server's place as it
    // comes.
    expect([placesOf(), done]).toEqual(['22345', ['<UPDATE_FIGHT_SELF_POSITION>']])
    // Stands for moves on the screen that the server has not confirmed. The refusal has to bring
    // back "22345", the last confirmed places, and not the "12345" of the start.
    Data.fightHero[0]?.forEach(hero => {
      hero.position = 5
    })
    refuse()
    expect(placesOf()).toBe('22345')
    expect(move(ENEMY, 120201, 4)).toEqual(['<UPDATE_FIGHT_ENEMY_POSITION>'])
    expect(placesOf(Data.fightEnemyHero)).toBe('14')
    expect(move(STRANGER, 120201, 1)).toEqual([])
  })

  it('stay where the player has moved them since, until the server has answered all moves', () => {
    const lineup = Data.fightHero[0] ?? []
    // The confirmed places need copies of the heroes; with shared objects, the moves below would
    // change them as well.
    Data.temporary.lastFightHero = lineup.map(hero => ({ ...hero }))
    Data.temporary.movesAsked = 2
    Object.assign(lineup[0], { position: 7 })
    Object.assign(lineup[1], { position: 8, usedRuneArr: ['102011'] })
    // Answers the first of two moves. One is still open, so the second hero stays at 8, where the
    // player has put it, though the server has not confirmed that yet.
    move(OWN, 110101, 7)
    expect(placesOf()).toBe('78345')
    read(4019, { mode: RANKED, code: -1 })
    // The second answer is a refusal, and no move is open any more. The first hero keeps its
    // confirmed 7, the second returns to 2. Its runes stay, because places alone are taken back.
    expect([placesOf(), lineup[1].usedRuneArr]).toEqual(['72345', ['102011']])
    // the refusal counts as an answer, too
    Data.temporary.movesAsked++
    // One move is open again, and this answers it, so place 6 applies. Had the refusal not been
    // counted, a move would still seem open and the hero would stay at 7.
    move(OWN, 110101, 6)
    expect(placesOf()).toBe('62345')
  })

  it('exchange experience', () => {
    hears(EventName.GROW_EXP_HANDLER)
    Data.room.selfHeroExpArr = { 110101: 30, 110201: 200 }
    const swap = (uid: number) => read(4315, { mode: RANKED, uid, lowerExpHeroId: 110101, higherExpHeroId: 110201 })
    // The weaker hero rises from 30 to 200, and the event carries that gain of 170.
    expect(swap(OWN)).toEqual(['<grow_exp_handler> 110101 170'])
    expect(Data.room.selfHeroExpArr).toEqual({ 110101: 200, 110201: 30 })
    Data.room.enemyHeroExpArr = { 110201: 200 }
    Data.fdUtils.isComplete = true
    swap(ENEMY)
    // A hero without an entry counts as having 0, which the other hero then receives.
    expect(Data.room.enemyHeroExpArr).toEqual({ 110101: 200, 110201: 0 })
  })
})

describe('a card', () => {
  beforeEach(() =>
    hears(
      EventName.SELF_OUT_CARD,
      EventName.SELF_DISCARD,
      EventName.ENEMY_OUT_CARD,
      EventName.RECORD_OUT_CARD,
      EventName.DO_GUIDE,
    ),
  )

  // In each case the event with 0 in place of a card id comes last. Code -1 also asks for the
  // whole match by 4050, so that the client's state is replaced by the server's.
  it.each([
    [0, ['<self_out_card> 0']],
    [-1, ['<DO_GUIDE>', 'sTips 数据错误', 'send 4050', '<self_out_card> 0']],
    [-2, ['<DO_GUIDE>', '<self_out_card> 0']],
    [-5, ['<DO_GUIDE>', 'sTips 能量不足', '<self_out_card> 0']],
  ])('goes back into the hand for code %i', (code, expected) => {
    expect(read(4003, { mode: RANKED, code })).toEqual(expected)
  })

  // The type separates playing from discarding for the player's own cards; the opponent's card
  // gives the same event with type 2. A card of an unknown player changes no hand but is still
  // recorded.
  it.each([
    [OWN, 1, ['<self_out_card> 20803']],
    [OWN, 2, ['<self_discard> 20803']],
    [ENEMY, 2, ['<enemy_out_card> 20803']],
    [STRANGER, 1, []],
  ])('of player %i is used, type %i', (uid, type, expected) => {
    expect(read(4003, { mode: RANKED, code: 1, type, cardId: '20803', uid })).toEqual([
      ...expected,
      '<record_out_card> [object Object]',
    ])
  })

  it('is dealt into the hand, or offered while the opening hand is to be chosen', () => {
    hears(EventName.FIGHT_CARD_CHOOSE, EventName.GIVE_HAND_CARD)
    const deal = () => read(4001, { mode: RANKED, cards: ['20803', '20201'] })
    Object.assign(Data.room, { roundStart: true, selectCards: 1, operationTime: 20 })
    // The same message is read twice. The first time it becomes an offer with 20 s on the clock
    // and ends the opening state, so the second goes straight into the hand.
    expect(deal()).toEqual(['<fight_card_choose> 20803,20201 20', 'removeWait'])
    // a purchase may be under way by now
    expect(deal()).toEqual(['<give_hand_card> 20803,20201 false'])
  })
})

it('adds and removes single adventure buffs, also among those that change attributes', () => {
  const uuids = () => [Data.room.selfAdventureBuffArr, Data.room.selfAdventureAttrBuffArr].map(list => list.length)
  const come = (uuid: number, type: number) => read(4302, { mode: RANKED, uid: OWN, buff: { uuid, type } })
  // A buff that changes attributes is kept in two lists, the other one in the general list alone.
  // That gives 2 and 1, and removing the first by its uuid must take it out of both.
  come(1, enumx.cardRoomAdvBuffType.addHeroAttribute)
  come(2, enumx.cardRoomAdvBuffType.eachRoundStartEnergyChange)
  expect(uuids()).toEqual([2, 1])
  read(4300, { mode: RANKED, uid: OWN, buffUuid: 1 })
  expect(uuids()).toEqual([1, 0])
})

it('carries out a choice of cards, and asks the server anew if another choice is open', () => {
  hears(EventName.GIVE_HAND_CARD, EventName.FIGHT_TAKE_TO_THROW_ANI)
  // The `false` marks cards newly given; a hand that is restored after a return comes with `true`.
  expect(read(4319, { mode: RANKED, code: 1, cardId: 20803 })).toEqual(['<give_hand_card> 20803 false'])
  expect(read(4316, { mode: RANKED, code: 1, cards: [20803] })).toEqual(['<FIGHT_TAKE_TO_THROW_ANI>'])
  expect(read(4319, { mode: RANKED, code: -3 })).toEqual(['send 4050'])
  expect(read(4316, { mode: RANKED, code: -2 })).toEqual([])
})

it('hands the turn over when the player has ended it, and offers the button when the hand is empty', () => {
  expect(read(4330, { mode: RANKED, uid: ENEMY })).toEqual([])
  // With the room's initial `roundOverType` an empty hand brings up the button; with the automatic
  // type, the turn ends by itself.
  expect(read(4330, { mode: RANKED, uid: OWN })).toEqual(['hand.buttonOver'])
  Data.room.roundOverType = Data.room.AUTOOVERTYPE
  expect(read(4330, { mode: RANKED, uid: OWN })).toEqual(['hand.completeWait'])
  expect(read(4326, { mode: RANKED, code: -1 })).toEqual([])
  // Here 0 means success, unlike message 4003, where 0 sends the card back.
  expect(read(4326, { mode: RANKED, code: 0 })).toEqual(['hand.completeWait'])
  expect(read(4021, { mode: RANKED, uid: ENEMY })).toEqual(['opponent.completeWait'])
})

describe('the end of a match', () => {
  const ranked = {
    ...{ starsWon: 1, starsLost: 0, gold: '20', cups: '12', videoStarBonus: 1, videoStarCount: 3, crit: 2 },
    ...{ winStreak: 4, winBox: 1, loseBox: 0, protection: 0 },
  }
  // `levelUp` is 0, so no extra rewards stand between `refreshCost` and `newExp`. The rune id "0"
  // means no rune and adds nothing to the list of rewards.
  const adventure = { money: 30, equipId: 70021, runeId: '0', eventType: 2, refreshCost: 0, levelUp: 0, newExp: 55 }

  it('keeps the result that the server tells in each room mode', () => {
    Data.user.keepWinNumber = 3
    // The fields of 4010 depend on the room mode, hence the cast.
    read(4010, { mode: RANKED, winnerUid: OWN, ...ranked, mvp: 110101 } as unknown as Replies[4010])
    expect(Data.room.fightResultData).toMatchObject({ winner: OWN, cup: '12', winBox: 1, mvp: 110101 })
    expect([Data.user.keepWinNumber, Data.room.enemyTowerHp]).toEqual([4, { 1: 0, 2: 0, 3: 0 }])
    // the boxes, and which helps are left after the match
    expect(done).toEqual(expect.arrayContaining(['send 6301', 'send 2844', 'send 2847']))

    Data.room.model = ADVENTURE
    Data.temporary.readAdventureInfo = true
    // In an adventure a winner who is not the player means defeat, whatever the uid, and the
    // player's own towers fall.
    read(4010, { mode: ADVENTURE, winnerUid: STRANGER, ...adventure, mvp: 1 } as unknown as Replies[4010])
    const list = [
      { id: 0, number: 30 },
      { id: 70021, number: 1 },
    ]
    expect(Data.room.fightResultData).toMatchObject({ newExp: 55, list, mvp: 1 })
    expect(Data.room.selfTowerHp).toEqual({ 1: 0, 2: 0, 3: 0 })
    expect(Data.temporary.readAdventureInfo).toBe(false)

    Data.room.model = FRIEND
    read(4010, { mode: FRIEND, winnerUid: ENEMY, mvp: 120101 } as unknown as Replies[4010])
    // Other modes send just winner and mvp. No streak is told, so the 4 from the ranked match
    // remains.
    expect(Data.room.fightResultData).toEqual({ winner: ENEMY, mvp: 120101 })
    expect(Data.user.keepWinNumber).toBe(4)
  })

  it.each([
    ['no replay runs', { fightAnimation: false }, ['showResult', 'showFightResult']],
    ['a replay runs', { fightAnimation: true }, ['showFightResult']],
    ['the player has given up', { fightAnimation: true, fightWhiteFlag: true }, ['showResult', 'showFightResult']],
  ])('shows its result at once, and closes the fight when %s', (_, flags, expected) => {
    Object.assign(Data.temporary, flags)
    Data.room.model = BOUNTY
    read(4010, { mode: BOUNTY, winnerUid: OWN, mvp: 1 } as unknown as Replies[4010])
    // Leaves out the other calls that the end of a match makes, since their order is not the point
    // here.
    expect(done.filter(entry => entry.startsWith('show'))).toEqual(expected)
    expect(Data.room.isFight).toBe(false)
  })
})

describe('coming back', () => {
  const player = { uid: OWN, expArray: { 110101: 40 }, cur_energy: 6, max_energy: 10 }
  const bonds = { Base: {}, BlessDemon: {}, Equip: {}, HeroExtra: {} }
  // Builds the fields of one side, such as `ownBase` and `ownEquip`, all without bonds.
  const bondsOf = (side: string) => Object.fromEntries(Object.entries(bonds).map(([name, map]) => [side + name, map]))
  const match = {
    ...{ mode: RANKED, state: 1, phase: 3, round: 2, opponentUid: ENEMY, ownTimeMs: 12_900, enemyTimeMs: 0 },
    ...{ supplies: [], supplyMoney: 5, ownTowerAttack: 1, enemyTowerAttack: 1, ...towers, used: [] },
    ...{ own: player, opponent: { uid: ENEMY, fightHeroVOS: [{ heroID: 120201, position: 5 }] }, room: {} },
    ...{ hand: [20803], enemyHandCount: 3, drawHeap: [1, 2], discardHeap: [], removedHeap: [] },
    ...{ ownFinished: 0, enemyFinished: 1, ownChoiceDone: 0, enemyChoiceDone: 0, choiceOpen: 0 },
    ...{ ...bondsOf('own'), ...bondsOf('enemy'), refreshCost: 2, refreshesLeft: 0, supplyRefreshesLeft: 0 },
    ...{ chapterIndex: 0, isGuide: 0 },
  }
  // The changes are spread last and replace fields of the default match, which is in round 2 and
  // its operation phase.
  const resume = (changes: object) => read(4050, { ...match, ...changes } as unknown as Replies[4050])

  it('to the operation phase finds energy, clock, hand and heroes as the server has them', () => {
    hears(EventName.FIGHT_START_ROUND, EventName.GIVE_HAND_CARD, EventName.PLAYER_POWER_CHANGE)
    // Leftovers from before the line was lost, which the return has to reset.
    Object.assign(Data.temporary, { fightLoop: true, doMatchIng: true, movesAsked: 1 })
    resume({ enemyBase: { 51: 1 }, enemyEquip: { 51: 1 } })
    expect(done).toEqual(
      expect.arrayContaining(['showClock 12', `<player_power_change> ${OWN} 6 10`, '<give_hand_card> 20803 true']),
    )
    // The scene has to be open before the turn begins, or the event would find nobody in it to
    // react.
    expect(done.indexOf('showFightScene')).toBeLessThan(done.indexOf('<fight_start_round>'))
    // The server says that the opening choice is not done, yet it counts as finished, since that
    // choice belongs to round 1.
    expect(Data.room).toMatchObject({ round: 2, curPower: 6, selfHeroExpArr: { 110101: 40 }, selfChooseEnd: 1 })
    expect(Data.room).toMatchObject({ selfCardHeapArr: [1, 2], refreshTime: 0, supplyRefreshTime: 0 })
    expect(Data.fightEnemyHero[1].position).toBe(5)
    // The same bond comes once from the heroes and once from equipment, and both are added up.
    expect(Data.fetters.enemyFetters).toEqual({ 51: 2 })
    expect(Data.temporary).toMatchObject({ fightLoop: false, doMatchIng: false, movesAsked: 0 })
  })

  it.each([
    ['to a match that goes on', RANKED, () => resume({})],
    ['to its end', FRIEND, () => read(4010, { mode: FRIEND, winnerUid: ENEMY, mvp: 1 } as unknown as Replies[4010])],
  ])('%s closes every question that was open before', (_, mode, come) => {
    Data.room.model = mode
    come()
    // `FightCardChoose` is closed through the scene layer and not through `Control`, so it leaves
    // no entry here.
    const questions = ['FightChoiceCardPanel', 'FightTakeCardPanel', 'SupplyExchangeMenu', 'SupplySelectRuneMenu']
    expect(done).toEqual(expect.arrayContaining(questions.map(question => `remove${question}`)))
  })

  // In the last case the server still sends a card, but a player whose turn is over gets an empty
  // hand.
  it.each([
    ['cards left', {}, false, ['20803']],
    ['none left', { hand: [] }, false, []],
    ['the turn over', { ownFinished: 1 }, true, []],
  ])('with %s shows what can still be done', (_, changes, isOver, hand) => {
    resume(changes)
    expect(done.includes('hand.completeWait')).toBe(isOver)
    expect(done.includes('hand.buttonOver')).toBe(!isOver && !hand.length)
    expect(Data.room.handCardArr).toEqual(hand)
  })

  // The first two fights last 60 s, and their own rate is 3600/3480. After 20 s played and 1 s to
  // start, 39 s are left, which multiplies the rate by 60/39. After 90 s nothing is left, so the
  // factor is 1. A fight without frames resets the rate and is not played.
  it.each([
    ['is in the middle', 3600, 20_000, (3600 / 3480) * (60 / 39), true],
    ['is over by the clock', 3600, 90_000, 3600 / 3480, true],
    ['is empty', 0, 0, 1, false],
  ])('to a fight that %s replays it as fast as is needed', (_, frames, playedMs, rate, isPlayed) => {
    hears(EventName.FIGHT_ANIMATION)
    resume({ phase: 5, fightRecord: record(frames), playedMs })
    expect(Data.room.fightRate).toBeCloseTo(rate, 3)
    expect(done.some(entry => entry.startsWith('<fight_animation>'))).toBe(isPlayed)
    // Offers are restored after the replay has been set up, so this shows that the return got to
    // its end.
    expect(Data.room.refreshCost).toBe(2)
  })

  it('to a fight whose replay is still running lets it run, unless it belongs to an earlier round', () => {
    hears(EventName.FIGHT_ANIMATION, EventName.FIGHT_START_ROUND)
    const starts = () => done.filter(entry => entry.startsWith('<fight'))
    Data.temporary.fightLoop = true
    // Same round and a running replay: the turn is not begun again, and the record that arrives is
    // not started a second time.
    Data.room.round = 2
    resume({ phase: 5, fightRecord: record(3600), playedMs: 0 })
    expect([starts(), done.at(-1)]).toEqual([[], 'hideHand'])
    // The replay now belongs to a past round. Beginning the new turn ends it, which lets the new
    // record start.
    resume({ round: 3, phase: 5, fightRecord: record(3600), playedMs: 0 })
    expect(starts()).toEqual(['<fight_start_round>', '<fight_animation> [object Object] true'])
  })
})

it('stops the tutorial from asking for the next round once the match is over', () => {
  const step: GuideStep = { doNext: 'gameOver' }
  const signs: string[] = []
  // The tutorial stands at a step that waits for the end of the match.
  Data.guide.getDataByStep = () => step
  Data.guide.next = (sign = '') => signs.push(sign)
  Data.room.model = FREE
  read(4010, { mode: FREE, winnerUid: OWN, mvp: 1 } as unknown as Replies[4010])
  // A free match is not ranked, so no "fight_over" follows the first sign.
  expect([signs, done.includes('clearRequest')]).toEqual([['gameOver'], true])
})
