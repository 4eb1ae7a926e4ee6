import { sameId, toArray } from '../cells'
import { isOfClass } from '../heroes'
import type { Cell, EffectOptions, FightEntry, LastFightRecord } from '../records'
import { type Conditions, when } from './condition'

type Entries = Record<`h${string}`, FightEntry | undefined>

/** A condition on the acting player's heroes in the last fight; never met in the first round. */
const afterFight = (
  isMet: (entries: Entries, options: EffectOptions, coe: string[], record: LastFightRecord) => boolean | undefined,
) =>
  when(options => {
    const { ivo, cardData, lastFightRecord: record } = options
    return !!record && isMet(record[`p${ivo.uid}`] ?? {}, options, toArray(cardData.triggerReqCoe), record)
  })

/** Damage that a hero dealt; NaN for a hero who did not fight, so that no comparison holds. */
const hurt = (entries: Entries, heroID: Cell) => entries[`h${heroID}`]?.hurt ?? Number.NaN

/** The part of the player's damage that one hero dealt; also NaN when no hero dealt any. */
const hurtShare = (entries: Entries, heroID: Cell) => {
  const total = Object.values(entries).reduce((sum, entry) => sum + (entry?.hurt ?? 0), 0)
  return hurt(entries, heroID) / total
}

/** How the last fight went. */
export const lastFight: Conditions = {
  f28: afterFight((entries, _, [heroID]) => (entries[`h${heroID}`]?.surplusHp ?? 0) > 0),
  /** Counts the opponent's fallen heroes. */
  f29: afterFight((_, { evo }, [count], record) => {
    const entries: Entries = record[`p${evo.uid}`] ?? {}
    const fallen = evo.fightHeroVOS.filter(({ heroID }) => (entries[`h${heroID}`]?.surplusHp ?? 1) <= 0)
    return fallen.length >= Number(count)
  }),
  f30: afterFight((entries, _, [heroID, least]) => hurt(entries, heroID) >= Number(least)),
  f31: afterFight((entries, _, [heroID, least]) => hurtShare(entries, heroID) >= Number(least)),
  f32: afterFight((entries, _, [heroID, most]) => hurtShare(entries, heroID) <= Number(most)),
  f33: afterFight((entries, { ivo }, [raceOrDuty, least]) => {
    const heroes = ivo.fightHeroVOS.filter(({ heroID }) => isOfClass(heroID, raceOrDuty))
    return heroes.reduce((sum, { heroID }) => sum + Math.trunc(hurt(entries, heroID) || 0), 0) >= Number(least)
  }),
  f34: afterFight((_, { ivo }, __, { wid }) => sameId(wid, ivo.uid)),
  f35: afterFight((_, { ivo }, __, { wid }) => !sameId(wid, ivo.uid)),
}
