import { readers as adventure } from '../adventure'
import { readers as fight } from '../fight'
import { FightAnalysis } from '../fight/FightAnalysis'
import { SkillFactory } from '../fight/units/SkillFactory'
import { readers as guide } from '../guide'
import { readers as lobby } from '../lobby'
import { readers as match } from '../match'

/** The rooms that nobody sees before the login: one script, since none of them is ever needed alone. */
export const readers = [...fight, ...match, ...lobby, ...adventure, ...guide]

// known to the scripts of hosts like the names that the start publishes
Object.assign(globalThis, { FightAnalysis, SkillFactory })
