import { quick } from '../../practice'
import type { Account } from '../../practice/account/account'
import { CHAPTERS } from '../../practice/adventure/tables'
import { between, draw } from '../../practice/random'
import { mirrors } from '../../src/adventure/fixture'
import '../../src/control'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { isFriendMode } from '../../src/data/roomModes'
import { game } from '../../src/framework/game'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { playAdventure } from '../../src/lobby/main/playButtons'
import { type Comparison, WORTH } from '../worth'
import { habits } from './habits'
import { tapsOn } from './moves'
import { isAtLogin, isAtRestIn, isIn } from './places'
import type { Field } from './player'
import { POSSESSIONS } from './possessions'

/** Fights are short, but none begins before its scene is there. The player ends his turns himself. */
const match = { ...quick, entryMs: 500, pickMs: 0, chooseMs: 0, turnMs: 0, rounds: 1, replayMs: 300 }

/** Share of players who win every fight and so get through all chapters. The others win or lose by their strength. */
const WINNERS = 0.8

/** Most steps of a player, enough for a whole run, and most steps in a row that bring him no further in it. */
const STEPS = 2500
const IDLE = 400

/** Steps of each player in the lobby, and share of those at rest that open one of these panels. */
const LOBBY_STEPS = 150
const OPENED = 0.2
const PANELS = [
  Control.showAppChangeName,
  Control.showEmailPanel,
  Control.showEverydayMedalPanel,
  Control.showInvitePanel,
  Control.showLastSeasonPanel,
  Control.showLimitTimePanel,
  Control.showLoginRewardPanel,
  () => Control.showRank(between(1, 3, Math.random)),
  Control.showSettingPanel,
  Control.showUserInfo,
  Control.showUsPanel,
]

const isShown = (view: string) => Boolean(sceneLayer.shown(view))

const { silver: _, ...COUNTED } = WORTH
const PROPERTY: Comparison = {
  ...COUNTED,
  'stars of the adventure': [() => Data.user.adventure_number, ({ account }) => account.scores.adventure],
}

/** A player whose fight is running belongs there. */
const ON_BOARD: Comparison = { 'a running fight': [() => false, ({ running }) => running !== undefined] }

/** Compares each part of the run. */
function runOf(account: Account): Comparison {
  const [own, truth] = mirrors(account).map(side => Object.entries(side))
  const part = ([name, value]: [string, unknown], place: number): [string, Comparison[string]] => [
    name,
    [() => JSON.stringify(value), () => JSON.stringify(truth[place][1])],
  ]
  return Object.fromEntries(own.map(part))
}

/** A run of the adventure, from the lobby to its settlement. */
export function run(): Field {
  let steps = 0
  let idle = 0
  let before = ''
  let hasBegun = false
  return {
    options: { match },
    begin({ practice }) {
      if (!hasBegun) {
        practice.match = Math.random() < WINNERS ? { ...match, outcome: 'win' } : match
        practice.adventure.start().silver = 300
        practice.adventure.enter(between(1, CHAPTERS, Math.random))
      }
      hasBegun = true
      playAdventure()
    },
    isOver({ practice: { account, running } }) {
      const now = JSON.stringify([account.adventure.run, running?.round, running?.own.record])
      idle = now === before && !isAtLogin() ? idle + 1 : 0
      before = now
      if (idle > IDLE) throw new Error('comes no further')
      return ++steps > STEPS || (hasBegun && !account.adventure.run && isAtRestIn('main'))
    },
    comparison({ practice: { account } }) {
      if (isAtRestIn('main')) return PROPERTY
      const isOnBoard = isIn('adventure_challenge') && !isShown('AdventureResult')
      return isOnBoard && account.adventure.run ? { ...runOf(account), ...ON_BOARD } : {}
    },
    /** What leads on from the board are the buttons of its events. */
    habits: client => (isAtRestIn('adventure_challenge') ? tapsOn('btn') : habits(client)),
    /** Only a player who has lost his lineup gives up. */
    spared: ({ practice: { account } }) => (account.adventure.run?.alive === false ? [] : ['btn_giveup']),
    refusals: () => [
      [20008, { code: -16 }],
      [20012, { code: -1 }],
      [20023, { code: -3 }],
      [20024, { code: -6 }],
    ],
  }
}

/** The lobby and everything that can be opened there, for two players of the same phone, one after the other. */
export function lobby(): Field {
  let steps = 0
  let former: number | undefined
  return {
    options: { match },
    begin() {
      if (isAtRestIn('main') && Math.random() < OPENED) draw(PANELS, 1, Math.random)[0]()
    },
    isOver({ practice }) {
      const { account, running } = practice
      if (++steps > LOBBY_STEPS && !former && !running && isAtRestIn('main')) {
        former = account.uid
        Control.signOut()
      } else if (account.uid === former && isAtLogin()) {
        practice.renewAccount(false)
        account.uid++
      }
      if (steps < 2 * LOBBY_STEPS) return false
      if (isAtRestIn('main')) return true
      if (isAtLogin()) return false
      if (Data.temporary.scene === 'main') Control.showGloryRoad()
      else {
        // the server has to know that the player leaves a friends' room, also from its match
        if (isFriendMode(Data.room.model)) game.server.send(3150)
        Control.showMain()
      }
      return false
    },
    comparison: () => (steps >= 2 * LOBBY_STEPS && isAtRestIn('main') ? { ...PROPERTY, ...POSSESSIONS } : {}),
    /** Another language restarts the app, which this client cannot do. */
    spared: () => ['btn_language'],
    /** What buys, makes, opens or claims something. */
    habits: () => tapsOn('btn_all', 'btn_buy', 'btn_cost', 'btn_get', 'btn_make', 'btn_open', 'btn_sure', 'btn_use'),
    refusals: () => [
      [2040, { kind: 1, items: -3 }],
      [2085, { code: -2 }],
      [2510, { state: -1 }],
      [2835, { code: -1 }],
      [2845, { code: -4 }],
      [6303, { code: -1 }],
      [7203, { code: -1 }],
      [7403, { code: -1 }],
    ],
  }
}
