import type { FightRecord, SkillEntry, StateEntry } from '../../src/fight/record'
import type { Random } from '../random'
import { distance, neighbours, same } from './board'
import { type Entrant, Fighter } from './Fighter'
import { ATTRIBUTE, type Skill } from './skills'

export interface Side {
  uid: number
  heroes: readonly Entrant[]
}

export interface Battle {
  record: FightRecord
  winner: number
  /** Frames until the last blow has landed. */
  frames: number
  fighters: readonly Fighter[]
}

/** Everybody stands and can be seen before the first step. */
const OPENING = 60
const LONGEST = 45 * 60
const RANGED = 2
/** Frames that a projectile needs for one step of the board. */
const FLIGHT = 5
const SHIELD_FRAMES = 4 * 60
const PULSE = 60
const PULSE_SHARE = 0.2

const ATTACK = 1
const CAST = 5
const CAST_WITHOUT_DAMAGE = 2
const SHIELD_STARTS = 6
const SHIELD_ENDS = 7
const PULSES = 8
const CHARGED_BY_HITS = 17

/** Works out one fight phase: the heroes walk to the nearest enemy, strike, cast and fall. */
export function simulate(up: Side, down: Side, fuid: number, random: Random): Battle {
  const entries: StateEntry[] = []
  /** What happens later, by frame. */
  const due = new Map<number, (() => void)[]>()
  let frame = 0

  const fighters = [up, down].flatMap(({ uid, heroes }, side) =>
    heroes.map((hero, index) => new Fighter(side * 10 + index + 1, uid, hero)),
  )
  const living = () => fighters.filter(fighter => fighter.alive)
  const at = (when: number, action: () => void) => {
    const actions = due.get(when)
    if (actions) actions.push(action)
    else due.set(when, [action])
  }

  for (const fighter of fighters) {
    const { id: f, uid: u, cell, maxHp: hp, attributes: attri, entrant } = fighter
    entries.push({ s: 'standby', f, u, h: entrant.heroId, hp, sf: 0, sx: cell.x, sy: cell.y })
    entries.push({ s: 'attri', f, sf: 0, attri })
    if (fighter.skill.charge === 'time') {
      entries.push({ s: 'action_cd', f, sf: 0, id: fighter.skill.id, skillcd: fighter.readyAt })
    }
  }

  /** A blow or, below 0, a cure; gives what hit points lost of it. */
  function land(by: Fighter, target: Fighter, amount: number): { value: number; lost: number } {
    if (!target.alive) return { value: 0, lost: 0 }
    if (amount < 0) {
      const cured = Math.min(-amount, target.maxHp - target.hp)
      target.hp += cured
      return { value: -cured, lost: -cured }
    }
    const lost = Math.min(target.hp, Math.max(0, amount - target.shield))
    const kept = Math.min(target.shield, amount)
    target.shield -= kept
    target.hp -= lost
    by.hurt += lost + kept
    if (!target.alive) entries.push({ s: 'dead', f: target.id, sf: frame })
    else countHit(target)
    return { value: lost + kept, lost }
  }

  function countHit(target: Fighter) {
    const { charge, id, needed } = target.skill
    if (charge !== 'hits') return
    target.charged++
    if (target.charged > needed) return
    entries.push({ s: 'skill', t: CHARGED_BY_HITS, f: target.id, id, sf: frame, sc: target.charged, ec: needed })
  }

  /** What reaches the target of a blow: armour, luck and a little chance. */
  function blow(by: Fighter, target: Fighter, skill: Skill, critical: boolean): number {
    const armour = target.attributes[skill.magical ? ATTRIBUTE.resistance : ATTRIBUTE.armour]
    const luck = (critical ? by.attributes[ATTRIBUTE.criticalDamage] : 1) * (0.95 + random() * 0.1)
    return Math.max(1, Math.round((by.power(skill) * luck * 100) / (100 + Math.max(0, armour))))
  }

  function strike(by: Fighter, skill: Skill, targets: Fighter[]) {
    const common = skill.id === by.attack.id
    const cures = skill.aim.on !== 'enemies'
    const speed = common ? by.attributes[ATTRIBUTE.attackSpeed] : 1
    const before = Math.round(skill.before / speed)
    const end = frame + Math.round((skill.before + skill.after) / speed)
    const flies = !cures && by.attributes[ATTRIBUTE.range] >= RANGED
    const hit = frame + before + (flies ? Math.round(distance(by.cell, targets[0].cell) * FLIGHT) : 0)
    const critical = !cures && random() < by.attributes[ATTRIBUTE.critical]
    const dodged = common && random() < targets[0].attributes[ATTRIBUTE.dodge]

    by.busy = end
    entries.push({ s: 'action', f: by.id, sf: frame, ef: end, id: skill.id })
    const entry: SkillEntry & { vs: number[]; hs: number[] } = {
      s: 'skill',
      t: common ? ATTACK : cures && skill.aim.shield ? CAST_WITHOUT_DAMAGE : CAST,
      f: by.id,
      bf: by.id,
      id: skill.id,
      sf: frame,
      ef: end,
      hf: hit,
      es: targets.map(({ id }) => id),
      vs: [],
      hs: [],
      b: critical ? 1 : 0,
      m: dodged ? 1 : 0,
      ht: skill.magical ? 2 : 1,
      c: 1,
    }
    entries.push(entry)
    at(hit, () => {
      for (const target of targets) {
        const amount = dodged ? 0 : cures ? -Math.round(by.power(skill)) : blow(by, target, skill, critical)
        const { value, lost } = land(by, target, amount)
        entry.vs.push(value)
        entry.hs.push(lost)
        if (skill.aim.shield && target.alive) giveShield(by, target, skill)
        if (skill.aim.lasting && target.alive) burn(by, target, skill, skill.aim.lasting)
      }
    })
    if (common) by.charged += by.skill.charge === 'attacks' ? 1 : 0
    else restart(by)
  }

  function restart(by: Fighter) {
    by.charged = 0
    if (by.skill.charge !== 'time') return
    by.readyAt = frame + by.skill.needed
    entries.push({ s: 'action_cd', f: by.id, sf: frame, id: by.skill.id, skillcd: by.readyAt })
  }

  function giveShield(by: Fighter, target: Fighter, { id }: Skill) {
    target.shield = Math.round(by.power(by.skill))
    const given = { s: 'skill', f: target.id, bf: by.id, id } as const
    const end = frame + SHIELD_FRAMES
    entries.push({ ...given, t: SHIELD_STARTS, sf: frame, ef: end, shp: target.shield })
    at(end, () => {
      if (!target.alive) return
      target.shield = 0
      entries.push({ ...given, t: SHIELD_ENDS, sf: end })
    })
  }

  function burn(by: Fighter, target: Fighter, skill: Skill, seconds: number) {
    for (let pulse = 1; pulse <= seconds; pulse++) {
      at(frame + pulse * PULSE, () => {
        if (!target.alive) return
        const { value, lost } = land(by, target, Math.max(1, Math.round(by.power(skill) * PULSE_SHARE)))
        const hurt = { f: target.id, bf: by.id, id: skill.id, vs: value, hs: lost, ht: 2 }
        entries.push({ s: 'skill', t: PULSES, sf: frame, ...hurt })
      })
    }
  }

  function act(fighter: Fighter) {
    const enemies = living().filter(({ uid }) => uid !== fighter.uid)
    if (!enemies.length) return
    const near = nearest(fighter, enemies)
    const inReach = distance(fighter.cell, near.cell) <= fighter.attributes[ATTRIBUTE.range]
    if (fighter.isReady(frame)) {
      const targets = aimAt(fighter, near, enemies)
      if (targets.length && (inReach || fighter.skill.aim.on !== 'enemies'))
        return strike(fighter, fighter.skill, targets)
    }
    if (inReach) strike(fighter, fighter.attack, [near])
    else walk(fighter, near)
  }

  function aimAt(by: Fighter, near: Fighter, enemies: Fighter[]): Fighter[] {
    const { on, count, around } = by.skill.aim
    if (on === 'self') return by.hp < by.maxHp ? [by] : []
    if (on === 'enemies') {
      const reached = enemies.filter(enemy => distance(enemy.cell, near.cell) <= around)
      return [near, ...reached.filter(enemy => enemy !== near)].slice(0, count)
    }
    return living()
      .filter(({ uid, hp, maxHp, cell }) => uid === by.uid && hp < maxHp && distance(cell, by.cell) <= around)
      .sort((a, b) => a.hp / a.maxHp - b.hp / b.maxHp)
      .slice(0, count)
  }

  function walk(fighter: Fighter, to: Fighter) {
    const free = neighbours(fighter.cell).filter(cell => !living().some(other => same(other.cell, cell)))
    const [next] = free.sort((a, b) => distance(a, to.cell) - distance(b, to.cell))
    const steps = Math.round((60 * 45) / fighter.attributes[ATTRIBUTE.speed])
    fighter.busy = frame + steps
    if (!next || distance(next, to.cell) >= distance(fighter.cell, to.cell)) return
    fighter.cell = next
    entries.push({ s: 'move', f: fighter.id, sf: frame, ef: frame + steps, ex: next.x, ey: next.y })
  }

  const standing = (uid: number) => living().some(fighter => fighter.uid === uid)
  for (frame = OPENING; frame < LONGEST && standing(up.uid) && standing(down.uid); frame++) {
    for (const action of due.get(frame) ?? []) action()
    for (const fighter of fighters) if (fighter.alive && frame >= fighter.busy) act(fighter)
  }
  // Blows on their way when the last hero falls still belong to the record, and land on nobody.
  const rest = [...due.keys()].filter(when => when >= frame).sort((a, b) => a - b)
  for (frame of rest) for (const action of due.get(frame) ?? []) action()

  const strength = (uid: number) =>
    living().reduce((sum, { hp, maxHp, uid: own }) => sum + (own === uid ? hp / maxHp : 0), 0)
  const winner = strength(up.uid) > strength(down.uid) ? up.uid : down.uid
  const frames = frame
  return {
    winner,
    frames,
    fighters,
    record: toRecord(entries, fighters, { up: up.uid, down: down.uid, wid: winner, fuid }),
  }
}

const nearest = (from: Fighter, others: Fighter[]) =>
  others.reduce((best, other) => (distance(from.cell, other.cell) < distance(from.cell, best.cell) ? other : best))

function toRecord(
  entries: StateEntry[],
  fighters: readonly Fighter[],
  head: { up: number; down: number; wid: number; fuid: number },
): FightRecord {
  const frames = new Map<number, StateEntry[]>()
  for (const entry of entries) frames.set(entry.sf, [...(frames.get(entry.sf) ?? []), entry])
  const damageOf = (player: number) =>
    Object.fromEntries(
      fighters.filter(({ uid }) => uid === player).map(({ entrant, hurt }) => [`h${entrant.heroId}`, { hurt }]),
    )
  const record = { [`p${head.up}`]: damageOf(head.up), [`p${head.down}`]: damageOf(head.down) }
  const totalFrame = [...frames].sort(([a], [b]) => a - b).map(([, s]) => ({ s }))
  return { ...head, record, totalFrame }
}
