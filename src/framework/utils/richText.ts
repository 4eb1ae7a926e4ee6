import type { RichRun, RichText } from '../../engine'

/** Widths of outlines may be written with their unit: "4px". */
type Pixels = number | string

/** Settings of the whole text; its colour counts for segments that set none. */
interface TextStyle
  extends Partial<Pick<RichText, 'align' | 'valign' | 'fontSize' | 'width' | 'color' | 'strokeColor'>> {
  height?: number | 'auto'
  stroke?: Pixels
}

export interface SegmentStyle {
  color?: string
  bold?: boolean
  stroke?: Pixels
  strokeColor?: string
  /** Name of the link, if the segment is one. */
  underline?: string
}

const LINE_BREAK = '/br'

const pixels = (width: Pixels = 0) => Number.parseFloat(String(width)) || 0

/** Shows segments of text, each followed by its style. */
export function htmlCustomTxt(element: RichText, style: TextStyle, ...segments: (string | number | SegmentStyle)[]) {
  const { stroke, ...settings } = style
  Object.assign(element, settings, stroke === undefined ? {} : { stroke: pixels(stroke) })
  const runs: RichRun[] = []
  for (let i = 0; i < segments.length; i += 2) {
    const look = (segments[i + 1] ?? {}) as SegmentStyle
    runs.push({
      text: String(segments[i]).replaceAll(LINE_BREAK, '\n'),
      color: look.color ?? style.color ?? '#ffffff',
      bold: look.bold ?? false,
      stroke: pixels(look.stroke),
      strokeColor: look.strokeColor ?? '#000000',
      link: look.underline,
    })
  }
  element.setRuns(runs)
}
