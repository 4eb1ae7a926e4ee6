/*
 * Checks figures built from small skeleton files that a headless engine serves from memory. The
 * tests follow an effect from its loading to its return to the pool, change files while one is
 * still loading, and count the animations of a warm-up. Time passes through `hand`, so a file
 * requested by `init` arrives during a later step or run.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pool, Skeleton, stage } from '../engine'
import { png } from '../engine/fixture'
import { startHeadless } from '../engine/headless'
import { CommonDragon } from './CommonDragon'
import { DragonBase } from './DragonBase'
import { TempletFactory } from './TempletFactory'

const SIGN = 'flash'
const animation = (name: string, ms: number) => ({ name, ms })
const skeleton = (...animations: object[]) =>
  JSON.stringify({
    regions: {},
    bones: [{ name: 'root' }],
    slots: [],
    skins: [{ name: 'default', slots: {} }],
    animations,
  })
const files: Record<string, string> = {
  'dragon/flash.sk': skeleton(animation('go', 300)),
  'dragon/other.sk': skeleton(animation('go', 300)),
  'dragon/hero.sk': skeleton(animation('Idle', 1000), animation('Move', 600), animation('ATK1', 700)),
}

let hand: ReturnType<typeof startHeadless>

beforeEach(() => {
  // Templates are kept for the whole module. Without this, a later test would find them loaded and
  // its callbacks would come at once.
  for (const path of Object.keys(files)) TempletFactory.destroyTemplet(path)
  // The lookup leaves out the query that an address may carry; whatever is not in `files` is
  // answered with a small picture.
  hand = startHeadless({ files: url => files[url.split('?')[0]] ?? png(8, 8) })
})

test('an effect plays once, goes back to its pool, leaves the display and calls back', () => {
  const done = vi.fn()
  const effect = stage.add(new CommonDragon())
  effect.init('dragon/flash.sk', 1, done, SIGN)
  hand.run(250)
  expect(done).not.toHaveBeenCalled()
  // 250 ms is short of the 300 ms animation; 400 ms in all leaves room for loading as well.
  hand.run(150)
  expect(done).toHaveBeenCalledOnce()
  expect(effect.parent).toBeFalsy()
  expect(effect.isReady).toBe(false)
  expect(pool.take(SIGN, () => new CommonDragon())).toBe(effect)
})

test('an effect stopped before its file is there and used again shows the new figure alone', () => {
  const first = vi.fn()
  const second = vi.fn()
  const effect = stage.add(new CommonDragon())
  effect.init('dragon/flash.sk', 1, first, SIGN)
  effect.stop()
  expect(first).toHaveBeenCalledOnce()
  // `take` runs before `add`, so the effect is out of the pool and on the stage again when `init`
  // follows.
  expect(pool.take(SIGN, () => new CommonDragon())).toBe(stage.add(effect))
  effect.init('dragon/other.sk', 1, second, SIGN, true)
  hand.run(1000)
  expect(effect.children[0].children).toHaveLength(1)
  expect(first).toHaveBeenCalledOnce()
  // With the last argument of `init` true, 1000 ms go by without a callback although `go` lasts
  // 300 ms; `stop` brings it.
  expect(second).not.toHaveBeenCalled()
  effect.stop()
  expect(second).toHaveBeenCalledOnce()
})

test('a figure that changes its skin while one is loading shows the last one alone', () => {
  const figure = stage.add(new DragonBase())
  figure.init('dragon/hero.sk')
  figure.init('dragon/other.sk')
  hand.run(100)
  expect(figure.c.children).toEqual([figure.skeleton])
  // `other.sk` has one animation and `hero.sk` three, so the count tells which file won.
  expect(figure.skeleton?.animationCount).toBe(1)
})

test('a warm-up goes through every animation and calls back once the figure has been drawn', () => {
  const play = vi.spyOn(Skeleton.prototype, 'play')
  const done = vi.fn()
  const figure = stage.add(new DragonBase())
  figure.init('dragon/hero.sk')
  figure.cache(done)
  while (!figure.isReady) hand.step()
  expect(done).not.toHaveBeenCalled()
  hand.run(100)
  // The numbers are places in the file: Move, ATK1, and then Idle, at which the warm-up ends.
  expect(play.mock.calls.map(([name]) => name)).toEqual([1, 2, 0])
  expect(done).toHaveBeenCalledOnce()
})

test('a template is loaded once and its absence is told by name', () => {
  expect(() => TempletFactory.createInstance('dragon/none.sk')).toThrow('name:dragon/none.sk')
  const ready = vi.fn()
  TempletFactory.createTemplet('dragon/flash.sk', ready)
  expect(ready).not.toHaveBeenCalled()
  hand.step()
  TempletFactory.createTemplet('dragon/flash.sk', ready)
  // The first call had to wait for the file; the second found the template and called back before
  // returning.
  expect(ready).toHaveBeenCalledTimes(2)
})
