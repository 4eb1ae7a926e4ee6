import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { CurrencyTypes } from '../CurrencyTypes'
import { Data } from '../Data'
import { type CountedCurrency, gainCurrency } from '../gains'
import { type Id, int } from '../ids'
import { calcuCurrency } from '../proxy/currency'
import type { SceneName } from './Temporary'

const CRAZY = 1
const ADVENTURE = 6
const RANKED = 7

/** What can be gained: amounts, and places on the boards. */
type GainType = keyof typeof GAINS

interface Gain {
  /** Scenes that must not show it. */
  noScene: readonly SceneName[]
  /** A place on a board: a newer one replaces the older. */
  place?: boolean
  /** Tells the screen that animates and credits it. False: no such screen is open, and nothing was credited. */
  show(number: number): boolean
  /** Credits it without showing it. */
  store(number: number): void
}

/** Scenes in which gains wait and no news run: decks, queue and loading before a match, and the fight. */
export const QUIET: readonly SceneName[] = ['match', 'fight']
const BUSY: readonly SceneName[] = [...QUIET, 'adventure_challenge']

const currency = (id: CountedCurrency): Gain => ({
  noScene: BUSY,
  show: number => {
    gainCurrency(id, number)
    return true
  },
  store: number => calcuCurrency(id, number),
})

const stars = (
  mode: number,
  field: 'star_number' | 'crazy_number' | 'adventure_number',
  noScene: readonly SceneName[] = [],
): Gain => ({
  noScene: [...BUSY, 'gloryRoad', 'bounty', ...noScene],
  show: number => eventUtils.event(EventName.UPDATE_RANK_STAR_RES, [number, mode]),
  store: number => {
    Data.user[field] += number
  },
})

const board = (
  event: string,
  field: 'star_rank' | 'win_rank' | 'silverStar_rank' | 'adventure_rank' | 'laud',
  noScene = BUSY,
): Gain => ({
  noScene,
  place: true,
  // without a screen that shows them, places are read anew with their board
  show: number => eventUtils.event(event, [Math.max(number, -1)]) || true,
  store: number => {
    Data.user[field] = Math.max(number, -1)
  },
})

const GAINS = {
  GOLD: currency(CurrencyTypes.GOLD),
  DUST: currency(CurrencyTypes.DUST),
  MEDAL: currency(CurrencyTypes.MEDAL),
  CUP: {
    noScene: [...BUSY, 'bounty'],
    show: number => {
      if (!eventUtils.event(EventName.UPDATE_CUP_RES, [number])) Data.gloryRoad.gainCups(number)
      return true
    },
    // the glory road hears of these cups from the server
    store: number => {
      Data.user.cup += number
    },
  },
  STAR: stars(RANKED, 'star_number', ['banpick']),
  CRAZY_STAR: stars(CRAZY, 'crazy_number'),
  ADVENTURE_STAR: stars(ADVENTURE, 'adventure_number'),
  SILVERSTAR: {
    noScene: [...QUIET, 'gloryRoad', 'bounty'],
    show: number => eventUtils.event(EventName.UPDATE_RANK_SILVERSTAR_RES, [number]),
    store: number => {
      const { user, gc } = Data
      user.silverStar = Math.min(Math.max(user.silverStar + number, 0), gc.silverStar)
    },
  },
  STAR_RANK: board(EventName.GROW_STAR_RANK, 'star_rank', [...BUSY, 'gloryRoad']),
  WIN_RANK: board(EventName.GROW_WIN_RANK, 'win_rank'),
  SILVERSTAR_RANK: board(EventName.GROW_SILVERSTAR_RANK, 'silverStar_rank'),
  ADVENTURE_RANK: board(EventName.GROW_ADVENTURE_RANK, 'adventure_rank', [...BUSY, 'gloryRoad']),
  LAUD: board(EventName.GROW_NB, 'laud', QUIET),
} satisfies Record<string, Gain>

const { GOLD, DUST, MEDAL, CUP, SILVERSTAR } = CurrencyTypes

const NAMES: Record<number, GainType> = {
  [GOLD]: 'GOLD',
  [DUST]: 'DUST',
  [MEDAL]: 'MEDAL',
  [CUP]: 'CUP',
  [SILVERSTAR]: 'SILVERSTAR',
}

/** Kinds of true amounts that the server tells from time to time: that of one gain, all currencies, the whole bag. */
export type Told = GainType | 'CURRENCIES' | 'BAG'

/** Holds gains back while the current scene cannot show them, and shows them in the lobby. */
export class MainDelayUtils {
  /** Number of logins since the client was started. Each login brings all true amounts. */
  logins = 0
  /** How often the server has told each kind of amount outside a login. */
  readonly #told = new Map<Told, number>()
  /** At most one entry of each type, oldest first. */
  #event: { type: GainType; number: number }[] = []

  /** Panels that wait for a change of the scene. */
  readonly panel: { type: string; params: unknown }[] = []

  inPanel(type: string, params: unknown) {
    this.panel.push({ type, params })
  }

  inEvent(type: GainType | '', number: Id) {
    if (!type) return
    const gain: Gain = GAINS[type]
    const amount = int(number)
    const queued = this.#event.find(entry => entry.type === type)
    if (!queued) this.#event.push({ type, number: amount })
    else queued.number = gain.place ? amount : queued.number + amount
    if (!gain.noScene.includes(Data.temporary.scene)) this.pick()
  }

  /** Shows all waiting gains. Those that the current scene bars, or that no screen shows, are credited silently. */
  pick() {
    for (let entry = this.#event.shift(); entry; entry = this.#event.shift()) {
      const gain: Gain = GAINS[entry.type]
      const barred = gain.noScene.includes(Data.temporary.scene)
      if (barred || !gain.show(entry.number)) gain.store(entry.number)
    }
  }

  /** The gain type of a currency in a room mode; empty when it has none. */
  idToName(id: Id, mode: number): GainType | '' {
    if (int(id) !== CurrencyTypes.STAR) return NAMES[int(id)] ?? ''
    return mode === ADVENTURE ? 'ADVENTURE_STAR' : mode === CRAZY ? 'CRAZY_STAR' : 'STAR'
  }

  /** The server has told these true amounts. They include earlier gains, which must not be added again. */
  told(...amounts: Told[]) {
    this.#event = this.#event.filter(({ type }) => !amounts.includes(type))
    for (const amount of amounts) this.#told.set(amount, this.#count(amount) + 1)
  }

  /** For a gain that is credited later than it is told. The returned function tells whether it is still due. */
  owed(amount: Told | ''): () => boolean {
    const stamp = () => this.logins + (amount ? this.#count(amount) : 0)
    const gained = stamp()
    return () => stamp() === gained
  }

  /** The returned function tells whether the player has not signed in anew since. */
  sameLogin(): () => boolean {
    const { logins } = this
    return () => this.logins === logins
  }

  #count(amount: Told) {
    return this.#told.get(amount) ?? 0
  }

  /** A new login drops what was waiting. */
  clearEvent() {
    this.logins++
    this.#event = []
  }
}
