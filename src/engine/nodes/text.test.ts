/*
 * Checks how texts are measured, broken into lines, aligned and scrolled, and how links and text
 * fields behave. Most tests use font size 20, for which a line is 24 high and a Chinese character
 * about 20 wide, so the expected numbers are multiples of these. Sizes are read straight after a
 * change, with no step of the clock, since a text is laid out again when it is next asked for.
 */
import { beforeEach, expect, test } from 'vitest'
import { Button, Label, RichText, stage, TextInput } from '..'
import { type Hand, startHeadless } from '../headless'
import { layoutText } from './textblock'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

/**
 * The settings come last, so they can replace the font size of 20.
 */
const label = (settings: Partial<Label>) => Object.assign(new Label(), { fontSize: 20 }, settings)

test('the size of a label is right as soon as something has changed it', () => {
  const text = label({ text: '出战' })
  const { width, height } = text
  expect(width).toBeCloseTo(40, 0)
  text.text = '出战英雄'
  expect(text.width).toBeCloseTo(2 * width)
  text.text = '出战\n英雄'
  expect([text.width, text.height]).toEqual([width, 2 * height])
  text.leading = 10
  expect(text.height).toBe(2 * height + 10)
  text.fontSize = 40
  expect(text.width).toBeCloseTo(2 * width)
  Object.assign(text, { width: 300, height: 20 })
  expect([text.width, text.height]).toEqual([300, 20])
  // A set size does not change the laid-out text: two lines of 48 with a gap of 10 make 106,
  // though the label is 20 high.
  expect(text.textHeight).toBeGreaterThan(height)
  Object.assign(text, { width: undefined, height: undefined, text: '' })
  expect([text.width, text.height]).toEqual([0, 0])
})

test('Chinese breaks between any two characters, words stay whole, emoji too', () => {
  // At 79 only three characters fit, so eight need 3 + 3 + 2. The long word has no place to break
  // and is cut between its letters.
  const cases: [text: string, width: number, lines: number][] = [
    ['出战英雄出战英雄', 81, 2],
    ['出战英雄出战英雄', 79, 3],
    ['hello hello', 60, 2],
    ['出战hello', 70, 2],
    ['👨‍👩‍👧👨‍👩‍👧', 1.5 * label({ text: '👨‍👩‍👧' }).width, 2],
    ['aaaaaaaaaaaaaaaaaaaaaaaa', 100, 3],
  ]
  for (const [text, width, lines] of cases) {
    const node = label({ text, width, wordWrap: true })
    expect([text, node.textHeight / 24]).toEqual([text, lines])
    expect(node.textWidth).toBeLessThanOrEqual(width)
  }
})

test('a closing mark never begins a line', () => {
  const node = label({ text: '出战，英雄。', width: 41, wordWrap: true })
  expect(node.textHeight / 24).toBe(2)
  // the visible part of the line is in the middle
  const centred = Object.assign(new RichText(), { fontSize: 20, width: 40, align: 'center' })
  // The text is 60 wide in 40. Half of the 20 that stick out counts as empty, so the line is
  // centred with -10 to spare and begins at -5.
  centred.setRuns([{ text: '出战，', link: 'hero' }])
  expect(centred.links[0].rects[0].x).toBeCloseTo(-5)
})

test('no character or number is left alone on the last line of a paragraph', () => {
  // Gives each line as a string; "|" would stand between pieces of different runs.
  const lines = (width: number, ...texts: string[]) =>
    layoutText(
      texts.map(text => ({ text, color: '', bold: false, stroke: 0, strokeColor: '' })),
      { fontSize: 20, leading: 0, align: 'left', width, wrap: true },
    ).lines.map(({ pieces }) => pieces.map(({ text }) => text).join('|'))
  // In the third case 出 would be alone, so 雄 joins it and brings its comma along. An opening mark
  // moves with its character too. The line before must keep at least two atoms, else nothing
  // moves.
  const cases: [width: number, texts: string[], lines: string[]][] = [
    [81, ['出战英雄出'], ['出战英', '雄出']],
    [81, ['出战英雄出。\n出'], ['出战英', '雄出。', '出']],
    [81, ['出战英', '雄，出'], ['出战英', '雄，出']],
    [81, ['出战《英雄'], ['出战', '《英雄']],
    [81, ['出战英雄出战'], ['出战英雄', '出战']],
    [81, ['出战英雄+15%'], ['出战英', '雄+15%']],
    // lines that have no character to spare: a column of characters, a pair, a long word
    [21, ['出战英'], ['出', '战', '英']],
    [41, ['出战英'], ['出战', '英']],
    [60, ['hello英'], ['hello', '英']],
  ]
  for (const [width, texts, expected] of cases) expect(lines(width, ...texts)).toEqual(expected)
})

test('a name cannot turn the rest of its line around', () => {
  const look = { color: '', bold: false, stroke: 0, strokeColor: '' }
  const style = { fontSize: 20, leading: 0, align: 'left', wrap: false } as const
  const [line] = layoutText([{ text: '\u202E阿明\u2066达成5连胜', ...look }], style).lines
  expect(line.pieces.map(({ text }) => text)).toEqual(['阿明达成5连胜'])
})

test('a text that is scrolled inside its size stays in its range', () => {
  const node = label({ text: '一\n二\n三', height: 30, overflow: 'scroll' })
  // The setter keeps 1000 and the getter limits it to the present text, so the shorter text below
  // needs no new scroll position: 72 - 30 = 42 becomes 48 - 30 = 18.
  node.scrollY = 1000
  expect(node.scrollY).toBe(3 * 24 - 30)
  node.text = '一\n二'
  expect(node.scrollY).toBe(2 * 24 - 30)
})

test('rich text shows runs, wraps them and knows where its links are', () => {
  const rich = Object.assign(new RichText(), { fontSize: 20, width: 100 })
  rich.setRuns([{ text: '<b>&' }, { text: '\n出战' }, { text: '英雄英雄', color: '#ff0000', link: 'hero' }])
  expect(rich.height).toBe(3 * 24)
  // One link that runs over two lines has a rectangle on each; the first begins at 40, after the
  // two characters of the run before it.
  const [{ link, rects }] = rich.links
  expect(link).toBe('hero')
  expect(rects.map(({ x, y, width }) => [x, y, width].map(Math.round))).toEqual([
    [40, 24, 40],
    [0, 48, 40],
  ])
  rich.height = 172
  rich.valign = 'middle'
  // The text is 72 high in 172, so half of the free 100 is above it, and the second line is at 50
  // + 24.
  expect(rich.links[0].rects[0].y).toBe(74)
  rich.height = 'auto'
  expect(rich.height).toBe(72)
})

test('a text field drops characters that it does not allow, and is left by a tap elsewhere', () => {
  const input = Object.assign(stage.add(new TextInput()), { width: 200, height: 40, maxChars: 3, prompt: 'name' })
  hand.tap(input)
  expect(input.editing).toBe(true)
  hand.type(input, '出战英雄')
  expect(input.text).toBe('出战英')
  hand.tap(900, 900)
  expect(input.editing).toBe(false)
  // a text that is longer than the field ends at its edge
  expect(input._look()?.text?.window).toEqual({ x: 0, y: 0, width: 200, height: 40 })
  hand.tap(input)
  // Taking the field off the stage ends the editing as a tap elsewhere does.
  input.detach()
  expect(input.editing).toBe(false)
  input.digitsOnly = true
  hand.type(input, 'a1b2')
  expect(input.text).toBe('12')
})

test('a caption gives a button no size', () => {
  expect(Object.assign(new Button(), { label: 'play' }).width).toBe(0)
})
