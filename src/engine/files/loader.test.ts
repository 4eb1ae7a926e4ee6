/*
 * Checks how the loader names, shares, drops and retries files. A headless host serves a small
 * table of files and notes the addresses in `reads`, also while `isDown` makes it answer with
 * nothing. The tests step or run the time, since results are handed over on a frame, and then
 * compare callbacks, held names, picture sizes and the number of reads.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { type FileEntry, loader, Picture, stage, Texture } from '..'
import { png } from '../fixture'
import { type Hand, startHeadless } from '../headless'

const atlas = JSON.stringify({ image: 'title.png', frames: { 'common/ic_a.png': [0, 0, 30, 40] } })
/**
 * The fifth number is the page: `ic_c.png` lies in "large-1.png", `ic_b.png` in the first picture.
 */
const largeAtlas = JSON.stringify({ pages: 2, frames: { 'ic_b.png': [0, 0, 30, 40], 'ic_c.png': [0, 0, 30, 40, 1] } })
let reads: string[]
let hand: Hand
/** The line is down: no file can be had. */
let isDown: boolean
beforeEach(() => {
  reads = []
  isDown = false
  const files: Record<string, Uint8Array | string> = {
    'res/title.png': png(200, 100),
    'res/title.atlas': atlas,
    'res/bg.png': png(64, 32),
    'large.atlas': largeAtlas,
    'large.png': png(300, 100),
    'large-1.png': png(70, 50),
    'map.json': JSON.stringify({ 'common/ic_a.png': 'res/title.atlas', 'bg/night.png': 'res/bg.png' }),
    'names.txt': '战',
    'broken.atlas': '{}',
  }
  hand = startHeadless({
    files(url) {
      reads.push(url)
      return isDown ? undefined : files[url]
    },
  })
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

const picture = (skin: string) => Object.assign(stage.add(new Picture()), { skin })

test('a list completes once, on a later frame, whatever becomes of its files', () => {
  const heard: unknown[] = []
  const load = (name: string, ...urls: string[]) =>
    loader.load(
      urls.map(url => ({ url, type: 'text' })),
      { progress: share => heard.push(share), done: () => heard.push(name) },
    )
  loader.on('error', (entry: FileEntry) => heard.push(entry.url))
  load('first', 'names.txt', 'names.txt', 'none.txt')
  load('second', 'names.txt')
  load('empty')
  expect(heard).toEqual([])
  hand.step()
  // The repeated name counts once, so `first` has two files: 0.5 is its first, 1 completes
  // `second`, then the missing file is reported and brings `first` to 1. The empty list was
  // complete before any file was handled.
  expect([heard.splice(0), reads]).toEqual([
    [0.5, 1, 'none.txt', 1, 'empty', 'second', 'first'],
    ['names.txt', 'none.txt'],
  ])
  load('cached', 'names.txt')
  expect(heard).toEqual([])
  hand.step()
  expect([heard.splice(0), loader.get('names.txt'), loader.has('none.txt')]).toEqual([[1, 'cached'], '战', false])

  // a file that another screen drops before the list is complete is loaded again
  load('again', 'names.txt')
  // The file was held when it was asked for, so its job has fetched nothing; `deliver` finds it
  // gone and queues the job.
  loader.drop('names.txt')
  hand.run(50)
  expect([heard.splice(0), loader.get('names.txt')]).toEqual([[1, 'again'], '战'])

  loader.load([{ url: 'broken.atlas', type: 'atlas' }], { done: () => heard.push('broken') })
  hand.run(50)
  expect(heard).toEqual(['broken.atlas', 'broken'])
})

test('an atlas is held under its addresses, and its cuts under their short paths, until it is dropped', () => {
  // Names keep the "cdn:" prefix; the replacement shows only in the addresses that are read.
  loader.formatUrl = url => url.replace('cdn:', 'res/')
  const load = () => loader.load([{ url: 'cdn:title.png', type: 'atlas', jsonUrl: 'cdn:title.atlas' }])
  load()
  hand.step()
  const cut = loader.get<Texture>('common/ic_a.png')
  expect([cut?.width, cut?.height, loader.has('cdn:title.atlas')]).toEqual([30, 40, true])
  loader.alias('title', 'cdn:title.png')
  const shown = picture('common/ic_a.png')
  expect([shown.width, loader.get('title')]).toEqual([30, loader.get('cdn:title.png')])

  // The alias belongs to the same holding, so dropping it takes both addresses and the cut along.
  loader.drop('title')
  expect(['cdn:title.png', 'cdn:title.atlas', 'common/ic_a.png', 'title'].map(name => loader.has(name))).toEqual(
    Array(4).fill(false),
  )
  expect([cut?.destroyed, shown._look()?.picture?.texture.destroyed]).toEqual([true, true])
  load()
  hand.step()
  shown.skin = 'common/ic_a.png'
  expect([shown.texture?.destroyed, reads]).toEqual([
    false,
    ['res/title.atlas', 'res/title.png', 'res/title.atlas', 'res/title.png'],
  ])

  // a large one has several pictures
  loader.load([{ url: 'large.atlas', type: 'atlas' }])
  hand.step()
  expect(['ic_b.png', 'ic_c.png'].map(name => loader.get<Texture>(name)?.bitmap.width)).toEqual([300, 70])
})

test('pictures that no list has loaded are found through the atlas map', () => {
  const ready = vi.fn()
  loader.useAtlasMap('map.json', ready)
  const early = picture('common/ic_a.png')
  const sized = Object.assign(picture('common/ic_a.png'), { width: 50 })
  const late = picture('bg/night.png')
  const changed = picture('bg/night.png')
  // The skin changes before the picture is there, so the late arrival must not give this one a
  // size.
  changed.skin = ''
  expect([early.width, sized.width]).toEqual([0, 50])
  hand.run(100)
  expect(ready).toHaveBeenCalledTimes(1)
  expect([early.height, sized.width, late.width, changed.width]).toEqual([40, 50, 64, 0])
  expect(loader.get('bg/night.png')).toBeInstanceOf(Texture)

  loader.useAtlasMap('none.json', ready)
  hand.step()
  expect(ready).toHaveBeenCalledTimes(2)
})

test('pictures that could not be had show when the line is back', () => {
  isDown = true
  loader.useAtlasMap('map.json')
  const shown = picture('common/ic_a.png')
  hand.run(5000)
  expect(shown.width).toBe(0)
  expect(reads.length).toBeLessThan(10)
  isDown = false
  // The map is tried again after 2000 ms and then after 4000 more, about 6 seconds in, when the
  // line is back; the waiting picture is then looked up in it.
  hand.run(10_000)
  expect(shown.width).toBe(30)
})

test('a missing picture that is asked for again and again is tried no more often than that', () => {
  const shown = picture('none.png')
  for (let second = 0; second < 60; second++) {
    hand.run(1000)
    shown.skin = 'none.png'
  }
  // One first try, and at most one more for each of the 60 times it is asked for.
  expect(reads.length).toBeLessThanOrEqual(61)
  hand.run(60_000)
  // Left alone, the pauses double: tries come after about 2, 6, 14 and 30 seconds, and the next
  // would be due at 62.
  expect(reads.length).toBeLessThanOrEqual(66)
})
