import type { KindName } from '../../src/adventure/events/kinds'
import type { Host } from '../host'
import { finish, startChapter, tellBoard } from './events'
import { startRun } from './runs'
import { stageAt } from './stages'
import { EASY } from './state'

/**
 * Brings the player's adventure to where a test or a picture needs it, with or without a client.
 *
 *     practice.adventure.start()                                 a run at the next stage of the easy map
 *     practice.adventure.next('equipment', 'boxLuck')            the next events are of these kinds
 *     practice.adventure.start('wiseShop', 'bless').silver = 500 a run that begins with them, and with silver
 *     practice.adventure.enter(3)                                the run is at the beginning of its last chapter
 *     practice.adventure.die()                                   the lineup is dead and waits for its revival
 *     practice.adventure.win()                                   nothing is left but the settlement
 *     practice.adventure.clear(20)                               the map up to this stage, all boxes taken but the last
 *
 * The adventure itself is `practice.account.adventure`, which a test may change at any time.
 */
export class AdventureScript {
  readonly #host: Host

  constructor(host: Host) {
    this.#host = host
  }

  /** The run that is under way. */
  get run() {
    const { run } = this.#host.account.adventure
    if (!run) throw new Error('no run is under way')
    return run
  }

  /** Begins a run whose first events are of these kinds; a run under way is dropped. */
  start(...kinds: KindName[]) {
    const { adventure } = this.#host.account
    const { cleared, boxes } = adventure.maps[EASY]
    adventure.run = undefined
    adventure.wanted.push(...kinds)
    const isBoxWaiting = cleared > 0 && cleared % 10 === 0 && !boxes.includes(cleared)
    const point = isBoxWaiting ? cleared : cleared + 1
    const code = startRun(this.#host, { isGuide: 0, difficulty: EASY, point, levelId: 1 })
    if (code !== 1) throw new Error(`no run can begin at stage ${point}: ${code}`)
    return this.run
  }

  /** The next events are of these kinds; with a run under way they take the first places of its board. */
  next(...kinds: KindName[]) {
    const { adventure } = this.#host.account
    adventure.wanted.push(...kinds)
    const places = [...(adventure.run?.board ?? [])].sort(([one], [other]) => one - other)
    for (const [, event] of places.slice(0, kinds.length)) finish(this.#host, this.run, event)
  }

  enter(chapter: number) {
    startChapter(this.#host, this.run, chapter)
  }

  die() {
    this.run.alive = false
  }

  win() {
    const { run } = this
    run.canSettle = true
    run.waiting = []
    run.board.clear()
    tellBoard(this.#host, run)
  }

  clear(stage: number) {
    const map = this.#host.account.adventure.maps[EASY]
    map.cleared = stage
    map.boxes = Array.from({ length: Math.ceil(stage / 10) - 1 }, (_, island) => (island + 1) * 10)
  }

  /** A stage with its lineup and the help bought for it. */
  stage(number: number, difficulty = EASY) {
    return stageAt(this.#host, difficulty, number)
  }
}
