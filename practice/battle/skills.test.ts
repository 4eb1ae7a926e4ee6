/*
 * Reads the text of each hero's skill as a list of promises and checks them in simulated fights. A
 * Watch holds one fight and draws amounts, casts and states from the entries of its skill. Each
 * pattern in the table of promises finds a phrase, and its test compares the captured numbers with
 * the Watch, or with a new one against other opponents. At the end the phrases found are cut out
 * of the text, and what remains must not contain anything that looks like a promise without a
 * test.
 */
import { expect, it } from 'vitest'
import skillRows from '../../assets/tables/excel_heroskill.json'
import type { Id } from '../../src/data/ids'
import type { SkillEntry } from '../../src/fight/record'
import { heroes } from '../world'
import { SECOND } from './Arena'
import type { Cell } from './board'
import { Fighter } from './Fighter'
import { FOES, HERO, isEnemy, NAMES, Scene } from './fixture'

const LEVEL = 3
/**
 * Values of the field t in skill entries, by which a Watch tells the kinds apart. They must agree
 * with those that the simulation writes, such as 17 for a charge by hits.
 */
const [STARTS, SHIELD, ENDS, PULSE, CHARGES] = [3, 6, 7, 8, 17]
/**
 * The position of a numeral is its value, so looking up 三 gives 3.
 */
const COUNTS = '零一两三四'
/** Numbers of the opponents in the back row. */
const REAR = [13, 14]
const FRIENDS = [1, 2, 3, 4]
/**
 * Joins the known attribute names into one alternation, from which the patterns for raised and
 * lowered attributes are built.
 */
const name = Object.keys(NAMES).join('|')

/** A skill in a fight. */
class Watch {
  readonly scene: Scene
  constructor(
    readonly heroId: number,
    /** The skill, and the number that its text shows. */
    readonly id: number,
    readonly number: number,
    foe?: number,
    attack?: number,
    cell?: Cell,
  ) {
    this.scene = new Scene(cell ? { heroId, cell } : { heroId }, { heroId: foe, attack })
  }
  /**
   * Fights again with the same hero and skill against chosen opponents. It is an arrow function,
   * as are the other helpers here, because the promises take them out of the Watch by
   * destructuring, which would lose the object of a plain method.
   */
  against = (foe: number, attack?: number, cell?: Cell) =>
    new Watch(this.heroId, this.id, this.number, foe, attack, cell)

  entries = (type: number) => this.scene.from(this.id).filter(({ t }) => t === type)
  get pulses() {
    return this.entries(PULSE).map(({ vs }) => Number(vs))
  }
  get casts() {
    // Entries without targets are left out: casts that were broken off before they landed, and
    // those that only mark a state.
    return this.scene.from(this.id).filter(({ es }) => es?.length)
  }
  /** What enemies, or friends, have lost by each cast. */
  amounts = (ofEnemies: boolean): number[] =>
    this.casts.flatMap(({ vs, es = [], b }) =>
      [vs ?? []].flat().flatMap((value, i) => (isEnemy(es[i]) === ofEnemies ? [value / (b ? 1.5 : 1)] : [])),
    )
  /** The states that the skill has caused: who was in them, and from which frame to which. */
  get spans() {
    const all = this.scene.from(this.id).filter(({ t }) => t === STARTS || t === ENDS)
    // Starts and ends are paired for each unit separately, since one cast can put several into the
    // same state at different times.
    return [...new Set(all.map(({ f }) => f))].flatMap(unit => {
      const own = all.filter(({ f }) => f === unit)
      return own.flatMap(({ t, sf }, i) => {
        const end = own.find((entry, j) => j > i && entry.t === ENDS)
        // A start right after another start only renews the state, and a start without an end is
        // dropped. Starts at 100 and 130 with an end at 190 give the one span from 100 to 190.
        return t === STARTS && own[i - 1]?.t !== STARTS && end ? [{ unit, from: sf, to: end.sf }] : []
      })
    })
  }
  /**
   * The length must match to the frame, and there must be at least one finished state.
   */
  lasts = (seconds: string) => every(this.spans, ({ from, to }) => to - from === Number(seconds) * SECOND)
}

/** Whether a condition holds for all entries of a list, and there are any. */
const every = <T>(list: readonly T[], isSo: (entry: T, index: number) => boolean) => list.length > 0 && list.every(isSo)
const most = (counts: number[]) => Math.max(0, ...counts)
/**
 * Blows vary by up to 5% and are rounded, so 6% leaves a little room: 200 accepts 188 to 212. The
 * margin uses the absolute value, because healing is negative.
 */
const about = (value: number, expected: number) => Math.abs(value - expected) <= Math.abs(expected) * 0.06
const enemies = ({ es = [] }: SkillEntry) => es.filter(isEnemy).length
const friends = ({ es = [] }: SkillEntry) => es.filter(unit => !isEnemy(unit)).length
/**
 * Ids of common attacks end in 1, so 10011 counts as one and 10012 does not.
 */
const isCommon = (skill: Id) => Number(skill) % 10 === 1

/** Whether nobody does what a state forbids while it lasts, though he does so at other times. */
function forbids(watch: Watch, seconds: string, doings: (unit: number) => number[]) {
  const { spans } = watch
  // Both edges are left out, since a unit may still act in the frame in which a state begins and
  // may act again in the one in which it ends.
  const within = spans.flatMap(({ unit, from, to }) => doings(unit).filter(frame => frame > from && frame < to))
  // The last condition guards against an empty proof: some unit in the state must do the forbidden
  // thing at least three times in the fight, or its absence would mean nothing.
  return watch.lasts(seconds) && !within.length && spans.some(({ unit }) => doings(unit).length > 2)
}

/** Whether an attribute changes when a state begins, and is back at its end. */
const changes = ({ scene, spans }: Watch, name: string, isRight: (before: number, then: number) => boolean) =>
  every(spans, ({ unit, from, to }) => {
    // Compares the frame before the state, its first frame and the one in which it ends, where the
    // old value must be back.
    const [before, then, after] = [from - 1, from, to].map(frame => scene.attribute(unit, NAMES[name], frame))
    return isRight(before, then) && about(after, before)
  })

/** What the hero's common attacks bring while his state lasts, and what they bring at other times. */
function attacks(watch: Watch, amountOf: (attack: SkillEntry) => number): [within: number[], without: number[]] {
  const { scene, spans } = watch
  const isWithin = (hf = 0) => spans.some(({ from, to }) => hf > from && hf < to)
  // States that have not ended are missing from the spans, so an attack during one would pass for
  // an ordinary one. Stopping at the last known end keeps those out.
  const end = most(spans.map(({ to }) => to))
  // Critical, dodged and broken off attacks are dropped, because their amounts cannot be compared
  // with plain hits.
  const hits = scene.attacks(HERO).filter(({ b, m, es, hf = 0 }) => !b && !m && es?.length && hf < end)
  return [true, false].map(side => hits.filter(({ hf }) => isWithin(hf) === side).map(amountOf)) as [number[], number[]]
}

/**
 * The amount may be a single number or a list with one value per target; the first is taken, and 0
 * if there is none.
 */
const lost = ({ vs }: SkillEntry) => [vs ?? 0].flat()[0]

/** Promises in the texts, each with the test whether a fight keeps it. */
const promises: [RegExp, (watch: Watch, ...found: string[]) => boolean][] = [
  // damage and healing
  [
    /(?<!普攻额外)(?:造成|受到)@([pm])1@点(?:物理|魔法)伤害/,
    (watch, type) =>
      every(watch.amounts(true), value => about(value, watch.number)) &&
      watch.casts.every(({ ht }) => ht === (type === 'p' ? 1 : 2)),
  ],
  [
    /(?<!普攻|几率)回复@m2@点生命/,
    watch =>
      every(
        watch.amounts(false),
        value => value === -watch.number || (value > -watch.number && watch.amounts(false).includes(-watch.number)),
      ),
  ],
  [
    /回复生命，数值为伤害的一半/,
    ({ amounts, pulses }) => every(pulses, (value, i) => about(-value, amounts(true)[i] / 2)),
  ],
  [
    /(灼烧|流血)(\d)秒，每秒再造成两成伤害/,
    (watch, _, seconds) =>
      watch.lasts(seconds) &&
      every(watch.pulses, value => about(value, watch.number / 5)) &&
      watch.pulses.length >= Number(seconds) * (watch.casts.length - 1),
  ],
  // whom it reaches
  [/([一两三四])名友方/, ({ casts }, count) => most(casts.map(friends)) === COUNTS.indexOf(count)],
  [/([一两三])名敌人/, ({ casts }, count) => most(casts.map(enemies)) === COUNTS.indexOf(count)],
  [/一片敌人|周围|身边敌人|附近敌人/, ({ casts }) => most(casts.map(enemies)) > 1],
  [
    /生命最低的/,
    ({ scene, casts }) =>
      every(casts, ({ es = [], sf }) => {
        const byWounds = FRIENDS.toSorted((a, b) => scene.wounds(b, sf) - scene.wounds(a, sf))
        // If the cast reached two friends, the two with the worst wounds at its start must both be
        // among its targets.
        return byWounds.slice(0, es.length).every(unit => es.includes(unit))
      }),
  ],
  [/自己和相邻友方/, ({ casts }) => casts.some(({ es = [] }) => es.includes(HERO) && es.length > 1)],
  [/自身回复/, ({ casts }) => every(casts, ({ es = [] }) => es.filter(unit => !isEnemy(unit)).join() === String(HERO))],
  [/扑向敌方后排/, ({ casts }) => every(casts, ({ ex, es = [] }) => ex !== undefined && REAR.includes(es[0]))],
  // when
  [
    /每(\d)次普攻后/,
    ({ scene, casts }, count) =>
      every(
        casts,
        ({ sf }) => scene.attacks(HERO, casts.findLast(cast => cast.sf < sf)?.sf, sf).length === Number(count),
      ),
  ],
  [
    /每受击(\d+)次/,
    ({ scene, casts }, count) => {
      const charges = scene.skills.filter(({ t, f }) => t === CHARGES && f === HERO)
      // The last count up to the cast must be the promised one. Hits beyond it do not disturb
      // this, because the simulation writes no further counts until the skill has been used.
      return every(casts, ({ sf }) => charges.findLast(entry => entry.sf <= sf)?.sc === Number(count))
    },
  ],
  [
    /普攻有(\d+)%几率回复@m2@点生命/,
    ({ scene, pulses, number }, share) =>
      every(pulses, value => value === -number) &&
      Math.abs(pulses.length / scene.attacks(HERO).length - Number(share) / 100) < 0.12,
  ],
  [
    /(\d)秒，期间每次普攻额外造成@p1@点物理伤害/,
    (watch, seconds) => {
      const [within, without] = attacks(watch, lost)
      // A plain hit outside the state is the measure: with 100 there and a bonus of 60, hits
      // within must come to about 160. Without such a hit the sum is not a number and the check
      // fails.
      return watch.lasts(seconds) && every(within, value => about(value, without[0] + watch.number))
    },
  ],
  [
    /(\d)秒，期间每次普攻回复@m2@点生命/,
    (watch, seconds) => {
      // Healing is matched to an attack by the frame of its release, so this holds for attacks
      // that land without a flight.
      const healed = ({ hf }: SkillEntry) =>
        watch.entries(PULSE).filter(({ sf, vs }) => sf === hf && vs === -watch.number).length
      const [within, without] = attacks(watch, healed)
      return watch.lasts(seconds) && every(within, count => count === 1) && every(without, count => count === 0)
    },
  ],
  // states
  [/眩晕(\d)秒/, (watch, seconds) => forbids(watch, seconds, unit => watch.scene.doings(unit).map(({ sf }) => sf))],
  [
    /沉默(\d)秒/,
    ({ against }, seconds) => {
      const watch = against(FOES.archers)
      // Common attacks are left out, since a silenced unit may go on with them.
      return forbids(watch, seconds, unit => watch.scene.doings(unit).flatMap(({ id, sf }) => (isCommon(id) ? [] : sf)))
    },
  ],
  [
    /致盲(\d)秒/,
    (watch, seconds) =>
      forbids(watch, seconds, unit => watch.scene.attacks(unit).flatMap(({ m, sf }) => (m ? [] : sf))),
  ],
  [
    /嘲讽(\d)秒/,
    ({ against }, seconds) => {
      // on this cell he taunts an enemy who would strike somebody else
      const watch = against(FOES.fighters, 100, { x: 3, y: 5 })
      const attacks = (unit: number) => watch.scene.attacks(unit).filter(({ es }) => es?.length)
      // Only attacks on somebody other than the hero break the taunt, so those on him are not
      // listed.
      return forbids(watch, seconds, unit => attacks(unit).flatMap(({ es = [], sf }) => (es[0] === HERO ? [] : sf)))
    },
  ],
  [
    /(\d)秒内其受到的治疗减半/,
    ({ against }, seconds) => {
      const watch = against(FOES.healers)
      // A pulse names its receiver and a negative value is healing, so these are the heals that
      // enemies receive.
      const heals = watch.scene.skills.filter(({ t, f, vs }) => t === PULSE && isEnemy(f) && Number(vs) < 0)
      const isWithin = ({ f, sf }: SkillEntry) =>
        watch.spans.some(({ unit, from, to }) => unit === f && sf >= from && sf < to)
      // Heals are negative, so the minimum is the largest one. If that is -200 outside the state,
      // it should be about -100 within.
      const [within, without] = [true, false].map(side =>
        Math.min(...heals.filter(entry => isWithin(entry) === side).map(({ vs }) => Number(vs))),
      )
      return watch.lasts(seconds) && about(within, without / 2)
    },
  ],
  [
    new RegExp(`(${name})(?:和(${name}))?(提升|降低)(\\d+)%`),
    (watch, one, other, way, share) =>
      [one, other ?? one].every(it =>
        changes(watch, it, (before, then) =>
          about(then, before * (1 + (Number(share) / 100) * (way === '提升' ? 1 : -1))),
        ),
      ),
  ],
  [
    new RegExp(`(${name})\\+(\\d+)`),
    (watch, it, more) => changes(watch, it, (before, then) => then - before === Number(more)),
  ],
  [/，持续(\d)秒/, (watch, seconds) => watch.lasts(seconds)],
  [/给予同量护盾/, ({ entries, number }) => every(entries(SHIELD), ({ shp = 0 }) => shp >= number)],
  [
    /护身(\d)秒，获得@m2@点护盾/,
    ({ against }, seconds) => {
      const { entries, number, scene, casts } = against(FOES.fighters, -150)
      // A shield entry that names no skill is read as the end of a shield. It must come exactly
      // the promised seconds after the release of some cast.
      const ends = scene.skills.filter(({ t, f, id }) => t === SHIELD && f === HERO && !id).map(({ sf }) => sf)
      return (
        every(entries(SHIELD), ({ shp }) => shp === number) &&
        every(ends, sf => casts.some(({ hf = 0 }) => hf + Number(seconds) * SECOND === sf))
      )
    },
  ],
]

const levelOf = (line: number) => line - 1 + LEVEL
const skills = [...heroes.values()].map(({ id, name }): [string, string, Watch] => {
  // This fighter never fights; he only supplies the id and the power of the skill at this level.
  const fighter = new Fighter(HERO, 1, { heroId: levelOf(id), cell: { x: 0, y: 0 } })
  const text = skillRows.find(row => row.skillID === fighter.skill.id)?.skillDescribe ?? ''
  // a shield that is used up early hides how long it would have lasted
  const attack = text.includes('护身') ? -150 : undefined
  // The Watches are made while the module loads, because the table of cases has to exist before
  // the tests are declared.
  return [name, text, new Watch(levelOf(id), fighter.skill.id, fighter.power(fighter.skill), undefined, attack)]
})

it.each(skills)('the skill of %s does what it says: %s', (_, text, watch) => {
  // Each pattern finds only its first match, and the phrase is kept beside the result so that a
  // failure shows which words were not borne out.
  const kept = promises.flatMap(([words, isKept]) => {
    const found = text.match(words)
    return found ? [[found[0], isKept(watch, ...found.slice(1))]] : []
  })
  expect(kept.filter(([, isSo]) => !isSo)).toEqual([])
  // every promise in the text has been tested
  const rest = kept.reduce((left, [words]) => left.replace(String(words), ''), text)
  // Digits, placeholders and words for damage, health, shields, changes or seconds point to a
  // promise that no pattern has matched. A new wording in the texts therefore fails here until the
  // table covers it.
  expect(rest).not.toMatch(/[\d@%]|伤害|生命|护盾|降低|提升|秒/)
})
