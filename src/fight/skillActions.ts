import type { BoardCell } from '../data/battle'
import { Data } from '../data/Data'
import { type Id, sameId } from '../data/ids'
import { equipmentList } from '../data/proxy/equipment'
import type { SkillAction, Target } from './actions'
import { SKILL_KINDS, type SkillEntry } from './record'

/** The player that a unit belongs to, and its hero. */
export interface Owner {
  uid: Id
  hid: number
}

/** Buffs that look different on every unit but their caster. */
const BUFF_ON_OTHERS = { skills: [50202, 50203, 50204, 50205, 50206], kind: 3, look: 'HDXZ_DEBUFF' }

/** Items that give a projectile to common attacks without one, and the item whose projectile it is. */
const SHOOTING = { equipment: [70021, 90021], projectile: 70021 }

export const isCommon = (skill: Id) => String(skill).endsWith('1')

/** The effect that is shown for a skill. */
function lookOf({ t, id, f, bf }: SkillEntry, owner?: Owner): Id {
  if (BUFF_ON_OTHERS.skills.includes(Number(id))) {
    return t === BUFF_ON_OTHERS.kind && f !== bf ? BUFF_ON_OTHERS.look : id
  }
  if (!owner || !isCommon(id) || Data.heroUtils.isFlySkill(id)) return id
  const worn = equipmentList(owner.hid, owner.uid)
  if (!worn.some(equip => SHOOTING.equipment.some(other => sameId(equip, other)))) return id
  return String(Data.excal_equip[SHOOTING.projectile]?.equipBuff ?? '').split('|')[0] || id
}

const at = (amounts: SkillEntry['vs'], index: number) => (Array.isArray(amounts) && amounts[index]) || 0

function targetsOf(entry: SkillEntry): Target[] {
  const { es = [], vs, hs } = entry
  return es.map((target, index) => {
    const hurt = at(vs, index)
    const truthBlood = at(hs, index)
    return {
      target,
      hurt,
      truthBlood,
      shieldBlood: hurt - truthBlood,
      hurt_type: entry.ht,
      common: isCommon(entry.id),
      isCrit: !!entry.b,
      isMiss: !!entry.m,
      origin: hurt || truthBlood ? entry.id : '',
      origin_hid: entry.bf,
      origin_oid: entry.f,
      startFrame: entry.sf ?? -1,
    }
  })
}

/** The damage of an entry that concerns one unit alone; healing does not touch the shield. */
function ownDamage({ vs, hs }: SkillEntry) {
  const hurt = typeof vs === 'number' ? vs : 0
  const truthBlood = typeof hs === 'number' ? hs : 0
  return { hurt, truthBlood, shieldBlood: hurt >= 0 && truthBlood >= 0 ? Math.abs(hurt - truthBlood) : 0 }
}

/** Prepares a skill entry; `place` turns a cell to the side of the player who watches. */
export function skillAction(entry: SkillEntry, place: (x: number, y: number) => BoardCell, owner?: Owner): SkillAction {
  const { id, sf = -1, ef = -1, hf, ex = -1, ey = -1 } = entry
  const action = SKILL_KINDS[entry.t as keyof typeof SKILL_KINDS]
  const only = <T>(kind: typeof action, value: T) => (action === kind ? value : undefined)
  return {
    action,
    only_id: entry.f,
    startFrame: Math.max(sf, -1),
    endFrame: Math.max(ef, -1),
    bloodFrame: hf,
    skillID: lookOf(entry, owner),
    skillInfo: Data.heroUtils.heroSkill[id],
    aSpeed: entry.v ?? 1,
    common: isCommon(id),
    isFly: Data.heroUtils.isFlySkill(id),
    ...ownDamage(entry),
    hurt_type: entry.ht,
    origin_hid: entry.bf,
    attack_count: entry.c,
    preRatio: hf !== undefined && ef > sf ? (hf - sf) / (ef - sf) : undefined,
    attackTarget: targetsOf(entry),
    transfer: ex >= 0 && ey >= 0 ? place(ex, ey) : undefined,
    bloodShield: action === 'keep_start',
    shp: only('keep_start', entry.shp ?? 0),
    re_alive_hp: only('re_alive', entry.hp),
    rebound_hp: only('rebound', entry.hp),
    sc: entry.sc,
    ec: entry.ec,
  }
}
