/*
 * Plays a fight between two sides frame by frame and turns it into a record. In each frame the
 * arena first catches up with the callbacks that are due, then every free fighter casts, strikes
 * or walks. A strike writes its entry at once and schedules its release and landing, which fill in
 * the targets later. Blows that did damage then charge skills and inform effects. Fighters, arena
 * and entries are shared by all the inner functions, and all chance comes from the one generator
 * passed in, so the order of draws decides whether a seed repeats a battle.
 */
import type { FightRecord, SkillEntry, StateEntry } from '../../src/fight/record'
import { bulletEffectData } from '../../src/rules/skillEffects/hits'
import type { Random } from '../random'
import { Arena, Damage, type Loss, SECOND } from './Arena'
import type { Aim } from './aims'
import { ATTRIBUTE } from './attributes'
import { distance, flightTime, neighbours, same } from './board'
import { type Blow, Effect } from './Effect'
import { type Entrant, Fighter } from './Fighter'
import type { Skill } from './skills'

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

/** Frames for which everybody stands still before the first step. */
const OPENING = SECOND
/**
 * A fight that lasts this long is stopped and decided by the health that is left.
 */
const LONGEST = 45 * SECOND
const BURN_SHARE = 0.2
const DRAINED_SHARE = 0.5
/** Steps from the user of a skill to enemies "nearby". */
const NEARBY = 3
/** Attacks per second and speed below which nobody can be slowed. */
const SLOWEST = { attacks: 0.2, speed: 10 }

/**
 * Stands for support that does not heal: the friend is still listed, with zeros. It is shared
 * between calls, so it must not be changed.
 */
const NOTHING: Loss = { value: 0, lost: 0 }

const ATTACK = 1
const CAST = 5
const CAST_WITHOUT_DAMAGE = 2
const CHARGED_BY_HITS = 17

/** Works out one fight phase: the heroes walk to the nearest enemy, strike, cast and fall. */
export function simulate(up: Side, down: Side, fuid: number, random: Random): Battle {
  // The first side gets ids from 1 and the second from 11, so the third hero below is 13. More
  // than ten heroes on a side would make ids collide.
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

  // With three hits needed, the first three write counts 1 to 3, and later ones raise the counter
  // without an entry. The counter is raised last in the condition, so the dead and heroes with
  // another kind of charge are left alone.
  function countHit(target: Fighter) {
    const { charge, id, needed } = target.skill
    if (charge !== 'hits' || !target.alive || ++target.charged > needed) return
    entries.push({ s: 'skill', t: CHARGED_BY_HITS, f: target.id, id, sf: arena.frame, sc: target.charged, ec: needed })
  }

  /** Damage that reaches the target of a blow, after a critical hit, a little chance and armour. */
  function blow(by: Fighter, target: Fighter, skill: Skill, critical: boolean): number {
    // A power of 200 gives 190 to 210, or 285 to 315 with critical damage of 1.5, before armour.
    // The gain from a spur is added afterwards and does not vary.
    const luck = (critical ? by.attributes[ATTRIBUTE.criticalDamage] : 1) * (0.95 + random() * 0.1)
    const more = skill.id === by.attack.id && isSpurred(by, 'hurt') ? by.power(by.skill) : 0
    return arena.soften(by, target, by.power(skill) * luck + more, typeOf(skill))
  }

  /** Whether a common attack brings the gain that the hero's skill promises for it. */
  function isSpurred(by: Fighter, gain: Aim['attacks']): boolean {
    const { aim, charge, needed } = by.skill
    // Leaving here first means that a number is drawn only for a hero whose skill promises this
    // very gain.
    if (aim.attacks !== gain) return false
    return charge === 'chance' ? random() < needed / 100 : by.isHeld('spur', arena.frame)
  }

  function strike(by: Fighter, skill: Skill, targets: Fighter[]) {
    const { frame } = arena
    const { aim } = skill
    const common = skill.id === by.attack.id
    const isForFriends = aim.on !== 'enemies'
    // Attack speed shortens common attacks only: 10 frames before and 20 after become 5 and 10 at
    // speed 2. The floor keeps the division from zero and stretches an attack to five times its
    // length at most.
    const speed = common ? Math.max(by.attributes[ATTRIBUTE.attackSpeed], SLOWEST.attacks) : 1
    const end = frame + Math.round((skill.before + skill.after) / speed)
    const release = frame + Math.round(skill.before / speed)
    const flies = bulletEffectData.has(skill.id)
    // One draw serves the whole cast, so all its targets take a critical hit or none does.
    const critical = !isForFriends && random() < by.attributes[ATTRIBUTE.critical]
    // Only common attacks can miss. The first target's dodge counts, so the list of targets must
    // not be empty.
    const dodged = common && (by.isHeld('blind', frame) || random() < targets[0].attributes[ATTRIBUTE.dodge])

    by.busy = end
    entries.push({ s: 'action', f: by.id, sf: frame, ef: end, id: skill.id })
    // The entry goes into the record before the outcome is known, and landing blows add to these
    // same arrays. Equal indexes in the three lists belong to the same target.
    const entry: SkillEntry & { es: number[]; vs: number[]; hs: number[] } = {
      s: 'skill',
      t: common ? ATTACK : aim.healsNot ? CAST_WITHOUT_DAMAGE : CAST,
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
      ht: typeOf(skill),
      c: 1,
    }
    entries.push(entry)
    if (aim.leaps) leap(by, entry)

    const reach = (target: Fighter, { value, lost }: Loss) => {
      entry.es.push(target.id)
      entry.vs.push(value)
      entry.hs.push(lost)
    }
    const support = (friend: Fighter) => {
      const amount = Math.round(by.power(skill))
      reach(friend, aim.healsNot ? NOTHING : arena.cure(friend, amount))
      if (aim.shields && friend.alive) arena.giveShield(by, friend, skill.id, amount, aim.shields)
    }
    const hit = (target: Fighter) => {
      const isWarded = !common && target.ward?.isCharged
      // A spared target still goes through the arena with a damage of 0, so he is listed in the
      // entry, but no luck is drawn for him.
      const isSpared = dodged || isWarded || aim.near === 'spared'
      const loss = arena.hurt(by, target, isSpared ? 0 : blow(by, target, skill, critical))
      const { value } = loss
      reach(target, loss)
      // A ward that stops a skill is used up and also keeps off its states and burns.
      if (isWarded) target.ward?.wardOff()
      else if (!common) leave(by, target, skill)
      // A negative pulse heals: a blow of 300 gives the striker 150 back.
      if (aim.drains) arena.pulse(by, by, skill.id, -Math.round(value * DRAINED_SHARE))
      if (dodged) target.tell('dodge')
      else if (value > 0) tellOf({ by, target, value }, common, critical)
    }
    // a hero who falls before this frame has not struck, and the entry stays without targets
    arena.at(release, () => {
      if (!by.alive) return
      if (!common) by.tell('cast')
      if (aim.takes) arena.lay(by, by, skill.id, aim.takes)
      // The flight is measured at release, from where both stand then. Whether the striker lives
      // is not asked again, so a bullet on its way outlasts him.
      const flight = flies ? flightTime(by.cell, targets[0].cell) : 0
      arena.at(release + flight, () => {
        targets.forEach(isForFriends ? support : hit)
        if (aim.near) arena.enemiesNear(by, by, NEARBY).forEach(hit)
      })
    })
    // Attacks count towards the skill as they begin, even if they are broken off or dodged. A cast
    // likewise uses up its charge at its start.
    if (common) by.charged += by.skill.charge === 'attacks' ? 1 : 0
    else restart(by)
  }

  function leap(by: Fighter, entry: SkillEntry) {
    // Without a place in the rear he stays on his own cell, and the entry still gets coordinates.
    const { cell } = arena.rearOf(by) ?? by
    by.cell = cell
    Object.assign(entry, { ex: cell.x, ey: cell.y })
  }

  /** What a skill does to an enemy besides its blow. */
  function leave(by: Fighter, target: Fighter, skill: Skill) {
    const { leaves, burns = 0 } = skill.aim
    if (leaves) arena.lay(by, target, skill.id, leaves)
    if (!burns) return
    arena.lay(by, target, skill.id, { seconds: burns })
    // The burn is worked out once, as the skill lands, so later changes of attributes do not alter
    // it. A power of 500 that burns for 3 seconds gives three pulses of 100 before armour, one,
    // two and three seconds later.
    const amount = arena.soften(by, target, by.power(skill) * BURN_SHARE, typeOf(skill))
    for (let pulse = 1; pulse <= burns; pulse++) {
      arena.at(arena.frame + pulse * SECOND, () => arena.pulse(by, target, skill.id, amount, typeOf(skill)))
    }
  }

  function tellOf(blow: Blow, common: boolean, critical: boolean) {
    const { by, target } = blow
    countHit(target)
    if (common && isSpurred(by, 'heal')) arena.pulse(by, by, by.skill.id, -by.power(by.skill))
    by.tell(common ? 'attack' : 'skill', blow)
    if (common && critical) by.tell('critical', blow)
    target.tell('struck', blow)
  }

  // The counter is cleared for every kind of charge, but only skills charged by time get a new
  // frame at which they are ready.
  function restart(by: Fighter) {
    by.charged = 0
    if (by.skill.charge !== 'time') return
    by.readyAt = arena.frame + by.skill.needed
    entries.push({ s: 'action_cd', f: by.id, sf: arena.frame, id: by.skill.id, skillcd: by.readyAt })
  }

  function act(fighter: Fighter) {
    const enemies = arena.enemiesOf(fighter)
    if (!enemies.length) return
    const { taunter, skill } = fighter
    // A living taunter takes the place of the nearest enemy for aiming, striking and walking
    // alike.
    const near = taunter?.alive && fighter.isHeld('taunt', arena.frame) ? taunter : nearest(fighter, enemies)
    const inReach = distance(fighter.cell, near.cell) <= fighter.attributes[ATTRIBUTE.range]
    if (fighter.isReady(arena.frame)) {
      const targets = aimAt(fighter, near, enemies)
      const { on, healsNot, leaps } = skill.aim
      // A leap and a healing skill need no enemy in reach; other support waits until one is. A
      // skill that finds no target stays charged, and the hero attacks or walks instead.
      if (targets.length && (inReach || leaps || (on !== 'enemies' && !healsNot)))
        return strike(fighter, skill, targets)
    }
    if (inReach) strike(fighter, fighter.attack, [near])
    else walk(fighter, near)
  }

  function aimAt(by: Fighter, near: Fighter, enemies: Fighter[]): Fighter[] {
    const { on, count, around, healsNot, leaps } = by.skill.aim
    // A skill that heals its user finds no target while he is unhurt, so it is saved for later.
    if (on === 'self') return healsNot || by.hp < by.maxHp ? [by] : []
    if (leaps) return [arena.rearOf(by)?.victim ?? near]
    if (on === 'enemies') {
      const reached = enemies.filter(enemy => distance(enemy.cell, near.cell) <= around)
      // The nearest enemy comes first, so the cut to the count cannot drop him, and the dodge and
      // the flight are worked out for him.
      return [near, ...reached.filter(enemy => enemy !== near)].slice(0, count)
    }
    // The lowest share of health goes first, not the lowest health: 100 of 400 comes before 80 of
    // 100.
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
    // Speed 45 takes one second for a step and speed 90 half of one. The floor of 10 limits a step
    // to 4.5 seconds.
    const steps = Math.round((SECOND * 45) / Math.max(fighter.attributes[ATTRIBUTE.speed], SLOWEST.speed))
    // This is set even if no step follows, so a hero whose way is blocked waits as long as a step
    // takes before he tries again.
    fighter.busy = frame + steps
    // Only a step that brings him closer is taken; otherwise blocked heroes would wander back and
    // forth.
    if (!next || distance(next, to.cell) >= distance(fighter.cell, to.cell)) return
    fighter.cell = next
    entries.push({ s: 'move', f: fighter.id, sf: frame, ef: frame + steps, ex: next.x, ey: next.y })
  }

  const isFree = (fighter: Fighter) =>
    fighter.alive && arena.frame >= fighter.busy && !fighter.isHeld('stun', arena.frame)

  for (const fighter of fighters) {
    fighter.effects = (fighter.entrant.effects ?? []).map(id => new Effect(id, fighter, arena))
  }
  // blows that are still on their way when a side has lost land on nobody
  for (arena.frame = OPENING; arena.frame < LONGEST && arena.isOpen; arena.frame++) {
    if (arena.frame === OPENING) for (const fighter of fighters) fighter.tell('start')
    // Blows due in this frame land before anybody acts, so a hero felled by one of them does not
    // act any more.
    arena.catchUp()
    for (const fighter of fighters) if (isFree(fighter)) act(fighter)
  }

  const strength = (uid: number) =>
    arena.living.reduce((sum, { hp, maxHp, uid: own }) => sum + (own === uid ? hp / maxHp : 0), 0)
  // Shares of health are added up, so two heroes at 50% and 30% beat one at 70%. A tie, also with
  // nobody left, goes to the lower side.
  const winner = strength(up.uid) > strength(down.uid) ? up.uid : down.uid
  return {
    winner,
    frames: arena.frame,
    fighters,
    record: toRecord(entries, fighters, { up: up.uid, down: down.uid, wid: winner, fuid }),
  }
}

const typeOf = ({ magical }: Skill) => (magical ? Damage.magical : Damage.physical)

/**
 * Of equally distant fighters the earlier one in the list wins. An empty list would throw, so the
 * caller checks for enemies first.
 */
const nearest = (from: Fighter, others: Fighter[]) =>
  others.reduce((best, other) => (distance(from.cell, other.cell) < distance(from.cell, best.cell) ? other : best))

function toRecord(
  entries: StateEntry[],
  fighters: readonly Fighter[],
  head: { up: number; down: number; wid: number; fuid: number },
): FightRecord {
  const frames = new Map<number, StateEntry[]>()
  // Entries of one frame keep the order in which they were written; only the frames are sorted
  // afterwards.
  for (const entry of entries) frames.set(entry.sf, [...(frames.get(entry.sf) ?? []), entry])
  const damageOf = (player: number) =>
    Object.fromEntries(
      fighters.filter(({ uid }) => uid === player).map(({ entrant, hurt }) => [`h${entrant.heroId}`, { hurt }]),
    )
  const record = { [`p${head.up}`]: damageOf(head.up), [`p${head.down}`]: damageOf(head.down) }
  const totalFrame = [...frames].sort(([a], [b]) => a - b).map(([, s]) => ({ s }))
  return { ...head, record, totalFrame }
}
