import { loader } from '../files/loader'
import { Texture } from '../files/texture'
import { type Matrix, makeMatrix, placeIn } from '../geometry'
import { LOOK, type Look, type Part } from '../look'
import { DisplayNode } from '../node'
import { players } from '../roster'
import { clock, startTime } from '../time/clock'
import { timers } from '../time/timers'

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
  /** Bone → changes of its pose, which glide from key to key. */
  bones?: Record<string, [ms: number, change: Pose][]>
  /** Slot → its displays, which switch at each key. */
  slots?: Record<string, [ms: number, display: number][]>
}

/** Contents of a .sk file. */
export interface SkeletonData {
  regions: Record<string, [x: number, y: number, width: number, height: number]>
  /** Parents come before their children. */
  bones: ({ name: string; parent?: string } & Pose)[]
  /** The lowest first; `show` is the display at rest. */
  slots: { name: string; bone: string; show?: number }[]
  /** A later skin names only what differs from the first. */
  skins: { name: string; slots: Record<string, SlotDisplay[]> }[]
  animations: Animation[]
}

/** A display with its picture, and where the picture's centre lies on the bone. */
interface Cut {
  texture: Texture
  x: number
  y: number
  rotation: number
}

/** An animation whose keys are found by the number of the bone or slot; those that it leaves alone have no keys. */
interface Clip {
  name: string
  ms: number
  bones: ((readonly [ms: number, change: Required<Pose>])[] | undefined)[]
  slots: ((readonly [ms: number, display: number])[] | undefined)[]
}

const REST: Required<Pose> = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 }

/** A parsed figure, from which any number of skeletons is built. Bones and slots are known by number. */
export class SkeletonTemplate {
  readonly bones: readonly (Required<Pose> & { parent: number })[] // -1: the figure itself
  readonly slots: readonly { name: string; bone: number; show: number }[]
  /** By skin, slot and number of the display. */
  readonly skins: readonly (readonly Cut[])[][]
  readonly clips: readonly Clip[]
  destroyed = false

  constructor({ regions, bones, slots, skins, animations }: SkeletonData, picture: Texture) {
    const textures = new Map(Object.entries(regions).map(([name, cut]) => [name, new Texture(picture.bitmap, ...cut)]))
    const numberOf = (bone?: string) => bones.findIndex(({ name }) => name === bone)
    this.bones = bones.map(({ parent, name: _, ...pose }) => ({ ...REST, ...pose, parent: numberOf(parent) }))
    this.slots = slots.map(({ name, bone, show = 0 }) => ({ name, bone: numberOf(bone), show }))
    this.skins = skins.map(skin =>
      slots.map(({ name }) =>
        (skin.slots[name] ?? skins[0].slots[name] ?? []).map(({ region, x = 0, y = 0, rotation = 0 }) => {
          const texture = textures.get(region)
          if (!texture) throw new Error(`the picture has no region "${region}"`)
          return { texture, x, y, rotation }
        }),
      ),
    )
    this.clips = animations.map(({ name, ms, bones: poses = {}, slots: displays = {} }) => ({
      name,
      ms,
      bones: bones.map(bone => poses[bone.name]?.map(([at, change]) => [at, { ...REST, ...change }] as const)),
      slots: slots.map(slot => displays[slot.name]),
    }))
  }

  build() {
    return new Skeleton(this)
  }

  /** Frees the figure, not its files. Skeletons still shown draw nothing. */
  destroy() {
    this.destroyed = true
    for (const { texture } of this.skins.flat(2)) texture.destroy()
  }
}

/** Loads both files of a figure, or takes them from the loader. `done` is called once, and never inside the call. */
export function loadSkeleton(url: string, done: (template: SkeletonTemplate | null) => void) {
  const pictureUrl = url.replace(/\.sk(?=$|\?)/, '.png')
  loader.load(
    [
      { url, type: 'buffer' },
      { url: pictureUrl, type: 'image' },
    ],
    { done: () => done(parse(url, loader.get(url), loader.get(pictureUrl))) },
  )
}

function parse(url: string, file: ArrayBuffer | undefined, picture: Texture | undefined) {
  if (!file || !picture) return null
  try {
    return new SkeletonTemplate(JSON.parse(new TextDecoder().decode(file)), picture)
  } catch (error) {
    console.warn(`${url} is broken`, error)
    return null
  }
}

interface PlayOptions {
  /** false: if this animation is running already, it runs on. */
  restart?: boolean
  from?: number
  to?: number
  /** Puts the displays of the skin back. */
  resetSlots?: boolean
}

/** Plays a figure. Event `stopped` when a run that does not loop has ended; the last pose stays. */
export class Skeleton extends DisplayNode {
  /** Speed; 1 is that of the file. */
  rate = 1
  readonly #template: SkeletonTemplate
  #skin = 0
  /** The display of each slot, -1 for none. */
  #displays: number[]
  #animation: Clip | undefined
  #loop = false
  #range = { from: 0, to: 0 }
  #position = 0
  #running = false
  #paused = false
  #time = 0
  readonly #bones: Matrix[]
  /** A record for each slot, and those of the slots that show something. They are used again in every frame. */
  readonly #pieces: Piece[]
  readonly #parts: Piece[] = []

  constructor(template: SkeletonTemplate) {
    super()
    this.#template = template
    this.#displays = displaysAtRest(template)
    this.#bones = template.bones.map(makeMatrix)
    this.#pieces = template.slots.map(() => ({ texture: undefined as unknown as Texture, matrix: makeMatrix() }))
  }

  get animationCount() {
    return this.#template.clips.length
  }
  nameOf(animation: number) {
    return this.#template.clips[animation]?.name ?? ''
  }

  /** Length in ms of the current animation at rate 1. */
  get duration() {
    return this.#animation?.ms ?? 0
  }

  /** Replaces what was playing. */
  play(nameOrIndex: string | number, loop = false, options: PlayOptions = {}) {
    const { clips } = this.#template
    const animation =
      typeof nameOrIndex === 'number' ? clips[nameOrIndex] : clips.find(clip => clip.name === nameOrIndex)
    timers.clear(this, this.#reportStop)
    if (!animation) {
      console.warn(`a skeleton has no animation "${nameOrIndex}"`)
      // whatever waits for the end must not wait for ever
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
    return this.#template.slots.map(({ name }, i) => ({
      name,
      displays: this.#look[i].length,
      display: this.#displays[i],
    }))
  }

  /** The chosen display stays through animations that have no keys for the slot; -1 shows nothing. */
  showSlot(name: string, display: number) {
    const index = this.#template.slots.findIndex(slot => slot.name === name)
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
    this.#animation?.slots.forEach((keys, i) => {
      const key = keys?.findLast(([ms]) => ms <= this.#position + 0.001)
      if (key) this.#displays[i] = key[1]
    })
    this._touch(LOOK)
  }

  /** The displays of each slot in the skin shown. */
  get #look() {
    const { skins } = this.#template
    return skins[this.#skin] ?? skins[0]
  }

  override _look(): Look | undefined {
    const { bones, slots } = this.#template
    for (let i = 0; i < bones.length; i++) {
      const { parent, x, y, rotation, scaleX, scaleY } = bones[i]
      const change = changeAt(this.#animation?.bones[i], this.#position)
      placeIn(
        this.#bones[i],
        this.#bones[parent] ?? STANDING,
        x + change.x,
        y + change.y,
        rotation + change.rotation,
        scaleX * change.scaleX,
        scaleY * change.scaleY,
      )
    }
    const look = this.#look
    this.#parts.length = 0
    for (let i = 0; i < slots.length; i++) {
      const display = look[i][this.#displays[i]]
      if (!display) continue
      const piece = this.#pieces[i]
      piece.texture = display.texture
      placeIn(piece.matrix, this.#bones[slots[i].bone] ?? STANDING, display.x, display.y, display.rotation)
      this.#parts.push(piece)
    }
    return { parts: this.#parts }
  }
}

interface Piece extends Part {
  texture: Texture
  matrix: Matrix
}

const displaysAtRest = ({ slots }: SkeletonTemplate) => slots.map(({ show }) => show)

const STANDING = makeMatrix()

const change = { ...REST }

/** The change of a bone's pose at a moment; the record is used again by the next call. */
function changeAt(keys: Clip['bones'][number], ms: number): Readonly<Required<Pose>> {
  if (!keys?.length) return REST
  let next = 0
  while (next < keys.length && keys[next][0] <= ms) next++
  const [start, from] = keys[Math.max(next - 1, 0)]
  const [end, to] = keys[Math.min(next, keys.length - 1)]
  if (end <= start) return from
  const share = (ms - start) / (end - start)
  change.x = from.x + (to.x - from.x) * share
  change.y = from.y + (to.y - from.y) * share
  change.rotation = from.rotation + (to.rotation - from.rotation) * share
  change.scaleX = from.scaleX + (to.scaleX - from.scaleX) * share
  change.scaleY = from.scaleY + (to.scaleY - from.scaleY) * share
  return change
}
