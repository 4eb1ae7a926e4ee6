import type { Id } from '../../data/ids'
import type { HeroSkill } from '../../data/rows'
import type { RichText } from '../../engine'
import { htmlCustomTxt, type SegmentStyle } from '../../framework/utils/richText'
import { skillPower } from '../../rules/skillPower'

/** Markers that stand for a number in skill texts, each with the colour of the number. */
const colors: Record<string, string> = {
  '@m1@': '#3452a5',
  '@m2@': '#0a6b0a',
  '@p1@': '#d71e1e',
  '@r1@': '#ffffff',
}
const keys = Object.keys(colors)
const MARKERS = new RegExp(`(${keys.join('|')})`)
const WHITE = '#ffffff'

/** The colours above are made for paper. Beside white text these lighter ones replace them. */
const ON_NIGHT: Record<string, string> = { '#3452a5': '#8fb4ff', '#0a6b0a': '#74d67f', '#d71e1e': '#ff8a7a' }

const styleBeside = (textColor: string, style: SegmentStyle): SegmentStyle => {
  const color = textColor === WHITE && ON_NIGHT[style.color ?? '']
  return color ? { color, bold: true } : style
}

/** Tells the number that a panel shows for an attribute. */
export type AttributeSource = (type: string) => Id | undefined

const integer = (value?: Id) => Number.parseInt(String(value), 10) || 0

/** Texts of hero skills, whose numbers depend on the hero's attributes. */
export const HeroSkillAnalysisUtils = {
  keys,
  colors,

  /** Attributes by which skills grow. */
  COUNT_TYPE_ATTACK: '1',
  COUNT_TYPE_MAGIC_ATTACK: '2',
  COUNT_TYPE_REAL_ATTACK: '3',
  COUNT_TYPE_REAL_MAGIC_ATTACK: '4',

  /** Splits a text at its markers. Each part has a style of its own. */
  analysis(content: string): { text: string[]; attribute: SegmentStyle[] } {
    const text = content.split(MARKERS)
    if (!text.at(-1)) text.pop()
    const attribute = text.map((run): SegmentStyle => {
      const color = colors[HeroSkillAnalysisUtils.analysisAt(run)]
      if (!color) return {}
      return color === WHITE ? { color } : { color, bold: true, stroke: '3', strokeColor: WHITE }
    })
    return { text, attribute }
  },

  /** The marker with which a text begins, if it does. */
  analysisAt: (content: string): string => keys.find(key => content.startsWith(key)) ?? '',

  /** The number for a marker; any other part of a text stays as it is. The array is the skill's effect. */
  keysToValue(run: string, [type, rate, base]: string[], getAttributeFunc: AttributeSource): Id {
    if (!keys.includes(run)) return run
    return skillPower(integer(base), Number(rate) || 0, integer(getAttributeFunc(type)))
  },

  /** Shows a skill's text with its numbers as they stand now. */
  show(element: RichText, { des, skillEffect }: HeroSkill, color: string, source: AttributeSource) {
    const { text, attribute } = HeroSkillAnalysisUtils.analysis(des)
    const effects = String(skillEffect).split('|')
    const runs = text.flatMap((run, i) => [
      HeroSkillAnalysisUtils.keysToValue(run, effects, source),
      styleBeside(color, attribute[i]),
    ])
    htmlCustomTxt(element, { align: 'left', valign: 'top', height: 'auto', color }, ...runs)
  },
}
