import { at } from '../art/svg'

/** Pose of a bone. In a motion, places and angles are added to those at rest, and scales are multiplied. */
export interface Pose {
  x?: number
  y?: number
  rotation?: number
  scaleX?: number
  scaleY?: number
}
export interface Bone extends Pose {
  name: string
  parent?: string
}
interface Slot {
  name: string
  bone: string
  /** Pictures that the slot can show, drawn around the bone. */
  pictures: string[]
  /** Index of the picture that shows at rest; -1 shows none. */
  show?: number
}
export interface Motion {
  name: string
  ms: number
  bones: Record<string, [ms: number, Pose][]>
  slots?: Record<string, [ms: number, picture: number][]>
}
export interface Model {
  /** Every bone comes after its parent. */
  bones: Bone[]
  /** Slots from the lowest to the topmost. */
  slots: Slot[]
  /** Further skins name only the slots in which they differ. */
  skins?: { name: string; pictures: Record<string, string[]> }[]
  motions: Motion[]
}

/** Converts places and angles that are counted from the root: each is now counted from the bone's parent. */
export function hang(bones: (Bone & { x: number; y: number })[]): Bone[] {
  return bones.map(bone => {
    const parent = bones.find(other => other.name === bone.parent)
    if (!parent) return bone
    const angle = ((parent.rotation ?? 0) * Math.PI) / 180
    const [x, y] = [bone.x - parent.x, bone.y - parent.y]
    return {
      ...bone,
      x: x * Math.cos(angle) + y * Math.sin(angle),
      y: y * Math.cos(angle) - x * Math.sin(angle),
      rotation: (bone.rotation ?? 0) - (parent.rotation ?? 0),
    }
  })
}

/** The model at rest, as one drawing. */
export function still({ bones, slots }: Model): string {
  const placed = (name: string | undefined, inner: string): string => {
    const bone = bones.find(other => other.name === name)
    if (!bone) return inner
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = bone
    return placed(bone.parent, at(x, y, inner, [scaleX, scaleY], rotation))
  }
  return slots.map(({ bone, pictures, show = 0 }) => (pictures[show] ? placed(bone, pictures[show]) : '')).join('')
}
