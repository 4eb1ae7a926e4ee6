import skillRows from '../../assets/tables/excel_heroskill.json'
import { AIMS, type Aim, one } from './aims'
import { ATTRIBUTE } from './attributes'

/** What a skill does on the board, as its text tells. */
export interface Skill {
  id: number
  /** Whether magic resistance softens it instead of armour. */
  magical: boolean
  /** Attack or spell power; `ratio` is the share of it that is added to `base`. */
  attribute: number
  ratio: number
  base: number
  aim: Aim
  /** Frames of the animation before and after the blow. */
  before: number
  after: number
  /** What makes it ready: frames, own attacks or hits taken. For 'chance', `needed` of 100 common attacks bring it. */
  charge: 'time' | 'attacks' | 'hits' | 'chance'
  needed: number
  atStart: number
}

const FRAMES = 60

const CHARGES: Record<number, Skill['charge']> = { 1: 'time', 2: 'attacks', 3: 'chance', 8: 'hits' }

const skills = new Map(
  skillRows.map((row): [number, Skill] => {
    const [kind, ratio, base] = row.skillEffect.split('|').map(Number)
    const charge = CHARGES[row.cdType]
    const unit = charge === 'time' ? FRAMES : 1
    return [
      row.skillID,
      {
        id: row.skillID,
        magical: kind === 2 || row.skillDescribe.includes('@m'),
        attribute: kind === 2 ? ATTRIBUTE.spellPower : ATTRIBUTE.attack,
        ratio,
        base,
        aim: AIMS[Math.floor(row.skillID / 100)] ?? one,
        before: row.atk_prev,
        after: row.atk_after,
        charge,
        needed: row.skillCD * unit,
        atStart: row.startCD * unit,
      },
    ]
  }),
)

/** The number in the text of an effect. */
export const amountOf = (id: number) => skills.get(id)?.base ?? 0

/** The common attack and the skill of a hero, from the cell of the table that names both. */
export function skillsOf(cell: string): { attack: Skill; skill: Skill } {
  const [attack, skill] = cell.split('|').map(id => skills.get(Number(id)))
  if (!attack || !skill) throw new Error(`unknown skills ${cell}`)
  return { attack: { ...attack, aim: one }, skill }
}
