import { DisplayNode, Picture, type Point, pool, stage, timers } from '../../../engine'
import { angle } from '../../../framework/utils/geometry'
import { pointDistance } from '../../geometry'

const LENGTH = 235
const FRAME_MS = 100
/** Height of a chain above the feet of the units that it joins. */
const HEIGHT = 60

/** Number of chains of each common kind that are made before a fight. */
const ELECTRIC_CACHE_NUMBER = 30

const frames = (name: string, count: number) => Array.from({ length: count }, (_, i) => `dragon/${name}${i + 1}.png`)

/** Pool and pictures of the chains, by their cause. */
const CHAINS = {
  skill: { sign: 'electric_chain', pictures: frames('sdlhd', 4) },
  equipment: { sign: 'equip_electric_chain', pictures: frames('sdl', 6) },
  rune: { sign: 'rune_electric_chain', pictures: frames('rsdl', 6) },
}

export type ChainKind = keyof typeof CHAINS

/** A strip of lightning. It runs through its pictures once, then waits in its pool. */
class ElectricChain extends DisplayNode {
  readonly #kind: ChainKind
  readonly #picture = this.add(new Picture())
  #index = 0

  constructor(kind: ChainKind) {
    super()
    this.#kind = kind
    this.mouseEnabled = false
    this.#picture.anchorY = 0.5
  }

  override onEnable() {
    this.#index = 0
    this.#show()
    timers.every(FRAME_MS, this, this.#next)
  }

  override onDisable() {
    timers.clear(this, this.#next)
    // the board may leave the display with it
    this.detach()
    pool.give(CHAINS[this.#kind].sign, this)
  }

  #show() {
    this.#picture.skin = CHAINS[this.#kind].pictures[this.#index]
  }

  #next() {
    this.#index++
    if (this.#index < CHAINS[this.#kind].pictures.length) this.#show()
    else this.detach()
  }
}

const takeChain = (kind: ChainKind) => pool.take(CHAINS[kind].sign, () => new ElectricChain(kind))

/** Draws a chain between two units of a board. */
export function drawChain(layer: DisplayNode, kind: ChainKind, from: Point, to: Point) {
  const chain = takeChain(kind)
  chain.x = from.x
  chain.y = from.y - HEIGHT
  chain.scaleX = pointDistance(from, to) / LENGTH
  chain.rotation = 90 - angle(to, from)
  layer.add(chain)
}

/** Makes as many chains as a fight is likely to need, and plays them once outside the screen. */
export function fillChains() {
  for (const kind of ['skill', 'equipment'] as const) {
    const chains = Array.from({ length: ELECTRIC_CACHE_NUMBER }, () => takeChain(kind))
    for (const chain of chains) stage.add(Object.assign(chain, { x: -9999, y: -9999, scaleX: 1, rotation: 0 }))
  }
}
