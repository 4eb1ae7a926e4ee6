/*
 * Drives one client against the practice server and checks that a request is granted once, however
 * the line fails around it. The wrapper that beforeAll puts around game.server.send compares each
 * id with the shared request variable and runs the next mishap before the message goes out. CASES
 * says how to prepare the account, what to tap and what should come of it; ask plays one case
 * through and cleans up after it. The tests cross these cases with lost lines, refusals and
 * progress made on another device. Client and account are shared by all tests, so each case has to
 * prepare what it relies on.
 */
import { EventEmitter } from 'node:events'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Practice, quick } from '../../practice'
import { chooseAllCards, chooseHero, startRun } from '../../practice/account/bounty'
import { addMail } from '../../practice/account/mails'
import { addWinBox } from '../../practice/account/winBoxes'
import type { Requests } from '../../practice/messages'
import { randomFrom } from '../../practice/random'
import { type RequestId, requests } from '../../practice/wire/catalogue'
import { frameBytes } from '../../practice/wire/frames'
import { gloryRoad } from '../../practice/world'
import { type Client, openClient } from '../../tools/client'
import { differences, WORTH } from '../../tools/worth'
import { testHook } from '../boot/testHook'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { RANK_MODEL } from '../data/roomModes'
import type { Label, TextInput } from '../engine'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { playAdventure } from '../lobby/main/playButtons'
import { askForAttempt } from '../match/bounty/earned'
import { askForMatch } from '../match/queue/askForMatch'
import { deliver } from '../platform/stores/verdicts'
import { SocketEvent } from './SocketEvent'
import { SocketEventStateUtils } from './SocketEventStateUtils'

/** Fights of one round. */
const match = { ...quick, entryMs: 500, rounds: 1, outcome: 'win' as const }
const NAME = '守灯人'
const PACK = 100301
const MEDALS = 500011
/** The help that gives runes for the start of a run. */
const RUNES = 5

/** The silver of a run is told anew when the player goes on with it. */
const { silver: _, ...GAINS } = WORTH

let client: Client

/** The request whose line is in danger, and what happens to it each time it is sent. */
let request = 0
/**
 * One entry is used up by each sending of the request; when none is left, afterwards takes over.
 * ask reports the number left, so 0 shows that the request was sent often enough for each mishap
 * to happen.
 */
let mishaps: (() => void)[] = []
/** What happens to it from then on. */
let afterwards = () => {}

/** Lines that will be lost while everything is being read. */
let badLines = 0

/**
 * A cut that is already set is left alone and costs no bad line, because the count goes down only
 * in the second half of the condition. With 200 messages received so far, the cut is set at number
 * 230, amid the reading that follows a login.
 */
function cutNext() {
  const { received, script } = client.practice
  if (script.cutAt || badLines-- <= 0) return
  script.cutAt = { number: received.length + 30, isDone: false }
}

/**
 * The mishap runs before the real send, so the line is dropped ahead of the request and the server
 * doesn't carry it out.
 */
const loseRequest = () => client.practice.drop()
/**
 * The request still reaches the server, which acts on it; the line goes at the answer. This is the
 * case where sending again could grant something twice.
 */
const loseAnswer = () => Object.assign(client.practice.script, { dropAt: request })
/** Loses also so many of the next lines, when some of what a login asks for has been answered. */
const loseLogins = (lines: number) => () => {
  // The first cut is set right here and each later one on a new connection. With 4 lines, this
  // call uses up one and leaves 3 for the CONNECT handler.
  loseAnswer()
  badLines = lines
  cutNext()
}
/**
 * The line stays open, so the client has to notice by itself that nothing comes. The silence ends
 * with the next connection, when the CONNECT handler resets it.
 */
const fallSilent = () => Object.assign(client.practice.script, { silent: true })

/**
 * Each list holds one mishap per sending: with two entries the first and second sendings fail and
 * the third goes through. The lists are spread into the arguments of ask, so taking entries off
 * there doesn't empty them here.
 */
const MISHAPS = {
  'nothing happens': [],
  'the request is lost': [loseRequest],
  'the answer is lost': [loseAnswer],
  'the answer is lost, then the next line while everything is being read': [loseLogins(1)],
  'the answer is lost, then line after line': [loseLogins(4)],
  'the server is silent': [fallSilent],
  'the request is lost twice': [loseRequest, loseRequest],
  'the request is lost, then the answer': [loseRequest, loseAnswer],
}

const isShown = (view: string) => Boolean(sceneLayer.shown(view))

/**
 * The node may appear only after an answer or a loaded file, so its place is looked up again until
 * there is one, and the last place found is the one tapped.
 */
async function tap(path: string) {
  let spot: ReturnType<typeof testHook.spot>
  await client.until(() => (spot = testHook.spot(path)), `${path} among ${testHook.shown()}`)
  if (spot) client.hand.tap(spot.x, spot.y)
}

beforeAll(async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  client = await openClient({ frameMs: 50 })
  const { account, adventure, script } = client.practice
  // videos are watched at once
  account.adFree.forever = true
  adventure.start('equipment')
  // Bound to its server, because the method is called on its own from the replacement below.
  const send = game.server.send.bind(game.server)
  game.server.send = (id, ...args) => {
    // Repeated sendings come through here too, since askUntilAnswered calls game.server.send anew
    // each time. While request is 0, as it is between cases, messages pass untouched.
    if (id === request) (mishaps.shift() ?? afterwards)()
    send(id, ...args)
  }
  // Each new connection ends a silence and, while bad lines are left, sets the next cut.
  eventUtils.on(SocketEvent.CONNECT, script, () => {
    script.silent = false
    cutNext()
  })
  await tap('NoticePanel/btn_close')
}, 60_000)

afterAll(() => client.close())

/**
 * One thing the player can ask for, with the way there and the result to expect.
 */
interface Asking {
  /**
   * The id whose sending sets off the mishaps; other messages of the same case go through.
   */
  request: number
  /**
   * Changes the account at the server before the client logs in again. What it returns is ignored.
   */
  prepare: (practice: Practice) => unknown
  /**
   * Shows the screen on which the steps begin. Left out where they begin in the lobby or need no
   * screen.
   */
  open?: () => void
  /** Nodes to tap, and what else the player does. */
  steps: (string | (() => void))[]
  /** What has come of it, at the server and on the screen. */
  outcome: (practice: Practice) => unknown
  /**
   * What outcome gives if the request was granted exactly once, whichever mishap happened.
   */
  once: unknown
  /** The same after an answer was lost, if the server refuses the second request. */
  refused?: unknown
}

/**
 * Gives a step instead of typing at once, since the input doesn't exist until the panel is open.
 */
const typeName = (view: string) => () => client.hand.type(testHook.find(`${view}/txt_name`) as TextInput, NAME)

/** A bounty run whose heroes and cards are chosen. */
function chosen(seed: number) {
  // The seed settles the choices, so a run can be told from another: 1 is used for the run of a
  // case, 2 for one begun elsewhere.
  const random = randomFrom(seed)
  const run = startRun(random)
  // Takes the first hero of each offer until no offer is left; the cards are chosen after that.
  while (run.heroOffer.length) chooseHero(run, run.heroOffer[0], random)
  chooseAllCards(run, random)
  return run
}

/**
 * The losses decide what the bounty screen offers: the cases with 3 go on in BountyAlivePanel,
 * those with 0 give up by the button of BountyScene.
 */
const startBounty = ({ account }: Practice, losses: number) =>
  Object.assign(account, { bounty: { ...chosen(1), losses, wins: 3 } })
const openBounty = () => game.server.send(3500)

/**
 * Giving up involves two requests, 3550 and 3570. Both cases share these steps and differ in which
 * of the two is put in danger.
 */
const givesUp = {
  prepare: (practice: Practice) => startBounty(practice, 0),
  open: openBounty,
  steps: ['BountyScene/btn_giveUp', 'TipsPanel/btn_sure'],
  outcome: ({ account }: Practice) => [account.bounty, isShown('BountyGetReward')],
  once: [undefined, true],
}

/** Whoever doesn't see what his run has brought begins at the map. */
const endsRun = {
  // Gives the name of the first of the two screens that is shown. The result is looked for first,
  // so it wins if both are there, and undefined means that the player is on neither.
  outcome: ({ account }: Practice) => [account.adventure.run, ['AdventureResult', 'AdventureMapScene'].find(isShown)],
  once: [undefined, 'AdventureResult'],
  refused: [undefined, 'AdventureMapScene'],
}

/** A fight in a run that has this much experience, and what the player does after it. */
const afterFight = (outcome: 'win' | 'lose', exp: number, ...steps: string[]) => ({
  prepare(practice: Practice) {
    practice.match = { ...match, outcome }
    // The experience is set before the fight: the cases with 39 and 99 reach a new level by
    // winning, those with 0 don't meet that panel.
    practice.adventure.start('enemyNormal').exp = exp
  },
  open: playAdventure,
  steps: [
    'AdventureChallengeScene/list/0/btn',
    'FightCardChoose/btn_sure',
    () => game.server.send(4326, Data.room.model),
    ...steps,
  ],
})

const takesMail = (...path: string[]) => ({
  // Each round adds a mail of its own, dated by the client's clock. The outcome looks at mails[0],
  // so the new mail has to stand first.
  prepare: ({ account }: Practice) =>
    addMail(account, { title: NAME, text: '', attachments: [{ id: 1, count: 50 }] }, client.schedule.now()),
  open: () => Control.showEmailPanel(),
  steps: [`EmailPanel/${path[0]}`, ...path.slice(1)],
  outcome: ({ account }: Practice) => account.mails[0].claimed,
  once: true,
})

/** The first step of the glory road is left. */
const takesStep = (button: string) => ({
  // All steps but the first are marked as claimed, so the button for one reward and the button for
  // all of them come to the same result, a claim of gloryRoad[0].
  prepare: ({ account }: Practice) =>
    Object.assign(account, { gloryClaims: new Map(gloryRoad.slice(1).map(({ id }) => [id, 1])) }),
  open: () => Control.showGloryRoad(),
  steps: [`GloryRoadScene/${button}`],
  outcome: ({ account }: Practice) => account.gloryClaims.get(gloryRoad[0].id),
  once: 1,
})

/**
 * The keys are test titles and also the names by which later tests look a case up, so a renamed
 * case has to be renamed there too.
 */
const CASES: Record<string, Asking> = {
  'the reward of a task': {
    request: 2510,
    prepare: ({ account }) => Object.assign(account.tasks[0], { progress: 9, claimed: false }),
    open: () => Control.showTaskPanel(101),
    steps: ['TaskPanel/btn_double', 'TaskPanel/btn_u_video'],
    outcome: ({ account }) => account.tasks[0].claimed,
    once: true,
  },
  'universal tickets': {
    request: 7200,
    // Starting from 0, one grant gives 1, and a second would give a different number.
    prepare: ({ account }) => Object.assign(account.today, { tickets: 0 }),
    open: () => Control.showUsVideoGetPanel(),
    steps: ['UsVideoGetPanel/btn_u_video'],
    outcome: ({ account }) => account.today.tickets,
    once: 1,
  },
  'a win box': {
    request: 6304,
    prepare({ account }) {
      // The old boxes are cleared so that the new one is at index 0, the one that is tapped. One
      // video takes the count from 10 to 9; a second would take it further down.
      Object.assign(account, { winBoxes: [], boxVideos: 10 })
      addWinBox(account, 1, client.schedule.now())
    },
    steps: ['MainScene/boxList/0/c', 'WinBoxPanel/btn_u_video'],
    outcome: ({ account }) => account.boxVideos,
    once: 9,
  },
  'a win box that is unlocked': {
    request: 6303,
    prepare: ({ account }) => Object.assign(account, { winBoxes: [{ type: 1, position: 0, unlockedAt: 0 }] }),
    steps: ['MainScene/boxList/0/c', 'WinBoxPanel/btn_open'],
    outcome: ({ account }) => account.winBoxes,
    once: [],
  },
  'a pack of the bag': {
    request: 2040,
    // Two packs are put in the bag so that using one by mistake twice shows: 1 has to be left, not
    // an empty entry.
    prepare: ({ account }) => account.bag.set(PACK, 2),
    open: () => sceneLayer.add('BagUsePanel', [{ id: PACK, num: 2 }]),
    steps: ['BagUsePanel/btn_use'],
    outcome: ({ account }) => account.bag.get(PACK),
    once: 1,
  },
  'goods that were paid for': {
    request: 2041,
    prepare: ({ account }) => account.bag.set(MEDALS, 1),
    steps: [() => deliver(`payment ${client.schedule.now()}`, MEDALS)],
    outcome: ({ account }) => account.bag.get(MEDALS),
    once: undefined,
  },
  'the attachments of a mail': { request: 2730, ...takesMail('list/0/bg', 'EmailInfoPanel/btn_get') },
  'the attachments of all mails': { request: 2742, ...takesMail('btn_onekey_get') },
  'the gift of a day': {
    request: 2381,
    prepare: ({ account }) => Object.assign(account, { loginDays: 0, loginDayOpen: true }),
    open: () => Control.showLoginRewardPanel(),
    steps: ['OldLoginRewardPanel/day1'],
    outcome: ({ account }) => account.loginDays,
    once: 1,
  },
  'heroes for new players': {
    request: 7501,
    prepare: ({ account }) => Object.assign(account, { gift: { videos: 99, claimed: [], today: false } }),
    open: () => Control.showLimitTimePanel(),
    steps: ['LimitTimePanel/day1/btn_get'],
    outcome: ({ account }) => account.gift.claimed,
    once: [1],
  },
  'the reward of an invitation': {
    request: 2352,
    prepare: ({ account }) => account.inviteClaims.clear(),
    open: () => Control.showInvitePanel(),
    steps: ['InvitePanel/btn_get'],
    outcome: ({ account }) => account.inviteClaims.size,
    once: 1,
  },
  'a reward of the glory road': { request: 2341, ...takesStep('panel/btn_get') },
  'all rewards of the glory road': { request: 2343, ...takesStep('btn_getAll') },
  'the box of an island': {
    request: 20035,
    prepare({ account, adventure }) {
      // Without a run, playing the adventure leads to the map, where the box of the cleared island
      // is tapped.
      account.adventure.run = undefined
      adventure.clear(10)
    },
    open: playAdventure,
    steps: ['AdventureMapScene/map/1/btn_box'],
    outcome: ({ account }) => account.adventure.maps[1].boxes,
    once: [10],
  },
  'new goods': {
    request: 2074,
    prepare: ({ account }) => Object.assign(account.today, { shopVideos: 3 }),
    open: () => Control.showMall(),
    steps: ['ItemMallTime/refresh/btn_u_video'],
    outcome: ({ account }) => account.today.shopVideos,
    once: 2,
  },
  'a free pack': {
    request: 2081,
    prepare: ({ account }) => Object.assign(account.today, { freePack: true }),
    open: () => Control.showMall(),
    steps: ['ItemMallCard/list/0/icon', 'MallGoodsInfoPanel/btn_u_video', 'TipsPanel/btn_sure'],
    outcome: ({ account }) => account.today.freePack,
    once: false,
  },
  'a new name': {
    request: 6502,
    // Clearing the name lets each round set it again although NAME is the same. nameChanges goes
    // up from 1 to 2, and the name is compared at the server and in the client's own data.
    prepare: ({ account }) => Object.assign(account, { nickName: '', nameChanges: 1 }),
    open: () => Control.showAppChangeName(),
    steps: [
      typeName('AppChangeName'),
      'AppChangeName/btn_submit',
      typeName('AppRenameRepeatConfirm'),
      'AppRenameRepeatConfirm/btn_sure',
    ],
    outcome: ({ account }) => [account.nameChanges, account.nickName, Data.user.nickName],
    once: [2, NAME, NAME],
  },
  'double cups': {
    request: 4011,
    prepare(practice) {
      // The waiting times are zeroed so that the match soon reaches its result. The text is
      // checked too, because the player should see the doubled cups and not merely have them at
      // the server.
      practice.match = { ...match, pickMs: 0, chooseMs: 0, turnMs: 0 }
      practice.account.winStreak = 5
      practice.account.today.doublings = 5
    },
    open: () => askForMatch(RANK_MODEL),
    steps: ['FightRankResult/btn_u_video'],
    outcome: ({ account }) => [account.today.doublings, (testHook.find('FightRankResult/txt_cup') as Label).text],
    once: [4, '×60'],
  },

  'a bounty attempt': {
    request: 3582,
    prepare: ({ account }) => {
      // With no run and no attempts left, the bounty screen offers the video. One grant gives 1
      // attempt, both in the account and in the number the client holds.
      account.bounty = undefined
      account.today.bounty = { attempts: 0, more: 3 }
    },
    open: openBounty,
    steps: ['BountyStart/btn_video'],
    outcome: ({ account }) => [account.today.bounty.attempts, Data.bountyRoom.changeHaveTime],
    once: [1, 1],
  },
  'a bounty revival': {
    request: 3560,
    // Three losses open the revival panel and a revival takes one away, so 2 is expected at the
    // server and in the client, with the panel closed.
    prepare: practice => startBounty(practice, 3),
    open: openBounty,
    steps: ['BountyAlivePanel/btn_video'],
    outcome: ({ account }) => [account.bounty?.losses, Data.bountyRoom.loseNumber, isShown('BountyAlivePanel')],
    once: [2, 2, false],
  },
  'the end of a bounty run': {
    request: 3570,
    prepare: practice => startBounty(practice, 3),
    open: openBounty,
    steps: ['BountyAlivePanel/btn_close'],
    outcome: ({ account }) => [account.bounty, isShown('BountyGetReward')],
    once: [undefined, true],
  },
  'a bounty run given up': { request: 3550, ...givesUp },
  'a bounty run given up, whose reward has yet to be asked for': { request: 3570, ...givesUp },

  'runes for an adventure': {
    request: 20042,
    prepare({ account, adventure }) {
      // The prop goes on the stage after the last one cleared, before the run is started, so that
      // the run can take it into account. The optional chain covers the case that there is no such
      // stage.
      adventure.stage(account.adventure.maps[1].cleared + 1)?.props.add(RUNES)
      adventure.start('equipment')
    },
    open: playAdventure,
    steps: ['r1', 'r2', 'btn_select'].map(node => `AdventureSelectRunePanel/${node}`),
    outcome: ({ adventure }) => [adventure.run.runes.size, isShown('AdventureSelectRunePanel')],
    once: [2, false],
  },
  'a revival in the adventure': {
    request: 20020,
    prepare({ adventure }) {
      adventure.start('equipment')
      adventure.die()
    },
    open: playAdventure,
    steps: ['AdventureRevive/btn_u_video'],
    outcome: ({ adventure }) => [adventure.run.alive, isShown('AdventureRevive')],
    once: [true, false],
  },
  'a revival after a fight': {
    request: 20020,
    ...afterFight('lose', 0, 'FightAdventureResult/btn_u_video'),
    outcome: ({ adventure }) => [adventure.run.alive, isShown('AdventureChallengeScene'), isShown('AdventureRevive')],
    once: [true, true, false],
  },
  'the end of an adventure': {
    request: 20011,
    // The run is won already when the client logs in, so opening the adventure is enough to send
    // the request and no steps are needed.
    prepare({ adventure }) {
      adventure.start()
      adventure.win()
    },
    open: playAdventure,
    steps: [],
    ...endsRun,
  },
  'an adventure given up': {
    request: 20017,
    ...afterFight('lose', 0, 'FightAdventureResult/btn_giveup'),
    ...endsRun,
  },
  'an adventure given up on its board': {
    request: 20017,
    prepare: ({ adventure }) => adventure.start('enemyNormal'),
    open: playAdventure,
    steps: ['AdventureGiveup/btn_giveup', 'TipsPanel/btn_sure'],
    ...endsRun,
  },
  'the gains of a fight': {
    request: 20012,
    ...afterFight('win', 0, 'FightAdventureResult/btn_back'),
    outcome: ({ adventure }) => [adventure.run.silver, adventure.run.gear.bag.size, isShown('AdventureChallengeScene')],
    once: [40, 1, true],
  },
  'other equipment': {
    request: 20023,
    ...afterFight('win', 0, 'FightAdventureResult/btn_refresh'),
    // After a refusal the two counts differ: the server has counted the refresh whose answer was
    // lost, while the client, which saw no answer it could use, still stands at 0.
    outcome: ({ adventure }) => [adventure.run.refreshes, Data.adventureUtils.refresh_time],
    once: [1, 1],
    refused: [1, 0],
  },
  'a card of a new level': {
    request: 20059,
    ...afterFight('win', 39, 'FightAdventureUplv/btn_get'),
    // A card gained gives 21 here and a card removed gives 19 in the next case, one to each side
    // of the 20 the run had.
    outcome: ({ adventure }) => [adventure.run.cards.length, isShown('FightAdventureUplv')],
    once: [21, false],
  },
  'a card removed at a new level': {
    request: 20058,
    ...afterFight(
      'win',
      99,
      'FightAdventureUplv/list/0',
      'FightAdventureUplv/btn_do',
      'AdventureCardPanel/list/0',
      'CardOperationPanel/btn',
    ),
    outcome: ({ adventure }) => [adventure.run.cards.length, isShown('FightAdventureUplv')],
    once: [19, false],
  },
  'more cards from a new level on': {
    request: 20060,
    ...afterFight('win', 99, 'FightAdventureUplv/list/1', 'FightAdventureUplv/btn_do'),
    outcome: ({ adventure }) => [adventure.run.refills, isShown('FightAdventureUplv')],
    once: [1, false],
  },
}

/** Leads into the lobby from anywhere, and closes what is open there. */
async function toLobby() {
  Data.temporary.scene = ''
  Control.showMain()
  await client.wait(3000)
}

/** Lets the player ask, while these mishaps happen. Gives what has come of it, and what is wrong afterwards. */
async function ask(asking: Asking, ...happens: (() => void)[]) {
  // The order matters. The account is prepared first and the line dropped, so that the new login
  // reads it; the mishaps are set after that, so the login and the way to the lobby can't use them
  // up.
  const { practice, wait } = client
  asking.prepare(practice)
  // the client learns of it with the next login
  practice.drop()
  await toLobby()
  mishaps = happens
  request = asking.request
  asking.open?.()
  for (const step of asking.steps) {
    await wait(4000)
    if (typeof step === 'string') await tap(step)
    else step()
  }
  // Leaves time for the line to be lost, for new logins and for the request to be sent again
  // before the result is read.
  await wait(30_000)
  const outcome = asking.outcome(practice)
  // From here on the tidying can send what it likes without setting off a mishap. The outcome has
  // been read before, because ending a fight or starting a new run changes the account.
  request = 0
  if (practice.running) game.server.send(4015)
  if (!practice.account.adventure.run) practice.adventure.start('equipment')
  await toLobby()
  // A good round gives exactly [once, 0, false]: the expected outcome, no mishap left over, no
  // wait mark. Each difference between the client's GAINS and the account adds an entry and so
  // fails the comparison.
  return [outcome, mishaps.length, isShown('FrameWait'), ...differences(GAINS, practice)]
}

it.each(Object.entries(CASES))('%s: asked for once, given once', async (_, asking) => {
  const outcomes: Record<string, unknown> = {}
  // The rounds run one after another on the shared client. All outcomes are compared in one go, so
  // a failure names each mishap that went wrong.
  for (const [what, happens] of Object.entries(MISHAPS)) outcomes[what] = await ask(asking, ...happens)
  expect(outcomes).toEqual(Object.fromEntries(Object.keys(MISHAPS).map(what => [what, [asking.once, 0, false]])))
})

it.each(Object.entries(CASES))(
  '%s: nobody is held up by a server that refuses the second request, or fails at each',
  async (_, asking) => {
    const { account, script } = client.practice
    // The first sending loses its answer; a second one then meets code -1. The answer is set
    // before the request goes out, as the wrapper calls this ahead of the real send.
    afterwards = () => {
      account.adventure.last = undefined
      script.answer(request as never, { code: -1 } as never)
    }
    const refused = await ask(asking, loseAnswer)
    // Takes away a refusal that may still be waiting, so that it can't answer a request of the
    // next round.
    script.takeAnswer(asking.request)
    let lost = 0
    afterwards = () => {
      lost++
      loseRequest()
    }
    // The outcome is left out, since nothing can be granted when each sending is lost. What counts
    // is that the wait mark is gone and that client and account agree.
    const [, ...failed] = await ask(asking)
    afterwards = () => {}
    // 6 is the first sending and five more; after them the player is free again.
    expect([refused, lost, failed]).toEqual([[asking.refused ?? asking.once, 0, false], 6, [0, false]])
    // With the failures over, the same request has to work as if nothing had happened, so giving
    // up must leave nothing behind that blocks it.
    expect(await ask(asking)).toEqual([asking.once, 0, false])
  },
)

/**
 * The result screen must not be shown, as it would mean that the client had taken the player's
 * current run for the one that ended.
 */
const onBoard = ({ account }: Practice) =>
  account.adventure.run && isShown('AdventureChallengeScene') && !isShown('AdventureResult')
const inBounty = ({ account }: Practice) => account.bounty && isShown('BountyScene') && !isShown('BountyGetReward')
const inFight = ({ running }: Practice) => running && isShown('FightScene')

/** Another device of the player signs in and asks for this. */
function askElsewhere<Id extends RequestId>(id: Id, fields: Requests[Id]) {
  const { practice } = client
  const line = Object.assign(new EventEmitter(), { send() {}, terminate() {} })
  practice.connect(practice.port, line)
  const say = <Id extends RequestId>(key: number, id: Id, fields: Requests[Id]) =>
    line.emit('message', frameBytes({ key, id, payload: requests.encode(id, fields) }))
  // Signs in under the same openId that the login screen uses below, so the request that follows
  // acts on the same account.
  say(1, 1020, { platform: 3, openId: 'visitor', nickname: '', headUrl: '', sex: 0, mobile: '' })
  say(2, id, fields)
}

/** How the player comes back after the line was lost. */
const RETURNS = {
  'on the next line': () => {},
  'while files come slowly': () => {
    // Files asked for in the first 6 seconds take 10, later ones come at once, so files can arrive
    // in another order than they were asked for.
    client.line.fileLag = () => 10_000
    client.schedule.later(6000, () => {
      client.line.fileLag = () => 0
    })
  },
  'by way of the login screen': () => {
    const { later } = client.schedule
    // The player is sent back to the login screen 100 ms after the loss and signs in at 1000 ms.
    later(100, Control.backToLogin)
    later(1000, () => {
      Data.login.take({ type: Data.login.VISITOR_PLATFORM, openid: 'visitor' })
      eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN)
    })
  },
}

/** What has come of it after each return. */
async function askAndReturn(asking: Asking, happens: () => void) {
  const outcomes: Record<string, unknown> = {}
  for (const [how, comeBack] of Object.entries(RETURNS)) {
    // The loss comes first and the return after it. It is the only mishap of the round, so a
    // repeated request goes through.
    const mishap = () => {
      happens()
      comeBack()
    }
    outcomes[how] = await ask(asking, mishap)
  }
  return outcomes
}

const always = (outcome: unknown) => Object.fromEntries(Object.keys(RETURNS).map(how => [how, [outcome, 0, false]]))

// Each row says what was done elsewhere, which case was interrupted, how the account is changed
// for it, and what has to hold in the end.
it.each<[what: string, name: string, goOn: (practice: Practice) => unknown, stays: (practice: Practice) => unknown]>([
  [
    'another name',
    'a new name',
    ({ account }) => Object.assign(account, { nickName: '小岛', nameChanges: 2 }),
    ({ account }) => account.nickName === '小岛' && Data.user.nickName === '小岛',
  ],
  ['a new adventure', 'an adventure given up', ({ adventure }) => adventure.start(), onBoard],
  ['a new adventure', 'an adventure given up on its board', ({ adventure }) => adventure.start(), onBoard],
  [
    'a new adventure whose runes are to be chosen',
    'the end of an adventure',
    practice => {
      CASES['runes for an adventure'].prepare(practice)
    },
    practice => onBoard(practice) && isShown('AdventureSelectRunePanel'),
  ],
  [
    'an adventure that goes on',
    'an adventure given up on its board',
    ({ adventure }) => adventure.next('gate'),
    onBoard,
  ],
  [
    'a fight of the adventure',
    'an adventure given up on its board',
    ({ adventure }) => {
      // The interrupted case starts its run with an 'enemyNormal' event, so the board has a fight
      // to enter.
      const fight = [...adventure.run.board.values()].find(({ kind }) => kind === 'enemyNormal')
      askElsewhere(20008, { eventId: fight?.id ?? '', choice: '' })
    },
    practice => inFight(practice) && practice.account.adventure.run,
  ],
  [
    'the map after an adventure',
    'an adventure given up',
    ({ account }) => Object.assign(account.adventure, { run: undefined }),
    () => isShown('AdventureMapScene'),
  ],
  [
    'a new bounty run',
    'a bounty run given up',
    ({ account }) => Object.assign(account, { bounty: chosen(2) }),
    inBounty,
  ],
  [
    'a bounty run that goes on',
    'a bounty run given up',
    ({ account }) => account.bounty && account.bounty.wins++,
    inBounty,
  ],
  [
    'a match of the bounty run',
    'a bounty run given up',
    () => askElsewhere(3001, { mode: 4, isGuide: 0 }),
    practice => inFight(practice) && practice.account.bounty?.givenUp === false,
  ],
])('%s stays, if the player has gone on elsewhere since the line was lost: %s', async (_, name, goOn, stays) => {
  // Keeps the way of asking but judges the round by whether the newer state has survived, as a
  // plain true or false.
  const asking = { ...CASES[name], outcome: (practice: Practice) => Boolean(stays(practice)) }
  // The line is dropped before the account changes, so the client can't hear of the change until
  // it logs in again. Sending the old request blindly would then end the newer run or undo the
  // newer name.
  const goOnElsewhere = () => {
    loseRequest()
    goOn(client.practice)
  }
  expect(await askAndReturn(asking, goOnElsewhere)).toEqual(always(true))
})

it.each([
  'an adventure given up',
  'an adventure given up on its board',
  'the end of an adventure',
  'a bounty run given up',
  'the end of a bounty run',
])('%s: ended however the player comes back', async name => {
  // The counterpart to the test above: where nothing has happened elsewhere, the lost request is
  // still owed and has to be carried out after each kind of return.
  const asking = CASES[name]
  expect(await askAndReturn(asking, loseRequest)).toEqual(always(asking.once))
})

it('a run that is told while the answer is on its way brings no second attempt', async () => {
  const { account } = client.practice
  account.bounty = undefined
  account.today.bounty = { attempts: 0, more: 3 }
  openBounty()
  await client.wait(1000)
  // Asked again right before the attempt, with no wait between, so the run is told while the
  // attempt is still unanswered. A second attempt would leave 2 and 1 instead of 1 and 2.
  openBounty()
  askForAttempt()
  await client.wait(1000)
  expect(account.today.bounty).toEqual({ attempts: 1, more: 2 })
})

it('a screen with whose questions each line is lost is left for the lobby', async () => {
  const { until } = client
  Control.showMall()
  await until(() => isShown('MallScene'))
  // Each sending of 2070 costs the line, so reading the shop again after the drop can't succeed,
  // and the client has to leave the screen to get out of the circle.
  request = 2070
  afterwards = loseRequest
  client.practice.drop()
  await until(() => isShown('MainScene') && !isShown('FrameWait'))
  // The lobby has to last: the client must not go back to the shop or put up the wait mark again.
  await client.wait(20_000)
  afterwards = () => {}
  expect([isShown('MainScene'), isShown('FrameWait')]).toEqual([true, false])
})
