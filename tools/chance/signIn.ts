/*
 * Sends a new player through the sign-in screens of one edition, tapping by chance while mishaps
 * strike, and then checks that he gets in and keeps his account. The seed decides the edition, the
 * taps and the mishaps. Answers of hosts and providers queue up until `pass` hands them out, so
 * time that should bring them has to go through it. The second half takes back the mishaps,
 * follows only sensible taps and compares the sign-in requests before and after a lost line. Runs
 * change `config`, `Math.random` and other globals, so two must not overlap.
 */
import { between, randomFrom } from '../../practice/random'
import type { VersionEntry } from '../../practice/version'
import { isWithin, testHook } from '../../src/boot/testHook'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { LoginData } from '../../src/data/records/LoginData'
import { RANK_MODEL } from '../../src/data/roomModes'
import type { Picture, TextInput } from '../../src/engine'
import { nodeAt } from '../../src/engine/pointer'
import { safeArea } from '../../src/framework/BaseScene'
import { config, ReleasePlatform } from '../../src/framework/config'
import { game } from '../../src/framework/game'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { askForMatch } from '../../src/match/queue/askForMatch'
import { SocketEventStateUtils } from '../../src/net'
import { AppModules } from '../../src/platform/AppModules'
import { startAdapter } from '../../src/platform/host/adapter'
import { MiniInterface } from '../../src/platform/MiniInterface'
import { miniHost } from '../../src/platform/miniHost'
import { tapData } from '../../src/platform/signIns/tapTap'
import { type Client, openClient } from '../client'
import { putAway } from './away'
import { makeHost, makeShell } from './devices'
import { inLobby, isWaiting, type Place, targets } from './places'

/** The editions of the game, with the system of the phone. A browser and the hosts of mini-games name none. */
const EDITIONS = [
  { platform: ReleasePlatform.APP, os: false, system: 'android' },
  { platform: ReleasePlatform.APP, os: false, system: 'ios' },
  { platform: ReleasePlatform.APP, os: true, system: 'android' },
  { platform: ReleasePlatform.APP, os: true, system: 'ios' },
  { platform: ReleasePlatform.APP, os: false },
  { platform: ReleasePlatform.APP, os: true },
  { platform: ReleasePlatform.WX, os: false },
  { platform: ReleasePlatform.QQ, os: false },
]

/** Longest time in ms that a provider or a host takes, and that a message and a file are on their way. */
const SLOWEST_ANSWER = 8000
const SLOWEST_MESSAGE = 1200
const SLOWEST_FILE = 400
/** Client time in ms within which a player who does the sensible thing is in the game, once nothing goes wrong. */
const LONGEST = 180_000
/** Most steps of a player until then, and the percentage of them that begin with a mishap. */
const STEPS = 30
const MISHAPS = 25

const { bindApple, bindGoogle, bindTap } = AppModules

const PHONES = ['13800138000', '13900139000']
const IDENTITY_NUMBER = '11010519491231002X'

/** What a player taps who only wants to play, the most urgent first. */
const WAY_IN = [
  ...['AgreementExplainPanel/btn_close', 'SocketTipsPanel/btn_sure', 'TipsPanel/btn_sure'],
  'AppVersionUpdate/btn_jump',
  ...['AppAgreementPanel/btn_agree', 'AppLogout/btn_cancel', 'AppIdentity/btn_submit', 'AppPhoneLogin'],
  ...['AppLogin/btn_choice', 'AppLogin/list', 'Login/btn_app', 'NoticePanel/btn_close'],
]

/** Answers with which the server can refuse a request. */
const REFUSALS: [id: number, fields: object][] = [
  ...[-1, -3, -4, -8, -11].map((code): [number, object] => [1020, { code }]),
  [1020, { code: -5, openId: 'real' }],
  ...[1011, 1022, 1024].map((id): [number, object] => [id, { code: -1 }]),
  ...[-1, -2, -3].map((code): [number, object] => [1012, { code }]),
  ...[-1, -5, -11].map((code): [number, object] => [1021, { code }]),
  [1023, { code: 0 }],
]

/**
 * Starts a client for the first time and signs in through its screens, by chance and with mishaps. When all is well
 * again, the player must come into the game, and stay in his account when the line is lost. Gives what is wrong.
 */
export async function signInByChance(seed: number): Promise<string | undefined> {
  // Taps, mishaps and delays draw from this one sequence, so an added or removed draw changes the
  // rest of the run for a given seed.
  const random = randomFrom(seed)
  // the random numbers of the client depend on the seed, too
  Math.random = randomFrom(seed + 1)
  // An empty list gives undefined in spite of the type, so a place that is picked has to be
  // checked before use.
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]
  // Seed 9 gives 9 % 8 = 1, the app on ios that isn't overseas.
  const { os, platform, system } = EDITIONS[seed % EDITIONS.length]
  const steps = [`${platform}${os ? ' overseas' : ''} ${system ?? ''}`]

  // Answers still owed, each with the client time from which it may be given.
  const answers: { at: number; give: () => void }[] = []
  const later = (give: () => void) => answers.push({ at: client.hand.wall + random() * SLOWEST_ANSWER, give })
  const { api, button } = makeHost(random, later)
  const former = { os: config.os, platform: config.platform }
  Object.assign(config, { os, platform })
  if (system) Object.assign(globalThis, { appShell: makeShell(system, random, later) })
  // These objects outlive a client, so what the run before left in them is cleared before the new
  // one starts.
  Object.assign(tapData, { inited: false, anting: false })
  MiniInterface.btnUserInfo = undefined
  for (const name of Object.keys(miniHost)) Reflect.deleteProperty(miniHost, name)

  // `lag` reads this anew for each message, so setting it to 0 later speeds up the line of the
  // running client.
  let slowest = SLOWEST_MESSAGE
  const line = { lag: () => random() * slowest, fileLag: () => random() * SLOWEST_FILE }
  const client: Client = await openClient({ seed, ...line }, main => {
    Data.login.init()
    SocketEventStateUtils.onEvent()
    Data.timerUtils.start()
    main.onEvent()
    const enter = () => main.testAuthorization()
    const loginMessage = platform === ReleasePlatform.WX ? 1000 : 1002
    if (platform === ReleasePlatform.APP) enter()
    else startAdapter({ api, loginMessage, leastVersion: '1.0.0', ads: { video: '', banner: '' } }, undefined, enter)
  })
  const { hand, practice, until, wait } = client
  // the wait mark shows only to players who have been in the lobby
  Data.login.mainResComplete = seed % (2 * EDITIONS.length) < EDITIONS.length
  const { script, version, versionScript } = practice
  const [entry] = version.versions as VersionEntry[]

  // Lets time go by, then gives the answers that are due. One that falls due in the middle of a
  // long wait comes at its end.
  async function pass(ms: number) {
    await wait(ms)
    for (const answer of answers.filter(({ at }) => at <= hand.wall)) {
      // Taken out before it is given, so it can't be given twice. What `give` puts in the queue
      // waits for the next pass, as the loop runs over a filtered copy.
      answers.splice(answers.indexOf(answer), 1)
      answer.give()
    }
  }

  /** Fills in the form that is open, and taps a place. */
  function tap({ name, x, y }: Place) {
    // Does nothing if the form isn't open, and leaves fields that already have a text as they are.
    const type = (form: string, texts: Record<string, string>) => {
      const fields = sceneLayer.shown(form) as unknown as Record<string, TextInput> | undefined
      for (const [field, text] of Object.entries(texts))
        if (fields && !fields[field].text) hand.type(fields[field], text)
    }
    type('AppPhoneLogin', { txt_phone: pick(PHONES), txt_code: '1234' })
    type('AppIdentity', { txt_name: '灯', txt_idcode: IDENTITY_NUMBER })
    steps.push(button.isShown ? "the host's button" : name)
    // While the host's button is shown it takes the tap, whichever place was chosen.
    if (button.isShown) button.tap()
    else hand.tap(x, y)
  }

  // Leaves out covered nodes, and `btn_exit` with all that is inside it.
  const places = () => targets(['btn_exit']).filter(({ node, x, y }) => isWithin(nodeAt({ x, y }), node))

  // The first path of `WAY_IN` with a reachable place wins, so a panel in front is dealt with
  // before the login. A path may name a whole form: for `AppPhoneLogin` one of the places in it is
  // drawn. Gives undefined if nothing fits.
  function sensiblePlace() {
    const reached = places()
    for (const path of WAY_IN) {
      const node = testHook.find(path)
      // A box with this skin is passed over. Otherwise `btn_choice` would be tapped again and
      // again and `AppLogin/list` after it would never get its turn.
      const isTicked = (node as Picture | undefined)?.skin?.includes('bt_ch2')
      const within = node && !isTicked ? reached.filter(place => isWithin(place.node, node)) : []
      if (within.length) return pick(within)
    }
  }

  // The keys end up in `steps` in brackets, and the check of the account at the end looks for one
  // of them, so a new name must be changed there too.
  const mishaps: Record<string, () => unknown> = {
    'line lost': () => practice.drop(),
    'no line for a while': () => {
      practice.drop()
      pick([script, versionScript]).refuse = between(1, 5, random)
    },
    'dead line': () => {
      // Lasts beyond this step. 'the line is back' heals only `script`; a silent `versionScript`
      // stays so until all is well.
      pick([script, versionScript]).silent = true
    },
    'the line is back': () => Object.assign(script, { silent: false }),
    'line lost with the next request': () => {
      // Counts from 1: after 7 requests the cut comes with number 8. With `isDone` it is the
      // answer that gets lost, without it the request.
      script.cutAt = { number: practice.received.length + 1, isDone: random() < 0.5 }
    },
    refused: () => {
      const [id, fields] = pick(REFUSALS)
      script.answer(id as never, fields as never)
      steps.push(`${id} ${JSON.stringify(fields)}`)
    },
    'no player record': () => practice.push(1001, { uid: pick([-1, -2, -9]) } as never),
    'the account is being deleted': () => {
      practice.account.deleting = true
    },
    'signed in elsewhere': () => practice.push(88, {}),
    'maintenance begins': () => {
      practice.push(90, { text: '维护' })
      Object.assign(version, { entryBan: 1, banText: '维护' })
    },
    'maintenance ends': () => Object.assign(version, { entryBan: 0 }),
    'a new version': () => {
      // Isn't taken back when all is well, so the player has to get past the notice of the new
      // version.
      if (platform === ReleasePlatform.APP) Object.assign(entry, { anzhuo: '2.5.901', pingguo: '2.5.901' })
    },
    // Draws the bound first and then a time below it, so short absences are more frequent than
    // long ones.
    away: () => putAway(client, between(0, pick([2000, 100_000, 400_000]), random), random),
    'signs out': () => inLobby() && Control.signOut(),
    'binds the account': () => inLobby() && system && pick([bindTap, bindApple, bindGoogle])(),
    'asks for the deletion': () => {
      if (!inLobby()) return
      Control.wait()
      game.server.send(1030)
    },
    'begins a match': () => inLobby() && askForMatch(RANK_MODEL),
  }

  // A match counts as well as the lobby.
  const isIn = () => Data.login.loginIng && !['', 'login'].includes(Data.temporary.scene) && !isWaiting()
  // One line for each sign-in request so far; the last one tells as whom the client has signed in.
  const identities = () =>
    practice.received
      .filter(({ id }) => id === 1020)
      .map(({ fields: { mobile, openId, platform } }) => `${platform} ${openId} ${mobile}`)

  try {
    for (let left = between(1, STEPS, random); left; left--) {
      if (random() * 100 < MISHAPS) {
        const what = pick(Object.keys(mishaps))
        steps.push(`(${what})`)
        await mishaps[what]()
      }
      const place = random() < 0.7 ? sensiblePlace() : pick(places())
      // Once in the game he taps nothing more, and only mishaps can take him out again.
      if (place && !isIn()) {
        tap(place)
        // No time passes in between, so the second tap meets a client that is still busy with the
        // first.
        if (random() < 0.2) tap(place)
      }
      await pass(random() < 0.5 ? between(50, 400, random) : between(400, 6000, random))
    }

    steps.push('all is well')
    slowest = 0
    for (const each of [script, versionScript]) Object.assign(each, { silent: false, refuse: 0, cutAt: undefined })
    // A refusal that no request has met yet would otherwise strike after all is well.
    for (const [id] of REFUSALS) script.takeAnswer(id)
    Object.assign(version, { entryBan: 0 })
    practice.account.deleting = false
    // Messages already under way keep their old delay, so a request and its answer get 2 * 1200 =
    // 2400 ms to arrive.
    await pass(2 * SLOWEST_MESSAGE)
    const end = hand.wall + LONGEST
    while (!isIn()) {
      if (hand.wall > end) throw new Error('is stuck')
      const place = sensiblePlace()
      if (place) tap(place)
      await pass(1000)
    }
    // Long enough for every answer owed by now to fall due, since none is set more than 8000 ms
    // ahead. A late one may still throw the player out or bring up the host's button.
    await pass(SLOWEST_ANSWER)
    // the last answer of a provider may have led to a request
    await wait(SLOWEST_MESSAGE)
    if (!isIn() || button.isShown)
      throw new Error(button.isShown ? "the host's button lies over the game" : 'is thrown out')
    // Hides the outer `former` only inside this block; the `finally` below still restores the
    // settings of `config`.
    const former = identities()
    practice.drop()
    // Right after the drop `isIn` may still hold, so a further sign-in request has to show that
    // the client really came back.
    await until(() => identities().length > former.length && isIn(), 'the game after a lost line')
    // A fresh record filled by `initlocal` shows which account the next start would use.
    const stored = new LoginData()
    stored.initlocal()
    const next = `${stored.type} ${stored.openid} ${stored.mobile}`
    const after = identities().at(-1)
    // Binding may rightly change the identity, so then only the latest request and the stored
    // account are compared.
    const before = steps.includes('(binds the account)') ? after : former.at(-1)
    if (before !== after || after !== next) throw new Error(`plays as ${before}, then as ${after}, then as ${next}`)
    if (practice.faults.length) throw new Error(practice.faults.join('; '))
  } catch (error) {
    const place = `${Data.login.step} in "${Data.temporary.scene}"${isWaiting() ? ', waiting' : ''}`
    return `${(error as Error).message}\n  ${place}: ${testHook.shown().join(', ')}\n  ${steps.join('; ')}`
  } finally {
    await client.close()
    // The next run or test in this process would otherwise start with this edition's settings.
    Object.assign(config, former)
    safeArea.height = 0
    Reflect.deleteProperty(globalThis, 'appShell')
  }
}
