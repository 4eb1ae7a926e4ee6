/*
 * Runs simulated fights to check that the effects of equipment, runes and bonds do what their
 * Chinese texts say. The tables are first read into one list that holds, for an item, the
 * attributes named in its text, those given in its row, the effect's id and the words about the
 * effect. One test compares the two lists of attributes; the other makes a Trial for an id and
 * text and reads what happened from the record of the fight. There the text chooses the checks by
 * regular expressions: either a `special` one or the timing from `moments`, and then the matching
 * `promises`. A text that needs a particular fight gets it from `FOR`.
 */
import { expect, it } from 'vitest'
import equipmentRows from '../../assets/tables/excel_equipment.json'
import bondRows from '../../assets/tables/excel_heroLvBuff.json'
import runeRows from '../../assets/tables/excel_rune.json'
import type { SkillEntry } from '../../src/fight/record'
import { SECOND } from './Arena'
import { ATTRIBUTE } from './attributes'
import { FOES, HERO, isEnemy, NAMES, Scene } from './fixture'

/** A hero who strikes all enemies near him every eight seconds, and the nearest one with each attack. */
const SWEEPER = 150103
/**
 * Values of `t` in skill entries by which the checks tell kinds of entries apart; a common attack
 * has 1.
 */
const [STARTS, STRIKES, SHIELD, ENDS, PULSE, THROWN_BACK] = [3, 5, 6, 7, 8, 11]
/**
 * Effects of the start of the fight are expected in this frame, not in frame 0, so attributes read
 * at its end already contain them.
 */
const BEGIN = SECOND
const ASSASSINS = 13

/**
 * Goes unescaped into the patterns below, so a name must not contain characters with a meaning in
 * regular expressions.
 */
const name = Object.keys(NAMES).join('|')
/**
 * Allows 2 percent or 1 point, whichever is more, because the record may hold rounded numbers: 200
 * may be off by 4, and 30 by 1 rather than 0.6.
 */
const about = (value: number, expected: number) => Math.abs(value - expected) <= Math.max(1, Math.abs(expected) * 0.02)
/** Whether a condition holds for all entries of a list, and there are any. */
const every = <T>(list: readonly T[], isSo: (entry: T, index: number) => boolean) => list.length > 0 && list.every(isSo)
/**
 * `vs` may be one number or a list with a number for each unit; flattening treats both alike, and
 * a missing one counts as 0.
 */
const sum = (amounts: SkillEntry['vs'] = []) => [amounts].flat().reduce((total, value) => total + value, 0)
/**
 * A blow that flies has a later frame `hf` in which it lands; without it, the entry takes effect
 * in the frame in which it begins.
 */
const landsAt = ({ hf, sf }: SkillEntry) => hf ?? sf

/** An effect in a fight. */
class Trial {
  readonly scene: Scene
  /**
   * The whole fight is run here, so the getters below read a finished record.
   */
  constructor(
    readonly id: number,
    hero: ConstructorParameters<typeof Scene>[0] = { heroId: SWEEPER },
    foes?: ConstructorParameters<typeof Scene>[1],
    seed?: number,
  ) {
    // Without some luck the texts about critical hits and dodging would find no occasion. A bonus
    // of the caller comes later in the spread and wins, as the dodge of 0.95 in `FOR` does.
    const luck = { [ATTRIBUTE.critical]: 0.2, [ATTRIBUTE.dodge]: 0.2 }
    // `effects` stands before the spread so that a caller can replace it: an empty list gives the
    // same fight without the effect, for comparison.
    this.scene = new Scene({ effects: [id], ...hero, bonus: { ...luck, ...hero.bonus } }, foes, seed)
  }
  /**
   * Another fight for the same effect, with the default seed. The hero is named again because the
   * constructor's default counts only when no hero is passed at all. This and `entries` are arrow
   * functions because the checks take them out of the trial by destructuring, which would lose
   * `this` for a method.
   */
  again = (hero: Partial<ConstructorParameters<typeof Scene>[0]>, foes?: ConstructorParameters<typeof Scene>[1]) =>
    new Trial(this.id, { heroId: SWEEPER, ...hero }, foes)

  entries = (...types: number[]) => this.scene.from(this.id).filter(({ t }) => types.includes(t))
  /** Health that the effect takes from units each time; below 0 it heals them. */
  get amounts() {
    return this.entries(STRIKES, PULSE).flatMap(({ vs }) => [vs ?? []].flat())
  }
  /**
   * Common attacks that reached somebody; dodged ones, marked by `m`, set off nothing that the
   * texts promise for a hit.
   */
  get attacks() {
    return this.scene.attacks(HERO).filter(({ m, es }) => !m && es?.length)
  }
  /**
   * Blows of the hero's own skill. The limit on the id keeps out strikes of effects, whose ids
   * start at 80008.
   */
  get casts() {
    return this.scene.skills.filter(
      ({ t, f, es, id }) => t === STRIKES && f === HERO && es?.length && Number(id) < 60_000,
    )
  }
  /** Blows of opponents that have reached the hero. */
  get blows() {
    return this.scene.skills.filter(({ f, es = [], m }) => isEnemy(f) && es.includes(HERO) && !m)
  }
}

/** When an effect takes place, by the first of these patterns that matches its text. */
const moments: [RegExp, (trial: Trial, count: number) => (SkillEntry | number)[]][] = [
  [/开战|^相邻友方/, () => [BEGIN]],
  [/每(\d)次普攻/, ({ attacks }, count) => attacks.filter((_, i) => (i + 1) % count === 0)],
  [/第(\d)次普攻后/, ({ attacks }, count) => attacks.slice(count - 1, count)],
  [/下一次普攻/, ({ casts, attacks }) => casts.flatMap(cast => attacks.find(({ hf = 0 }) => hf > landsAt(cast)) ?? [])],
  [/施放技能|技能造成伤害|技能回复/, ({ casts }) => casts],
  [/受击|使攻击者|反弹/, ({ blows }) => blows],
  [/暴击/, ({ attacks }) => attacks.filter(({ b }) => b)],
  [/闪避后/, ({ scene }) => scene.skills.filter(({ m, es = [] }) => m && es.includes(HERO))],
  [/每(\d*)秒/, (_, count) => Array.from({ length: 45 }, (_, i) => (i + 1) * (count || 1) * SECOND)],
  [/普攻/, ({ attacks }) => attacks],
]

/** Whether an effect takes place when its text says so, always or by chance, and at no other time. */
function keepsTime(id: number, text: string): boolean {
  // The first match decides, so the general pattern for common attacks has to stay last in
  // `moments`: "每4次普攻" would match it too. A text without a match fails the test instead of
  // passing unseen.
  const [words, framesOf] = moments.find(([words]) => words.test(text)) ?? []
  if (!words || !framesOf) return false
  // A text with "20%几率" gives 0.2; one that names no chance gives 1, so the effect is due on each
  // occasion.
  const chance = Number(text.match(/(\d+)%几率/)?.[1] ?? 100) / 100
  const times = { seen: 0, due: 0, others: 0 }
  // Effects by chance are counted over eight seeds, since a single fight has too few occasions to
  // judge a share by.
  for (let seed = 1; seed <= (chance < 1 ? 8 : 1); seed++) {
    const trial = new Trial(id, undefined, undefined, seed)
    // The number caught by the pattern becomes the count: with 4, the attacks at indexes 3, 7, 11
    // and so on are due. Occasions that are entries count from the frame in which they land.
    const due = framesOf(trial, Number(text.match(words)?.[1])).map(it => (typeof it === 'number' ? it : landsAt(it)))
    // A set, so that an effect on several units in one frame is seen once. The end of a state is
    // left out, as it is no new occurrence.
    const seen = new Set(trial.entries(STARTS, STRIKES, SHIELD, PULSE, THROWN_BACK).map(({ sf }) => sf))
    // Pulses are listed for 45 turns, so those after the last frame of the fight must not count as
    // missed.
    times.due += new Set(due.filter(frame => frame <= trial.scene.last)).size
    // Two occasions in one frame count once, as they do in `due`; otherwise the quotient could
    // exceed 1.
    times.seen += due.filter((frame, i) => seen.has(frame) && due.indexOf(frame) === i).length
    // an effect shows itself when the fight begins
    times.others += [...seen].filter(frame => !due.includes(frame) && frame !== BEGIN).length
  }
  // A chance of 0.2 may show as 0.12 to 0.28, a sure effect must be seen in more than 92 percent
  // of the cases. With no occasion at all the quotient is NaN, the comparison is false and the
  // test fails.
  return !times.others && Math.abs(times.seen / times.due - chance) < 0.08
}

/** Promises in the texts, each with the test whether a fight keeps it. */
const promises: [RegExp, (trial: Trial, ...found: string[]) => boolean][] = [
  [
    /(\d+)点(魔法|物理)伤害/,
    ({ amounts, entries }, amount, type) =>
      every(amounts, value => value === Number(amount)) &&
      entries(STRIKES, PULSE).every(({ ht }) => ht === (type === '魔法' ? 2 : 1)),
  ],
  [/回复(\d+)点生命/, ({ amounts }, amount) => every(amounts, value => value === -Number(amount))],
  [
    /回复(\d+)%最大生命/,
    ({ amounts, scene }, share) => {
      const full = scene.attribute(HERO, ATTRIBUTE.health, BEGIN)
      // the first time may find less to heal
      return every(amounts.slice(1), value => about(-value, (full * Number(share)) / 100))
    },
  ],
  [
    /回复生命，数值为伤害的(\d+)%/,
    ({ entries, scene }, share) =>
      every(entries(PULSE), ({ vs, sf }) => {
        // Healing is compared with a blow of the hero that lands in the same frame. The blow may
        // hit several enemies, so it is enough that the damage to one of them fits.
        const blow = scene.skills.find(entry => entry.f === HERO && entry.es && landsAt(entry) === sf)
        return [blow?.vs ?? []].flat().some(value => about(-sum(vs), (value * Number(share)) / 100))
      }),
  ],
  [/获得(\d+)点护盾/, ({ entries }, amount) => every(entries(SHIELD), ({ shp }) => shp === Number(amount))],
  [
    new RegExp(`(${name})(?:和(${name}))?(提升|降低)(\\d+)(%?)(?:，最多(\\d+)层)?`),
    ({ entries, scene }, one, other, way, amount, isShare, layers) => {
      // Takes the first start for each unit, because later ones build on an attribute that is
      // already changed. A first start in frame 0 drops out, having no frame before it to compare
      // with.
      const starts = entries(STARTS).filter(({ sf, f }, i, all) => i === all.findIndex(entry => entry.f === f) && sf)
      const sign = way === '提升' ? 1 : -1
      return [one, other ?? one].every(it =>
        every(starts, ({ f, sf }) => {
          // The frame before gives the base for `changed`: a share of 20% makes 100 into 120, but
          // a dodge of 0.2 raised by 30% becomes 0.5, not 0.26.
          const [before, then] = [sf - 1, sf].map(frame => scene.attribute(f, NAMES[it], frame))
          const last = scene.attribute(f, NAMES[it], scene.last)
          // chances grow by percentage points
          const changed = (count: number) =>
            isShare && it.endsWith('率')
              ? before + (sign * count * Number(amount)) / 100
              : isShare
                ? before * (1 + (sign * count * Number(amount)) / 100)
                : before + sign * count * Number(amount)
          // Number of layers laid on this unit. With "最多10层" and 14 starts, the last value must
          // show 10 layers.
          const times = entries(STARTS).filter(entry => entry.f === f).length
          const is = (value: number, expected: number) => Math.abs(value - expected) < 0.001
          // The final value is checked only when the text names a limit of layers; in other texts
          // the state may have ended by then.
          return is(then, changed(1)) && (!layers || is(last, changed(Math.min(times, Number(layers)))))
        }),
      )
    },
  ],
  [
    /，持续(\d)秒/,
    ({ entries }, seconds) => {
      // Kept in the order of the record, because the index tells whether a start follows an end
      // within the same frame, which marks a renewal and no real end.
      const all = entries(STARTS, ENDS)
      // its time begins anew whenever it takes place again
      const ends = all.filter(
        ({ t, f, sf }, i) =>
          t === ENDS &&
          !all.some(entry => entry.t === STARTS && entry.f === f && entry.sf === sf && all.indexOf(entry) > i),
      )
      // Some start of the same unit must lie exactly the promised time before the end; earlier
      // starts that were renewed have no end of their own.
      return every(ends, ({ f, sf }) =>
        all.some(entry => entry.t === STARTS && entry.f === f && entry.sf === sf - Number(seconds) * SECOND),
      )
    },
  ],
  [/(\d)名敌人/, ({ entries }, count) => most(entries(STRIKES).map(({ es = [] }) => es.length)) === Number(count)],
  [
    /周围敌人/,
    ({ entries }) => {
      const struck = entries(STRIKES, PULSE)
      // Several enemies may be struck by one entry with a list of units or by several entries in
      // one frame; either proves that the effect reaches around.
      return struck.some(({ es = [], sf }) => es.length > 1 || struck.filter(entry => entry.sf === sf).length > 1)
    },
  ],
  [/相邻友方/, ({ entries }) => every(entries(STARTS), ({ f }) => f !== HERO && !isEnemy(f))],
  [/全队/, ({ entries }) => new Set(entries(STARTS, PULSE).map(({ f }) => f)).size === 4],
  [/敌方前排/, ({ entries }) => new Set(entries(STARTS).map(({ f }) => f)).size === 2],
]

/** Promises that need a fight of their own. */
const special: [RegExp, (trial: Trial, ...found: string[]) => boolean][] = [
  [
    /^受到的魔法伤害降低(\d+)%|^减伤(\d+)%/,
    ({ id, again }, magic, any) => {
      const foes = { heroId: magic ? FOES.mages : FOES.fighters }
      // Two fights that differ in nothing but the effect; the first blow on the hero is compared.
      // At 20% a usual 100 must become about 80.
      const [less, usual] = [[id], []].map(effects => sum(again({ effects }, foes).blows[0].vs))
      return about(less, usual * (1 - Number(magic ?? any) / 100))
    },
  ],
  [
    /^受到的控制时间缩短(\d+)%/,
    ({ again }, share) => {
      // States that opponents lay on the hero; those from his own side would blur the times.
      const stuns = again({}, { heroId: FOES.stunners }).scene.skills.filter(
        ({ f, bf = 0 }) => f === HERO && isEnemy(bf),
      )
      const starts = stuns.filter(({ t }) => t === STARTS)
      // The opponents' stun lasts one second, so a cut of 30% leaves 0.7 of `SECOND`.
      const lasts = SECOND * (1 - Number(share) / 100)
      return stuns.some(
        ({ t, bf, sf }) => t === ENDS && starts.some(start => start.bf === bf && about(sf - start.sf, lasts)),
      )
    },
  ],
  [
    /^受到控制后，眩晕攻击者([\d.]+)秒/,
    ({ again }, seconds) => {
      const { entries } = again({}, { heroId: FOES.stunners })
      const [start, end] = [STARTS, ENDS].map(type => entries(type)[0])
      // The state must lie on an opponent, not on the hero who was stunned.
      return isEnemy(start.f) && end.sf - start.sf === Number(seconds) * SECOND
    },
  ],
  [
    /^普攻暴击有\d+%几率眩晕目标([\d.]+)秒/,
    ({ entries }, seconds) => entries(ENDS)[0].sf - entries(STARTS)[0].sf === Number(seconds) * SECOND,
  ],
  [
    /^每(\d)秒抵消一次敌方技能，并回复(\d+)点生命/,
    ({ blows, entries }, seconds, amount) => {
      const skills = blows.filter(({ t }) => t === STRIKES)
      // A warded skill still appears as a blow, with 0 as the hero's share of its damage.
      const warded = skills.filter(({ vs, es = [] }) => [vs ?? []].flat()[es.indexOf(HERO)] === 0).map(landsAt)
      // The ward is renewed at fixed times, not a while after its use. At 8 seconds, wards at 9
      // and 15 fall into the same span and are wrong, whereas 15 and 17 are right.
      const isRight = (frame: number, i: number) =>
        !i || Math.floor(frame / SECOND / Number(seconds)) > Math.floor(warded[i - 1] / SECOND / Number(seconds))
      // Some skill must get through as well, or an effect that wards off everything would pass.
      return (
        warded.length < skills.length &&
        every(warded, isRight) &&
        every(entries(PULSE), ({ vs, sf }) => vs === -Number(amount) && warded.includes(sf))
      )
    },
  ],
  [
    /^反弹(?:受到伤害的)?(\d+)%/,
    ({ entries, blows }, share) =>
      every(entries(THROWN_BACK), ({ vs, sf }) =>
        blows.some(
          blow =>
            landsAt(blow) === sf &&
            about(sum(vs), ([blow.vs ?? []].flat()[blow.es?.indexOf(HERO) ?? 0] * Number(share)) / 100),
        ),
      ),
  ],
  [
    /^普攻额外击中1名敌人，造成(\d+)%伤害/,
    ({ entries, attacks }, share) =>
      every(entries(STRIKES), ({ vs, sf, es = [] }) => {
        // The extra strike is matched to the attack by the frame of landing, and must hit somebody
        // other than the attack's own target.
        const attack = attacks.find(({ hf }) => hf === sf)
        return es.length === 1 && es[0] !== attack?.es?.[0] && about(sum(vs), (sum(attack?.vs) * Number(share)) / 100)
      }),
  ],
  [
    /^(?:首次)?生命低于(一半|四成)时/,
    ({ again }, half) => {
      // The bonus of 3000 replaces the 60,000 of the fixture, so that the hero gets low on health
      // within the fight; the opponents get no extra attack, so he sinks in small steps.
      const { scene, entries } = again({ bonus: { [ATTRIBUTE.health]: 3000 } }, { attack: 0 })
      const [first] = entries(STARTS, SHIELD)
      const full = scene.attribute(HERO, ATTRIBUTE.health, BEGIN)
      // Expressed as health lost: of 4000, more than 2000 for "一半" and more than 2400 for "四成".
      const limit = full * (1 - (half === '一半' ? 0.5 : 0.4))
      // The limit must be crossed in the very frame in which the effect begins, so the frame
      // before is checked too.
      return scene.wounds(HERO, first.sf) > limit && scene.wounds(HERO, first.sf - 1) <= limit
    },
  ],
  [
    /^击败敌人后/,
    ({ again }) => {
      // More attack for the hero and no extra health for the opponents, so that some of them fall.
      const { scene, entries } = again({ bonus: { [ATTRIBUTE.attack]: 500 } }, { health: 0 })
      const falls = scene.entries.flatMap(({ s, sf }) => (s === 'dead' ? [sf] : []))
      return every(entries(STARTS), ({ sf }) => falls.includes(sf))
    },
  ],
  [
    /^倒下时/,
    ({ again }) => {
      const { scene, entries } = again({ bonus: { [ATTRIBUTE.health]: 0 } })
      const fall = scene.entries.find(entry => entry.s === 'dead' && entry.f === HERO)?.sf
      return every(entries(STRIKES), ({ sf }) => sf === fall)
    },
  ],
  [
    /^上一场战斗获胜后/,
    ({ again }) => again({ hasWon: true }).entries(STARTS).length === 1 && !again({}).entries(STARTS).length,
  ],
  [
    /^每6秒从每名敌人吸取(\d+)点生命/,
    ({ entries }, amount) =>
      every(
        entries(STRIKES),
        ({ es = [], vs }) => es.length === 4 && [vs ?? []].flat().every(value => value === Number(amount)),
      ) && every(entries(PULSE), ({ vs }) => vs === -4 * Number(amount)),
  ],
]

/** Fights for texts that need a hero who has won before, is hurt, falls or strikes an enemy down. */
const FOR: [RegExp, (trial: Trial) => Trial][] = [
  [/^上一场/, ({ again }) => again({ hasWon: true })],
  [/生命低于/, ({ again }) => again({ bonus: { [ATTRIBUTE.health]: 3000 } }, { attack: 0 })],
  [/^击败敌人/, ({ again }) => again({ bonus: { [ATTRIBUTE.attack]: 500 } }, { health: 0 })],
  [/^倒下时/, ({ again }) => again({ bonus: { [ATTRIBUTE.health]: 0 } })],
  [/最大生命/, ({ again }) => again({ bonus: { [ATTRIBUTE.health]: 3000 } }, { attack: 0 })],
  [/^使攻击者/, ({ again }) => again({ bonus: { [ATTRIBUTE.dodge]: 0.95 } })],
]

/**
 * Used further up, but only inside functions that run after the module has loaded. The 0 keeps an
 * empty list from giving minus infinity.
 */
const most = (counts: number[]) => Math.max(0, ...counts)

/** The gains that a text names, as "attribute|amount"; percentages become shares. */
const gainsIn = (text: string) =>
  [...text.matchAll(new RegExp(`(${name})([+-])([\\d.]+)(%?)`, 'g'))].map(([, what, sign, amount, percent]) => {
    const value = Number(`${sign}${amount}`) / (percent ? 100 : 1)
    // Gains are compared as strings, so remains of the division must be rounded away: "攻速+15%"
    // gives "4|0.15".
    return `${NAMES[what]}|${Math.round(value * 1000) / 1000}`
  })
/**
 * Brings a table cell into the same form: gains are parted by "_", and of the parts between "|"
 * the first is the attribute and the last the amount. An empty cell gives no gains.
 */
const gainsOf = (cell: string, sign = 1) =>
  cell
    .split('_')
    .filter(Boolean)
    .map(gain => [gain.split('|')[0], sign * Number(gain.split('|').at(-1))].join('|'))

/** Texts of equipment, runes and bonds: the attributes that they name and those of their row, and what else they do. */
const equipment = equipmentRows
  .filter(({ attribute }) => attribute)
  .map(({ equipReq, attribute, equipBuff }) => {
    // The attributes stand before "{0}" and the effect after it; without the mark there is no
    // effect.
    const [attributes, effect = ''] = equipReq.split('{0}')
    return { text: equipReq, named: gainsIn(attributes), given: gainsOf(attribute), id: equipBuff, effect }
  })
const runes = runeRows.map(({ runeIntroduction, runeVale, runeCut, runeEffect }) => {
  // Runes have it the other way round: the first sentence tells the effect, the second the
  // attributes.
  const [effect, attributes] = runeIntroduction.split('。')
  const given = [...gainsOf(runeVale), ...gainsOf(runeCut)]
  return { text: runeIntroduction, named: gainsIn(attributes), given, id: runeEffect, effect }
})
const bonds = bondRows.map(({ buffDescribe1, effect1, effect2, effect3, needClass }) => {
  // The leap of this class is kept out of the trials by an empty id, which `effects` drops; its
  // attributes are still compared.
  const isLeap = needClass === ASSASSINS
  // A clause belongs to the effect when it names no gain or contains "时", since a gain under a
  // condition is not in the attributes of the row.
  const parts = buffDescribe1.split('，').filter(part => !gainsIn(part).length || /时/.test(part))
  // Works as long as the clauses of the effect stand side by side in the text; otherwise the
  // joined string is not found and nothing is taken out.
  const named = gainsIn(buffDescribe1.replace(parts.join('，'), ''))
  return {
    text: buffDescribe1,
    named,
    given: [...gainsOf(effect1), ...gainsOf(effect2)],
    id: isLeap ? '' : effect3,
    effect: parts.join('，'),
  }
})
const things = [...equipment, ...runes, ...bonds]

it('gives equipment, runes and bonds the attributes that their texts name', () => {
  // Sorted, as text and row may name the same gains in a different order.
  const wrong = things.filter(({ named, given }) => named.toSorted().join() !== given.toSorted().join())
  expect(wrong).toEqual([])
})

/** Each effect, with each text that tells what it does. */
const effects = new Map(
  things.filter(({ id }) => Number(id)).map(({ id, effect }) => [id + effect, [Number(id), effect] as const]),
)

it.each([...effects.values()])('effect %i does what it says: %s', (id, text) => {
  const trial = new Trial(id)
  // The fight in which the promises are read; the plain one would show nothing for a hero who must
  // first win, fall or be hurt.
  const seen = FOR.find(([words]) => words.test(text))?.[1](trial) ?? trial
  const own = special.find(([words]) => words.test(text))
  // A special check replaces the one of the timing, which knows only the plain fight.
  if (own) expect(own[1](trial, ...(text.match(own[0]) ?? []).slice(1))).toBe(true)
  else expect(keepsTime(id, text)).toBe(true)
  const kept = promises.flatMap(([words, isKept]) => {
    // With a special check, the general promises are tested only if `FOR` supplies a fitting
    // fight.
    const found = own?.[0].test(text) && !FOR.some(([words]) => words.test(text)) ? null : text.match(words)
    return found ? [[found[0], isKept(seen, ...found.slice(1))]] : []
  })
  // Comparing the list itself makes a failure show the words that were not kept.
  expect(kept.filter(([, isSo]) => !isSo)).toEqual([])
  // A text that no pattern understands must fail rather than pass without a check.
  expect(own || kept.length).toBeTruthy()
})
