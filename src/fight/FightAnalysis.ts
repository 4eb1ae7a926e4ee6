import { Data } from '../data/Data'
import { int } from '../data/ids'
import { valuesOf } from '../data/keyed'
import { game } from '../framework/game'
import type { FightAction, HurtAction, SkillAction } from './actions'
import { transformPosition } from './hexBoard'
import type { AttributeEntry, FightRecord, SkillEntry, StandbyEntry, StateEntry, UnitId } from './record'
import { isCommon, type Owner, skillAction } from './skillActions'

/** The attributes of the units at a moment. */
type Snapshot = Map<UnitId, Record<number, number>>

/** Turns a cell of the record to the side of the player who watches. */
const place = (x: number, y: number) => (Data.room.reverseTransform ? transformPosition(x, y) : { x, y })

const ownerOf = ({ u, h }: StandbyEntry): Owner => ({ uid: u, hid: int(h) - (int(h) % 10) + 1 })

/** The action by which a skill's damage lands, in a frame of its own. */
const hurtAction = (skill: SkillAction, bloodFrame: number): HurtAction => {
  const { only_id, skillID, isFly, common, hurt_type, attackTarget } = skill
  const landing = { action: 'hurt', isHurt: true, startFrame: bloodFrame, bloodFrame } as const
  return { ...landing, only_id, skillID, isFly, common, hurt_type, attackTarget }
}

/** Orders a frame: units that take their place come first, the last of them foremost; deaths come last. */
function inOrder(actions: FightAction[]): FightAction[] {
  const of = (name: string) => actions.filter(({ action }) => action === name)
  const others = actions.filter(({ action }) => action !== 'stand' && action !== 'dead')
  return [...of('stand').reverse(), ...others, ...of('dead')]
}

/** A fight record, ready to be played frame by frame. */
export class FightAnalysis {
  /** What happens in each frame; frames without actions are missing. The last frame ends the replay. */
  readonly frameDataArr: FightAction[][] = []
  /** Attributes of all units, in frames that change some; present, if empty, wherever an entry starts. */
  readonly frameAttrDataArr: Snapshot[] = []
  /** The owner of each unit. */
  readonly onlyToOwn = new Map<UnitId, Owner>()

  /** Health that blows leave. One may land too early, before a healing, so nobody dies before the record says so. */
  readonly #least: number

  /** At `speed` 2, two frames of the record are played as one. */
  constructor(
    readonly record: FightRecord,
    readonly speed = 1,
  ) {
    const entries = (record.totalFrame ?? []).flatMap(({ s }) => s ?? [])
    this.#least = entries.some(({ s }) => s === 'dead') ? 1 : 0
    for (const entry of entries) this.#read(entry)
    this.frameDataArr.forEach((actions, frame) => {
      this.frameDataArr[frame] = inOrder(actions)
    })
    // the record only tells the units that have changed
    let known: Snapshot = new Map()
    this.frameAttrDataArr.forEach((changed, frame) => {
      if (!changed.size) return
      known = new Map([...known, ...changed])
      this.frameAttrDataArr[frame] = known
    })
    Data.temporary.maxHurt = this.maxHurt
  }

  dataByFrame(frame: number): FightAction[] | undefined {
    return this.frameDataArr[frame]
  }

  /** The attributes in a frame or, if it isn't recorded, in the next one that is. Where that names none, the latest hold. */
  attrByFrame(frame: number): Snapshot {
    let latest: Snapshot | undefined
    for (const [at, snapshot] of this.frameAttrDataArr.entries()) {
      if (!snapshot) continue
      if (at >= frame && latest && !snapshot.size) return latest
      if (at >= frame && snapshot.size) return snapshot
      if (snapshot.size) latest = snapshot
    }
    return latest ?? new Map()
  }

  /** The damage that each hero dealt, by player. */
  get hurtData() {
    return this.record.record
  }

  /** The most damage dealt by one of this player's heroes. */
  get maxHurt(): number {
    const heroes = this.hurtData?.[`p${Data.user.uid}`] ?? {}
    return Math.max(0, ...valuesOf(heroes).map(({ hurt }) => hurt))
  }

  #read(entry: StateEntry) {
    const frame = Math.floor(entry.sf / this.speed)
    if (frame >= 0) {
      this.frameDataArr[frame] ??= []
      this.frameAttrDataArr[frame] ??= new Map()
    }
    if (entry.s === 'attri') this.frameAttrDataArr[frame]?.set(entry.f, entry.attri)
    else if (entry.s === 'skill') this.#readSkill(entry, frame)
    else this.#add(frame, this.#convert(entry))
  }

  #readSkill(entry: SkillEntry, frame: number) {
    const skill = skillAction(entry, place, this.onlyToOwn.get(entry.f))
    this.#add(frame, skill)
    if (entry.hf) this.#add(Math.floor(entry.hf / this.speed), hurtAction(skill, entry.hf))
  }

  #add(frame: number, action?: FightAction) {
    if (!action || !(frame >= 0)) return
    this.frameDataArr[frame] ??= []
    this.frameDataArr[frame].push(action)
  }

  /** An entry of an unknown kind gives no action. */
  #convert(entry: Exclude<StateEntry, SkillEntry | AttributeEntry>): FightAction | undefined {
    const { sf: startFrame } = entry
    switch (entry.s) {
      case 'standby': {
        const owner = ownerOf(entry)
        this.onlyToOwn.set(entry.f, owner)
        const lv = int(entry.h) % 10
        const cell = place(entry.sx, entry.sy)
        const hero = { ...owner, origin_hid: entry.h, lv, maxHp: entry.hp, least: this.#least }
        return { action: 'stand', only_id: entry.f, startFrame, ...hero, ...cell }
      }
      case 'move': {
        const { x: ex, y: ey } = place(entry.ex, entry.ey)
        return { action: 'move', only_id: entry.f, startFrame, endFrame: Math.floor(entry.ef), ex, ey }
      }
      case 'action': {
        const atkTime = ((entry.ef - startFrame) / Data.room.roomFPS) * 1000
        const { id, v: aSpeed = 1 } = entry
        return { action: 'action', only_id: entry.f, startFrame, skillID: id, common: isCommon(id), aSpeed, atkTime }
      }
      case 'action_cd':
      case 'action_jcd': {
        const nextSkillTime = (entry.skillcd - startFrame) / game.fps
        return { action: entry.s, only_id: entry.f, startFrame, skillID: entry.id, nextSkillTime }
      }
      case 'dead':
        return { action: 'dead', only_id: entry.f, startFrame }
      case 'cengshu': {
        const { heroid, buffid, cengshu } = entry
        return { action: 'overlying', only_id: heroid, startFrame, buffid, overlying: cengshu }
      }
    }
  }
}
