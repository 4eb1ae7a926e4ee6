/*
 * Says what the effects of equipment, runes and bonds do, and at which moments of a fight. A row
 * of the table joins the ids that share a behaviour with a Passive, whose keys are moments and
 * whose functions act through the Effect handed to them. Strengths come from that Effect as
 * `share` and `amount`, so levels of one rune can share a row. The same Passive serves several ids
 * and heroes, so whatever must be remembered during a fight, such as a charge, belongs on the
 * Effect and not here.
 */
import { Damage } from './Arena'
import { ATTRIBUTE } from './attributes'
import type { Blow, Effect, Moment } from './Effect'
import type { Fighter } from './Fighter'

/**
 * The result is `unknown` so that a function may be a bare expression such as `e.chance(0.2) &&
 * slow(e, target)`.
 */
type Act = (effect: Effect, blow: Blow) => unknown

/** What an effect does, and when. */
export type Passive = { [When in Moment]?: Act } & {
  /** Seconds between two pulses. */
  every?: number
}

const { attack, spellPower, attackSpeed, armour, speed, dodge, damageDown } = ATTRIBUTE
/**
 * `true` is a reserved word and cannot name a constant, hence `pure`.
 */
const { magical, true: pure } = Damage

const SLOW_SECONDS = 3
/** Reach of chain lightning in steps, and the most enemies that it strikes. */
const CHAIN = { steps: 4, targets: 3 }

const each = <T>(list: readonly T[], act: (entry: T) => void) => {
  for (const entry of list) act(entry)
}

/**
 * The share is a positive number and is turned round here: 0.3 takes 30% from both speeds.
 */
const slow = (e: Effect, target: Fighter) =>
  e.lay({ shares: { [speed]: -e.share, [attackSpeed]: -e.share }, seconds: SLOW_SECONDS }, target)
/** Raises attack and spell power, so that physical and magical heroes gain alike. */
const strengthen = (e: Effect, target: Fighter, share: number, seconds?: number) =>
  e.lay({ shares: { [attack]: share, [spellPower]: share }, seconds }, target)

/**
 * Heals by a part of the damage: a blow of 200 with a share of 0.15 gives 30.
 */
const drains: Passive = { attack: (e, { value }) => e.heal(value * e.share) }
const throwsBack: Passive = { struck: (e, blow) => e.throwBack(blow) }
/**
 * Does its work in the pulses; the start just makes the effect visible.
 */
const burns: Passive = { start: e => e.show(), every: 1, pulse: e => e.burnAround() }
const shields: Passive = { start: e => e.shield() }
const adds: Passive = { attack: (e, { target }) => e.strike([target]) }
const addsMagic: Passive = { attack: (e, { target }) => e.strike([target], magical) }
/**
 * Adds to the guard instead of setting it, so that several such effects on one hero sum up.
 */
const keepsMagicOff: Passive = {
  start(e) {
    e.own.magicGuard += e.share
    e.show()
  },
}
const strikesChain = (every: number): Passive => ({
  attack(e, { target }) {
    // Comes first because it has to see each attack to count them; the chain strikes when the
    // count is reached.
    if (!e.nth(every)) return
    const { steps, targets } = CHAIN
    // Cuts the list to three in the order in which the arena gives it, so that order decides who
    // is spared.
    e.strike(e.arena.enemiesNear(e.own, target, steps).slice(0, targets), magical)
  },
})

/** Effects by the ids of their skills, as the texts of equipment, runes and bonds describe them. */
const table: [ids: number[], Passive][] = [
  // Equipment; the adventure has stronger twins
  [[80008, 81008], { health: e => e.raiseWhilst(e.isBelow(0.5), attack, e.share) }],
  [[80010, 81010], { cast: e => e.pile('amounts', spellPower, e.amount) }],
  [[80012, 81012], { start: e => each(e.beside, friend => e.raise(armour, e.amount, friend)) }],
  [[80013, 81013], { start: e => e.show(), every: 2, pulse: e => e.heal(e.own.maxHp * e.share) }],
  [[80014, 81014], keepsMagicOff],
  [[80017, 81017], drains],
  [
    [80019, 81019],
    {
      // A flag and no counter: two casts before the next attack still bring one extra strike.
      cast(e) {
        e.isCharged = true
      },
      attack(e, { target }) {
        if (e.isCharged) e.strike([target], magical)
        // Spends the charge with the attack that used it, so the following ones are plain until
        // the next cast.
        e.isCharged = false
      },
    },
  ],
  [[80021, 81021], throwsBack],
  [[80022, 81022], { attack: (e, { target }) => e.chance(0.2) && slow(e, target) }],
  [[80023, 81023], { attack: (e, { target }) => e.pile('amounts', armour, -e.amount, target) }],
  [[80024, 81024], { attack: e => e.pile('shares', attackSpeed, e.share) }],
  [
    [80025, 81025],
    {
      attack(e, { target, value }) {
        // The target has to be filtered out, since it stands within three steps of itself. Without
        // another enemy there, nothing happens.
        const [other] = e.arena.enemiesNear(e.own, target, 3).filter(enemy => enemy !== target)
        // Strikes with `pure` because the share is taken from the damage of the blow and should
        // arrive as it is: half of 120 is 60.
        if (other) e.strike([other], pure, value * e.share)
      },
    },
  ],
  [[80027, 81027], burns],
  [[80029, 81029], { struck: (e, { by }) => slow(e, by) }],
  [[80031, 81031], { critical: (e, { target }) => e.strike([target], magical) }],
  [[80032, 81032], { cast: e => e.raiseBy(attackSpeed, e.share, e.own, 4) }],
  [[80033, 81033], { struck: e => e.chance(0.2) && e.heal() }],
  [[80035, 81035], { health: e => e.first(e.isBelow(0.4)) && e.shield() }],
  [[80038, 81038], { health: e => e.first(e.isBelow(0.5)) && e.raise(dodge, e.share, e.own, 4) }],
  [[80041, 81041], strikesChain(4)],
  [
    [80043, 81043],
    {
      start(e) {
        // The hero gets the effect itself as his ward, so that its charge can be read there. It
        // starts charged and need not wait for the first pulse.
        e.own.ward = e
        e.isCharged = true
        e.show()
      },
      every: 8,
      pulse(e) {
        // Charges do not pile up: one that is still unused after 8 seconds simply stays.
        e.isCharged = true
      },
    },
  ],
  [
    [80051, 81047],
    {
      start(e) {
        // Adds up with other sources, as the guard against magic does.
        e.own.steadiness += e.share
        e.show()
      },
    },
  ],
  [[80054, 81050], adds],
  [[80055, 81051], { attack: (e, { target }) => e.chance(0.25) && e.strike(e.arena.enemiesNear(e.own, target)) }],
  [[80056, 81052], { struck: (e, { by }) => e.raiseBy(attackSpeed, -e.share, by, SLOW_SECONDS) }],
  [[80057], { skill: (e, { value }) => e.heal(value * e.share) }],
  [[80058], { critical: (e, { target }) => e.chance(0.4) && e.lay({ hold: 'stun', seconds: e.amount }, target) }],
  [[80059], { attack: e => e.heal() }],

  // Runes, at their three levels
  [[88010, 88011, 88012], { cast: e => e.strike(e.arena.enemiesNear(e.own), magical) }],
  [[88016, 88017, 88018], { kill: e => e.raiseBy(attack, e.share, e.own, 5) }],
  [
    [88019, 88020, 88021],
    { attack: e => e.isTime(3) && each(e.friends, friend => e.raiseBy(attackSpeed, e.share, friend)) },
  ],
  [[88022, 88023, 88024], keepsMagicOff],
  [[88037, 88038, 88039], { fall: e => e.strike(e.arena.enemiesNear(e.own)) }],
  [[88040, 88041, 88042], { skill: e => e.heal() }],
  [[88043, 88044, 88045], addsMagic],
  [[88049, 88050, 88051], shields],
  [[88052, 88053, 88054], { struck: e => e.pile('amounts', armour, e.amount) }],
  [[88055, 88056, 88057], { attack: (e, { target }) => e.chance(0.2) && e.strike([target], magical) }],
  [[88064, 88065, 88066], { start: e => each(e.beside, friend => strengthen(e, friend, e.share)) }],
  [[88067, 88068, 88069], { start: e => each(e.arena.frontOf(e.own), enemy => strengthen(e, enemy, -e.share, 6)) }],
  [
    [88070, 88071, 88072],
    { controlled: (e, { by }) => e.arena.lay(e.own, by, e.id, { hold: 'stun', seconds: e.amount }, true) },
  ],
  [[88073, 88074, 88075], { start: e => e.own.entrant.hasWon && e.raiseBy(attack, e.share) }],
  [
    [88076, 88077, 88078],
    { every: 8, pulse: e => e.strike(e.arena.enemiesNear(e.own, e.own, 14).slice(0, 1), magical) },
  ],
  [[88082, 88083, 88084], burns],
  [[88088, 88089, 88090], strikesChain(5)],
  [[88103, 88104, 88105], drains],
  [[88109, 88110, 88111], { critical: (e, { target }) => e.strike([target]) }],

  // Bonds, at their four tiers
  [[91101, 91102, 91103, 91104], throwsBack],
  [[91201, 91202, 91203, 91204], { start: e => e.raise(damageDown, e.share) }],
  [[91301, 91302, 91303, 91304], adds],
  [[95101, 95102, 95103, 95104], addsMagic],
  [[95301, 95302, 95303, 95304], { health: e => e.raiseWhilst(e.isBelow(0.5), attackSpeed, e.share) }],
  [[95401, 95402, 95403, 95404], { every: 5, pulse: e => e.heal(e.own.maxHp * e.share) }],
  [[95501, 95502, 95503, 95504], { dodge: e => e.heal() }],
  [[99014], { start: e => e.leap() }],
  [[99025, 99026, 99027, 99028], { every: 6, pulse: e => e.heal(e.strike(e.arena.enemiesOf(e.own), pure)) }],
  // heals the whole team once, however many heroes have the bond
  [
    [99030, 99031, 99032, 99033],
    { every: 5, pulse: e => e.isFirst && each(e.friends, friend => e.heal(e.amount, friend)) },
  ],
  [[99035, 99036, 99037, 99038], shields],
]

/**
 * One entry for each id, pointing to the Passive of its row. If an id stood in two rows, the later
 * would win. The tuple type is needed because the pair would otherwise be inferred as an array,
 * which Map does not take.
 */
export const passives = new Map(table.flatMap(([ids, passive]) => ids.map((id): [number, Passive] => [id, passive])))
