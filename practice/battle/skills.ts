import skillRows from '../../assets/tables/excel_heroskill.json'

/** Attributes by the ids under which the client knows them. */
export const ATTRIBUTE = {
  health: 1,
  attack: 2,
  spellPower: 3,
  attackSpeed: 4,
  range: 5,
  armour: 6,
  resistance: 7,
  speed: 8,
  hit: 9,
  dodge: 10,
  critical: 11,
  criticalDamage: 12,
  damageUp: 14,
  damageDown: 15,
  armourPenetration: 16,
  magicPenetration: 17,
} as const

/** What a skill does on the board, as its text tells. */
export interface Skill {
  id: number
  /** Magic resistance stands against it instead of armour. */
  magical: boolean
  /** Attack or spell power, of which so much counts. */
  attribute: number
  ratio: number
  base: number
  /** Whom it is for, how many at the most, and how far from the first one the others may stand. */
  aim: Aim
  /** Frames of the animation before and after the blow. */
  before: number
  after: number
  /** What makes it ready: frames, own attacks or hits taken. */
  charge: 'time' | 'attacks' | 'hits' | 'never'
  needed: number
  atStart: number
}

interface Aim {
  on: 'enemies' | 'friends' | 'self'
  count: number
  around: number
  /** Shields for the same amount. */
  shield?: true
  /** Goes on for so many seconds at a fifth of the blow. */
  lasting?: number
  /** Keeps its targets from doing anything for so many seconds. */
  stuns?: number
}

const FRAMES = 60
const one: Aim = { on: 'enemies', count: 1, around: 0 }
const area: Aim = { on: 'enemies', count: 5, around: 1 }
const heal = (count: number): Aim => ({ on: 'friends', count, around: 14 })

/** By hero line; the others strike one enemy. */
const AIMS: Record<number, Aim> = {
  101: heal(2),
  102: area,
  103: { on: 'enemies', count: 3, around: 3 },
  106: { ...one, lasting: 3 },
  107: { on: 'friends', count: 3, around: 1 },
  108: area,
  109: { ...area, stuns: 1 },
  201: { ...one, stuns: 1 },
  203: area,
  204: area,
  205: { ...heal(1), shield: true },
  206: { on: 'self', count: 1, around: 0, shield: true },
  207: area,
  208: area,
  302: { ...one, stuns: 1 },
  303: { on: 'enemies', count: 3, around: 3 },
  304: { ...one, lasting: 3 },
  307: area,
  308: heal(4),
  309: { on: 'enemies', count: 2, around: 3 },
  404: area,
  405: area,
  408: area,
  410: area,
  501: area,
  502: { on: 'self', count: 1, around: 0 },
  504: heal(3),
  505: area,
  506: { ...one, stuns: 1 },
}

const CHARGES: Record<number, Skill['charge']> = { 1: 'time', 2: 'attacks', 3: 'never', 8: 'hits' }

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
