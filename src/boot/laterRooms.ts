import { readers as adventure } from '../adventure'
import { readers as fight } from '../fight'
import { FightAnalysis } from '../fight/FightAnalysis'
import { SkillFactory } from '../fight/units/SkillFactory'
import { readers as guide } from '../guide'
import { readers as lobby } from '../lobby'
import { readers as match } from '../match'

/** Readers of the rooms that are not seen before the login: one script, since none of them is ever needed alone. */
export const readers = [...fight, ...match, ...lobby, ...adventure, ...guide]

// scripts of mini-game hosts reach these by name, too, like those of `publish`
Object.assign(globalThis, { FightAnalysis, SkillFactory })
