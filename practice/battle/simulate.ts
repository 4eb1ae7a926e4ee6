import type { FightRecord, SkillEntry, StateEntry } from '../../src/fight/record'
import { bulletEffectData } from '../../src/rules/skillEffects/hits'
import type { Random } from '../random'
import { Arena, Damage, SECOND } from './Arena'
import { distance, flightTime, neighbours, same } from './board'
import { type Blow, Effect } from './Effect'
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
const OPENING = SECOND
const LONGEST = 45 * SECOND
const BURN_SHARE = 0.2
/** Attacks in a second, and speed, of somebody who is slowed as far as can be. */
const SLOWEST = { attacks: 0.2, speed: 10 }

const ATTACK = 1
const CAST = 5
const CAST_WITHOUT_DAMAGE = 2
const CHARGED_BY_HITS = 17

/** Works out one fight phase: the heroes walk to the nearest enemy, strike, cast and fall. */
export function simulate(up: Side, down: Side, fuid: number, random: Random): Battle {
  const fighters = [up, down].flatMap(({ uid, heroes }, side) =>
    heroes.map((hero, index) => new Fighter(side * 10 + index + 1, uid, hero)),
  )
  const arena = new Arena(fighters, random)
  const { entries } = arena

  for (const fighter of fighters) {
    const { id: f, uid: u, cell, maxHp: hp, entrant, skill, readyAt } = fighter
    entries.push({ s: 'standby', f, u, h: entrant.heroId, hp, sf: 0, sx: cell.x, sy: cell.y })
    arena.tellAttributes(fighter)
    if (skill.charge === 'time') entries.push({ s: 'action_cd', f, sf: 0, id: skill.id, skillcd: readyAt })
  }

  function countHit(target: Fighter) {
    const { charge, id, needed } = target.skill
    if (charge !== 'hits' || !target.alive || ++target.charged > needed) return
    entries.push({ s: 'skill', t: CHARGED_BY_HITS, f: target.id, id, sf: arena.frame, sc: target.charged, ec: needed })
  }

  /** What reaches the target of a blow: luck, a little chance, and armour. */
  function blow(by: Fighter, target: Fighter, skill: Skill, critical: boolean): number {
    const luck = (critical ? by.attributes[ATTRIBUTE.criticalDamage] : 1) * (0.95 + random() * 0.1)
    return arena.soften(by, target, by.power(skill) * luck, skill.magical ? Damage.magical : Damage.physical)
  }

  function strike(by: Fighter, skill: Skill, targets: Fighter[]) {
    const { frame } = arena
    const common = skill.id === by.attack.id
    const cures = skill.aim.on !== 'enemies'
    const speed = common ? Math.max(by.attributes[ATTRIBUTE.attackSpeed], SLOWEST.attacks) : 1
    const end = frame + Math.round((skill.before + skill.after) / speed)
    const release = frame + Math.round(skill.before / speed)
    const flies = bulletEffectData.has(skill.id)
    const critical = !cures && random() < by.attributes[ATTRIBUTE.critical]
    const dodged = common && random() < targets[0].attributes[ATTRIBUTE.dodge]

    by.busy = end
    entries.push({ s: 'action', f: by.id, sf: frame, ef: end, id: skill.id })
    const entry: SkillEntry & { es: number[]; vs: number[]; hs: number[] } = {
      s: 'skill',
      t: common ? ATTACK : cures && skill.aim.shield ? CAST_WITHOUT_DAMAGE : CAST,
      f: by.id,
      bf: by.id,
      id: skill.id,
      sf: frame,
      ef: end,
      hf: release,
      es: [],
      vs: [],
      hs: [],
      b: critical ? 1 : 0,
      m: dodged ? 1 : 0,
      ht: skill.magical ? Damage.magical : Damage.physical,
      c: 1,
    }
    entries.push(entry)

    const hit = (target: Fighter) => {
      const isWarded = !common && !cures && target.ward?.isCharged
      const { value, lost } = cures
        ? arena.cure(target, Math.round(by.power(skill)))
        : arena.hurt(by, target, dodged || isWarded ? 0 : blow(by, target, skill, critical))
      entry.es.push(target.id)
      entry.vs.push(value)
      entry.hs.push(lost)
      if (isWarded) target.ward?.wardOff()
      if (skill.aim.shield && target.alive) arena.giveShield(by, target, skill.id, Math.round(by.power(skill)))
      if (skill.aim.lasting && target.alive) burn(by, target, skill, skill.aim.lasting)
      if (skill.aim.stuns && !isWarded) arena.stun(by, target, skill.id, skill.aim.stuns)
      if (dodged) target.tell('dodge')
      else if (value > 0) tellOf({ by, target, value }, common, critical)
    }
    // who falls before has not struck, and nothing of it is to be seen
    arena.at(release, () => {
      if (!by.alive) return
      if (!common) by.tell('cast')
      const flight = flies ? flightTime(by.cell, targets[0].cell) : 0
      arena.at(release + flight, () => targets.forEach(hit))
    })
    if (common) by.charged += by.skill.charge === 'attacks' ? 1 : 0
    else restart(by)
  }

  function tellOf(blow: Blow, common: boolean, critical: boolean) {
    const { by, target } = blow
    countHit(target)
    by.tell(common ? 'attack' : 'skill', blow)
    if (common && critical) by.tell('critical', blow)
    target.tell('struck', blow)
  }

  function restart(by: Fighter) {
    by.charged = 0
    if (by.skill.charge !== 'time') return
    by.readyAt = arena.frame + by.skill.needed
    entries.push({ s: 'action_cd', f: by.id, sf: arena.frame, id: by.skill.id, skillcd: by.readyAt })
  }

  function burn(by: Fighter, target: Fighter, skill: Skill, seconds: number) {
    const amount = Math.max(1, Math.round(by.power(skill) * BURN_SHARE))
    for (let pulse = 1; pulse <= seconds; pulse++) {
      arena.at(arena.frame + pulse * SECOND, () => arena.pulse(by, target, skill.id, amount))
    }
  }

  function act(fighter: Fighter) {
    const enemies = arena.enemiesOf(fighter)
    if (!enemies.length) return
    const near = nearest(fighter, enemies)
    const inReach = distance(fighter.cell, near.cell) <= fighter.attributes[ATTRIBUTE.range]
    if (fighter.isReady(arena.frame)) {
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
    return arena
      .friendsOf(by)
      .filter(({ hp, maxHp, cell }) => hp < maxHp && distance(cell, by.cell) <= around)
      .sort((a, b) => a.hp / a.maxHp - b.hp / b.maxHp)
      .slice(0, count)
  }

  function walk(fighter: Fighter, to: Fighter) {
    const { frame, living } = arena
    const free = neighbours(fighter.cell).filter(cell => !living.some(other => same(other.cell, cell)))
    const [next] = free.sort((a, b) => distance(a, to.cell) - distance(b, to.cell))
    const steps = Math.round((SECOND * 45) / Math.max(fighter.attributes[ATTRIBUTE.speed], SLOWEST.speed))
    fighter.busy = frame + steps
    if (!next || distance(next, to.cell) >= distance(fighter.cell, to.cell)) return
    fighter.cell = next
    entries.push({ s: 'move', f: fighter.id, sf: frame, ef: frame + steps, ex: next.x, ey: next.y })
  }

  for (const fighter of fighters) {
    fighter.effects = (fighter.entrant.effects ?? []).map(id => new Effect(id, fighter, arena))
  }
  // what is still on its way when the last hero falls lands on nobody
  for (arena.frame = OPENING; arena.frame < LONGEST && arena.isOpen; arena.frame++) {
    if (arena.frame === OPENING) for (const fighter of fighters) fighter.tell('start')
    arena.catchUp()
    for (const fighter of fighters) if (fighter.alive && arena.frame >= fighter.busy) act(fighter)
  }

  const strength = (uid: number) =>
    arena.living.reduce((sum, { hp, maxHp, uid: own }) => sum + (own === uid ? hp / maxHp : 0), 0)
  const winner = strength(up.uid) > strength(down.uid) ? up.uid : down.uid
  return {
    winner,
    frames: arena.frame,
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
