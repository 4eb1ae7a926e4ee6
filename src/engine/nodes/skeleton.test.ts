/*
 * Plays a small figure of two bones and two slots against a headless clock, and checks its events,
 * displays and places. Before each test the figure is loaded from files in memory, built and put
 * on the stage, and a counter starts at 0 for its `stopped` events. The tests then move time by
 * hand, so each expected value follows from the key times in the data.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { loadSkeleton, type Skeleton, type SkeletonData, type SkeletonTemplate, stage } from '..'
import { png } from '../fixture'
import { type Hand, startHeadless } from '../headless'

const data: SkeletonData = {
  regions: { body1: [0, 0, 120, 150], body2: [120, 0, 120, 150], flash: [240, 0, 60, 60] },
  bones: [{ name: 'root' }, { name: 'body', parent: 'root', y: -75 }],
  slots: [
    { name: 'body', bone: 'body' },
    { name: 'flash', bone: 'body', show: -1 },
  ],
  skins: [
    {
      name: 'default',
      slots: { body: [{ region: 'body1' }, { region: 'body2' }], flash: [{ region: 'flash', x: -70 }] },
    },
  ],
  animations: [
    {
      name: 'Idle',
      ms: 1000,
      bones: {
        body: [
          [0, {}],
          [500, { y: -6 }],
          [1000, {}],
        ],
      },
    },
    {
      ...{
        name: 'ATK1',
        ms: 800,
        bones: {
          body: [
            [0, {}],
            [400, { x: -30, rotation: 90 }],
            [800, {}],
          ],
        },
      },
      slots: {
        flash: [
          [0, -1],
          [400, 0],
          [500, -1],
        ],
      },
    },
  ],
}

let hand: Hand
let template: SkeletonTemplate
let hero: Skeleton
let stops: number
beforeEach(() => {
  const files: Record<string, Uint8Array | string> = {
    'a.sk': JSON.stringify(data),
    'a.png': png(300, 150),
    'bad.sk': '{',
    'bad.png': png(300, 150),
  }
  hand = startHeadless({ files: url => files[url] })
  loadSkeleton('a.sk', loaded => {
    template = loaded as SkeletonTemplate
  })
  // The template is handed over in a later step, not inside `loadSkeleton`, so it can be built
  // from only after this.
  hand.step()
  hero = stage.add(template.build())
  stops = 0
  hero.on('stopped', () => stops++)
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

test('a missing or broken file gives null, once and later', () => {
  const done = vi.fn()
  loadSkeleton('none.sk', done)
  loadSkeleton('bad.sk', done)
  expect(done).not.toHaveBeenCalled()
  hand.run(100)
  expect(done.mock.calls).toEqual([[null], [null]])
})

test.each([1, 50])('a run at rate %d stops once, at its end', rate => {
  hero.rate = rate
  hero.play('ATK1')
  // At rate 50 this is 800 / 50 - 5 = 11 ms, at most 550 ms of the animation, so no end is due
  // yet.
  hand.run(800 / rate - 5)
  expect(stops).toBe(0)
  hand.run(1000)
  expect([stops, hero.duration, hero.animationCount]).toEqual([1, 800, 2])
})

test('a replaced, stopped or looping animation reports no end, and an unknown one ends at once', () => {
  // Gives the ends counted so far and sets the counter back, so each call reports its own stretch
  // of time.
  const run = (ms: number) => {
    hand.run(ms)
    const count = stops
    stops = 0
    return count
  }
  hero.play('ATK1')
  hand.run(700)
  hero.play('ATK1')
  // With `restart: false` the run begun one line above goes on; it passes 800 ms only in the
  // second stretch, at 700 + 200.
  hero.play('ATK1', false, { restart: false })
  expect([run(700), run(200)]).toEqual([0, 1])
  hero.play(1)
  hand.run(100)
  hero.pause()
  hand.run(5000)
  hero.resume()
  expect([run(600), run(200)]).toEqual([0, 1])
  hero.play(0, true)
  expect(run(3000)).toBe(0)
  hero.play('ATK1')
  hero.stop()
  expect(run(1000)).toBe(0)
  hero.play('Dance')
  // The first value is read before time moves: the end of an unknown animation is reported at the
  // end of a frame, not inside `play`.
  expect([stops, run(50), run(1000)]).toEqual([0, 1, 0])
  hero.play('Dance', true)
  expect(run(50)).toBe(0)
})

test('slots follow the keys of an animation, and a chosen display stays where there are no keys', () => {
  const shown = () => hero.slots.map(({ display }) => display)
  hero.showSlot('body', 1)
  expect([hero.slots[0], shown()]).toEqual([{ name: 'body', displays: 2, display: 1 }, [1, -1]])
  hero.play('ATK1')
  hand.run(450)
  expect(shown()).toEqual([1, 0])
  hand.run(400)
  expect(shown()).toEqual([1, -1])
  hero.play('Idle', true, { resetSlots: true })
  expect(shown()).toEqual([0, -1])
})

test('bones carry each other, and their slots', () => {
  hero.play('ATK1')
  // At 400 ms the body is at x -30, turned by 90 degrees, which carries the flash from 70 left of
  // the bone to 70 above it: -75 - 70 = -145.
  hand.step(400)
  const places = hero._look()?.parts?.map(({ matrix: { tx, ty } }) => [tx, ty].map(Math.round))
  expect(places).toEqual([
    [-30, -75],
    [-30, -145],
  ])
  template.destroy()
  hand.run(1000)
  expect(stops).toBe(1)
})
