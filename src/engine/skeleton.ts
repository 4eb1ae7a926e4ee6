import { clock, startTime } from './clock'
import { type Matrix, makeMatrix, placeIn } from './geometry'
import { loader } from './loader'
import { LOOK, type Look, type Part } from './look'
import { DisplayNode } from './node'
import { players } from './roster'
import { Texture } from './texture'
import { timers } from './timers'

/** A pose of a bone, relative to its parent; or a change of it: places and angles added, scales multiplied. */
interface Pose {
  x?: number
  y?: number
  rotation?: number
  scaleX?: number
  scaleY?: number
}

interface SlotDisplay {
  region: string
  x?: number
  y?: number
  rotation?: number
}

interface Animation {
  name: string
  ms: number
  /** Bone → changes, which glide. */
  bones?: Record<string, [ms: number, change: Pose][]>
  /** Slot → displays, which switch. */
  slots?: Record<string, [ms: number, display: number][]>
}

/** Contents of a .sk file. */
export interface SkeletonData {
  regions: Record<string, [x: number, y: number, width: number, height: number]>
  /** Parents first. */
  bones: ({ name: string; parent?: string } & Pose)[]
  /** The lowest first; `show` is the display at rest. */
  slots: { name: string; bone: string; show?: number }[]
  /** A later skin names only what differs from the first. */
  skins: { name: string; slots: Record<string, SlotDisplay[]> }[]
  animations: Animation[]
}

/** The parsed figure, from which any number of players is built. */
export class SkeletonTemplate {
  readonly data: SkeletonData
  readonly regions: ReadonlyMap<string, Texture>
  /** Number of each bone's parent, and of each slot's bone; -1: the figure itself. */
  readonly parents: readonly number[]
  readonly bearers: readonly number[]
  destroyed = false

  constructor(data: SkeletonData, picture: Texture) {
    this.data = data
    this.regions = new Map(
      Object.entries(data.regions).map(([name, cut]) => [name, new Texture(picture.bitmap, ...cut)]),
    )
    const numberOf = (bone?: string) => data.bones.findIndex(({ name }) => name === bone)
    this.parents = data.bones.map(({ parent }) => numberOf(parent))
    this.bearers = data.slots.map(({ bone }) => numberOf(bone))
  }

  build() {
    return new Skeleton(this)
  }

  /** Frees the figure, not its files. Players still shown draw nothing. */
  destroy() {
    this.destroyed = true
    for (const texture of this.regions.values()) texture.destroy()
  }
}

/** Loads both files of a figure, or takes them from the loader. `done` comes once, and never inside the call. */
export function loadSkeleton(url: string, done: (template: SkeletonTemplate | null) => void) {
  const pictureUrl = url.replace(/\.sk(?=$|\?)/, '.png')
  loader.load(
    [
      { url, type: 'buffer' },
      { url: pictureUrl, type: 'image' },
    ],
    { done: () => done(parse(loader.get(url), loader.get(pictureUrl))) },
  )
}

function parse(file: ArrayBuffer | undefined, picture: Texture | undefined) {
  if (!file || !picture) return null
  try {
    return new SkeletonTemplate(JSON.parse(new TextDecoder().decode(file)), picture)
  } catch (error) {
    console.warn('a skeleton is broken', error)
    return null
  }
}

interface PlayOptions {
  /** false leaves the same animation running. */
  restart?: boolean
  from?: number
  to?: number
  /** Puts the displays of the skin back. */
  resetSlots?: boolean
}

/** Plays a figure. Event `stopped` when a run that does not loop has ended; the last pose stays. */
export class Skeleton extends DisplayNode {
  /** Speed; any value works. */
  rate = 1
  readonly #template: SkeletonTemplate
  #skin = 0
  /** The display of each slot, -1 for none. */
  #displays: number[]
  #animation: Animation | undefined
  #loop = false
  #range = { from: 0, to: 0 }
  #position = 0
  #running = false
  #paused = false
  #time = 0
  readonly #bones: Matrix[]
  readonly #places: Matrix[]

  constructor(template: SkeletonTemplate) {
    super()
    this.#template = template
    this.#displays = displaysAtRest(template)
    this.#bones = template.data.bones.map(makeMatrix)
    this.#places = template.data.slots.map(makeMatrix)
  }

  get animationCount() {
    return this.#template.data.animations.length
  }

  /** Length in ms of the current animation at rate 1. */
  get duration() {
    return this.#animation?.ms ?? 0
  }

  /** Replaces what was playing. */
  play(nameOrIndex: string | number, loop = false, options: PlayOptions = {}) {
    const { animations } = this.#template.data
    const animation =
      typeof nameOrIndex === 'number' ? animations[nameOrIndex] : animations.find(({ name }) => name === nameOrIndex)
    timers.clear(this, this.#reportStop)
    if (!animation) {
      console.warn(`a skeleton has no animation "${nameOrIndex}"`)
      // nobody who waits for the end shall wait for ever
      if (!loop) timers.atFrameEnd(this, this.#reportStop)
      return
    }
    const { restart = true, from = 0, to = animation.ms, resetSlots = false } = options
    if (!restart && this.#running && animation === this.#animation) return
    if (resetSlots) this.#displays = displaysAtRest(this.#template)
    this.#animation = animation
    this.#loop = loop
    this.#range = { from, to }
    this.#position = from
    this.#time = startTime()
    this.#running = true
    this.#paused = false
    this.#switchSlots()
  }

  /** Holds the pose. */
  pause() {
    this.#paused = true
  }

  resume() {
    if (this.#paused) this.#time = startTime()
    this.#paused = false
  }

  /** Holds the pose and forgets the animation. */
  stop() {
    this.#running = false
    timers.clear(this, this.#reportStop)
  }

  /** Shows the displays of that skin. */
  showSkin(index: number) {
    this.#skin = index
    this._touch(LOOK)
  }

  get slots() {
    return this.#template.data.slots.map(({ name }, i) => ({
      name,
      displays: this.#displaysOf(name).length,
      display: this.#displays[i],
    }))
  }

  /** The chosen display stays through animations that have no keys for the slot; -1 shows nothing. */
  showSlot(name: string, display: number) {
    const index = this.#template.data.slots.findIndex(slot => slot.name === name)
    if (index >= 0) this.#displays[index] = display
    this._touch(LOOK)
  }

  override _shown(on: boolean) {
    this.#time = clock.now
    if (on) players.add(this)
    else players.remove(this)
  }

  /** @internal */
  advance(now: number) {
    const passed = Math.max(now - this.#time, 0) * this.rate
    this.#time = Math.max(now, this.#time)
    if (this.#template.destroyed) this._touch(LOOK)
    if (!this.#running || this.#paused) return
    const { from, to } = this.#range
    this.#position += passed
    const over = this.#position >= to - 0.001
    if (over) this.#position = this.#loop && to > from ? from + ((this.#position - from) % (to - from)) : to
    this.#switchSlots()
    if (!over || this.#loop) return
    this.#running = false
    this.#reportStop()
  }

  #reportStop() {
    this.emit('stopped')
  }

  #switchSlots() {
    const keyed = this.#animation?.slots
    if (keyed) {
      this.#template.data.slots.forEach(({ name }, i) => {
        const key = keyed[name]?.findLast(([ms]) => ms <= this.#position + 0.001)
        if (key) this.#displays[i] = key[1]
      })
    }
    this._touch(LOOK)
  }

  #displaysOf(slot: string): readonly SlotDisplay[] {
    const { skins } = this.#template.data
    return skins[this.#skin]?.slots[slot] ?? skins[0]?.slots[slot] ?? []
  }

  override _look(): Look | undefined {
    const { data, regions, parents, bearers } = this.#template
    data.bones.forEach((bone, i) => {
      const change = changeAt(this.#animation?.bones?.[bone.name], this.#position)
      placeIn(
        this.#bones[i],
        this.#bones[parents[i]] ?? STANDING,
        (bone.x ?? 0) + change.x,
        (bone.y ?? 0) + change.y,
        (bone.rotation ?? 0) + change.rotation,
        (bone.scaleX ?? 1) * change.scaleX,
        (bone.scaleY ?? 1) * change.scaleY,
      )
    })
    const parts: Part[] = []
    data.slots.forEach(({ name }, i) => {
      const display = this.#displaysOf(name)[this.#displays[i]]
      const texture = display && regions.get(display.region)
      if (!texture) return
      const { x = 0, y = 0, rotation = 0 } = display
      placeIn(this.#places[i], this.#bones[bearers[i]] ?? STANDING, x, y, rotation)
      parts.push({ texture, matrix: this.#places[i] })
    })
    return { parts }
  }
}

const displaysAtRest = ({ data }: SkeletonTemplate) => data.slots.map(({ show = 0 }) => show)

const STANDING = makeMatrix()

const change = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 }
type Change = typeof change
const REST: Readonly<Change> = { ...change }

/** The change of a bone's pose at a moment; the record is used again by the next call. */
function changeAt(keys: readonly [number, Pose][] | undefined, ms: number): Readonly<Change> {
  if (!keys?.length) return REST
  let next = 0
  while (next < keys.length && keys[next][0] <= ms) next++
  const [start, from] = keys[Math.max(next - 1, 0)]
  const [end, to] = keys[Math.min(next, keys.length - 1)]
  const share = end > start ? (ms - start) / (end - start) : 0
  for (const name of ['x', 'y', 'rotation', 'scaleX', 'scaleY'] as const) {
    const a = from[name] ?? REST[name]
    change[name] = a + ((to[name] ?? REST[name]) - a) * share
  }
  return change
}
