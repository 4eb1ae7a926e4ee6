/*
 * Checks which marks a timeline raises, and when it completes, while frames are moved on by hand.
 * Marks and completion go into one list, so their order is tested too. Without an `fps` the
 * timeline runs at 60, which makes its 60 frames last 1000 ms.
 */
import { beforeEach, expect, test } from 'vitest'
import { DisplayNode, Timeline } from '..'
import { type Hand, startHeadless } from '../headless'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

const make = () => {
  const node = new DisplayNode()
  const spec = {
    frames: 60,
    tracks: [
      {
        node: '',
        set: 'x',
        keys: [
          [0, 0],
          [30, 300],
          [60, 0, 'quartOut'],
        ],
      },
      {
        node: '',
        set: 'visible',
        keys: [
          [0, false],
          [30, true],
        ],
      },
    ],
    marks: { 0: ['begin'], 30: ['hit', 'flash'] },
  } as const
  const timeline = new Timeline(spec, () => node)
  const heard: string[] = []
  timeline.on('mark', name => heard.push(name)).on('complete', () => heard.push('complete'))
  return { node, timeline, taken: () => heard.splice(0).join(' ') }
}

test('every mark is raised in order, also in a long frame', () => {
  const { node, timeline, taken } = make()
  timeline.mark(30, 'sound')
  timeline.mark(60, 'end')
  timeline.play()
  // The first frame shows at once, but its marks wait for the next advance.
  expect([node.visible, taken()]).toEqual([false, ''])
  hand.step(250)
  expect([node.x, timeline.frame, taken()]).toEqual([expect.closeTo(150), 15, 'begin'])
  hand.step(2000)
  expect([node.x, node.visible, timeline.frame, taken()]).toEqual([0, true, 60, 'hit flash sound end complete'])
  hand.run(100)
  // Marks before the starting frame are not raised, so `begin` stays out this time.
  timeline.play(29)
  expect(node.visible).toBe(false)
  hand.run(1000)
  expect(taken()).toBe('hit flash sound end complete')
})

test('a run that loops, is stopped or is replaced never completes', () => {
  const { node, timeline, taken } = make()
  timeline.play()
  hand.run(400)
  timeline.play(40)
  hand.run(100)
  timeline.stop(30)
  hand.run(1000)
  expect([node.x, timeline.frame, taken()]).toEqual([300, 30, 'begin'])
  timeline.play(0, true)
  // 2400 ms are 144 frames: two rounds of 60 and 24 more, hence three times `begin`.
  hand.step(2400)
  expect([timeline.frame, taken()]).toEqual([24, 'begin hit flash begin hit flash begin'])
  // Stopping inside a handler ends the run at once, so `flash` on the same frame is not raised.
  timeline.on('mark', () => timeline.stop())
  hand.step(2000)
  expect(taken()).toBe('hit')
})
