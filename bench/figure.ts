/*
 * Draws a jointed figure with plain pixi.js objects, as a yardstick for the engine's own. Its data
 * and picture are fetched once and can serve several figures, each with its own sprites and
 * matrices. For a given time the bones are posed first, and the slots then take their places from
 * the finished bones. Nothing runs by itself: the caller passes the time for each frame.
 */
import { Container, Matrix, Rectangle, Sprite, Texture } from 'pixi.js'
import type { SkeletonData } from '../src/engine'

type Pose = { x?: number; y?: number; rotation?: number; scaleX?: number; scaleY?: number }

const between = (a: number, b: number, share: number) => a + (b - a) * share
const RADIAN = Math.PI / 180

/** A jointed figure written directly on the drawing library, against which the engine's figures are measured. */
export class Figure extends Container {
  readonly #data: SkeletonData
  readonly #bones: Matrix[]
  readonly #slots: Sprite[]
  readonly #displays: ({ texture: Texture; x: number; y: number } | undefined)[][]
  readonly #parents: number[]
  readonly #bearers: number[]
  readonly #piece = new Matrix()

  static async load(path: string) {
    const data: SkeletonData = await (await fetch(`${path}.sk`)).json()
    const image = Object.assign(new Image(), { src: `${path}.png` })
    await image.decode()
    return { data, picture: Texture.from(image) }
  }

  constructor({ data, picture }: { data: SkeletonData; picture: Texture }) {
    super()
    const boneOf = (name?: string) => data.bones.findIndex(bone => bone.name === name)
    this.#data = data
    this.#bones = data.bones.map(() => new Matrix())
    this.#parents = data.bones.map(({ parent }) => boneOf(parent))
    this.#bearers = data.slots.map(({ bone }) => boneOf(bone))
    this.#slots = data.slots.map(() => this.addChild(new Sprite({ anchor: 0.5 })))
    this.#displays = data.slots.map(({ name }) =>
      (data.skins[0].slots[name] ?? []).map(({ region, x = 0, y = 0 }) => {
        const frame = new Rectangle(...data.regions[region])
        return { texture: new Texture({ source: picture.source, frame }), x, y }
      }),
    )
  }

  /** Shows an animation as it looks after `time` ms; it repeats without end. */
  show(index: number, time: number) {
    const { bones, slots, animations } = this.#data
    // The index wraps, so 2 shows the first animation of a file that has only two.
    const animation = animations[index % animations.length]
    const at = time % animation.ms
    // A parent must stand before its children in the data, since a child takes over a matrix that
    // already holds the whole chain above it.
    bones.forEach((bone, i) => {
      const matrix = this.#bones[i]
      place(matrix, bone, animation.bones?.[bone.name], at)
      const parent = this.#bones[this.#parents[i]]
      if (parent) matrix.prepend(parent)
    })
    slots.forEach(({ name, show = 0 }, i) => {
      // The last key at or before this time chooses the picture; an index without one, such as -1,
      // hides the slot.
      const key = animation.slots?.[name]?.findLast(([ms]) => ms <= at)
      const display = this.#displays[i][key ? key[1] : show]
      const sprite = this.#slots[i]
      sprite.visible = !!display
      if (!display) return
      sprite.texture = display.texture
      this.#piece.identity().translate(display.x, display.y).prepend(this.#bones[this.#bearers[i]])
      sprite.setFromMatrix(this.#piece)
    })
  }
}

function place(matrix: Matrix, bone: Pose, keys: readonly (readonly [number, Pose])[] = [], at: number) {
  // With keys at 0 and 200 ms, time 50 gives next = 1 and a share of 0.25. Past the last key next
  // is -1, which makes both ends the last key, so its pose holds.
  const next = keys.findIndex(([ms]) => ms > at)
  const [end, to] = keys.at(next) ?? [0, {}]
  const [start, from] = next > 0 ? keys[next - 1] : [end, to]
  const share = end > start ? (at - start) / (end - start) : 0
  // Keys hold changes to the bone at rest: these are added and scales multiply, hence the defaults
  // 0 and 1.
  const moved = (name: 'x' | 'y' | 'rotation') => (bone[name] ?? 0) + between(from[name] ?? 0, to[name] ?? 0, share)
  const scaled = (name: 'scaleX' | 'scaleY') => (bone[name] ?? 1) * between(from[name] ?? 1, to[name] ?? 1, share)
  matrix.setTransform(
    moved('x'),
    moved('y'),
    0,
    0,
    scaled('scaleX'),
    scaled('scaleY'),
    moved('rotation') * RADIAN,
    0,
    0,
  )
}
