/*
 * Checks which package entry applies, how two versions compare, and whether the game goes on or
 * asks for an update. The entries are built by hand and handed straight to `versions`, so no
 * version service is involved. The screen that would show the update is replaced by a mock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { type Comparison, type VersionEntry, versions } from './versions'

beforeEach(() => {
  startHeadless()
  createStore()
})

const none = { update: false, closed: false }
const optional = { update: true, closed: false }
const forced = { update: true, closed: true }

// For 2.5.900 against 2.5.901 the text '900' is smaller and both begin with 9, so the update may
// wait. '899' against '900' differs in the first digit and closes the version.
test.each<[local: string, current: string, Comparison]>([
  ['2.5.900', '2.5.900', none],
  ['2.5.900', '2.5.899', none],
  ['2.5.900', '2.5.901', optional],
  ['2.5.899', '2.5.900', forced],
  ['2.5.1000', '2.5.900', forced], // compared as texts
  ['2.6.0', '2.5.900', forced], // a client that is ahead, too
  ['1.5.900', '2.5.900', forced],
])('version %s, when %s is current', (local, current, result) => {
  expect(versions.appVersonContrast(local, current)).toEqual(result)
})

/**
 * The default zong2 of '1' does not begin 0.0.33, so on iOS these entries are passed over.
 */
const entry = (zong: string, zong2 = '1', more: Partial<VersionEntry> = {}): VersionEntry => ({
  ...{ zong, zong2, type: 0 },
  ...more,
})

test.each<[system: string, zong: string | undefined]>([
  ['android', '0.0.3'],
  ['ios', 'ios'],
  ['browser', '0.0.33'],
])('the entry of package 0.0.33 on %s', (systemType, zong) => {
  vi.stubGlobal('appShell', { systemType })
  // The order matters: 0.0.33 also begins with 0.0.3, so Android takes the first entry, while a
  // browser needs the whole text to match.
  const list = [entry('0.0.3'), entry('0.0.33'), entry('ios', '0.0')]
  expect(versions.__getHttpVerson(list)?.zong).toBe(zong)
  vi.unstubAllGlobals()
})

test.each<[what: string, entry: VersionEntry | undefined, server: string, asks: boolean]>([
  ['a released version', entry('', '', { anzhuo: config.ANDROID_V }), 'release', false],
  ['a version under review', entry('', '', { type: 1 }), 'examine', false],
  ['a version that the service does not tell of', undefined, 'release', false],
  ['an old version', entry('', '', { anzhuo: '2.5.901', content: '新的岛屿' }), 'release', true],
])('%s', (_, entry, server, asks) => {
  Object.assign(config, { socketReleaseAddress: 'release', socketExamineAddress: 'examine' })
  const goOn = vi.fn()
  Control.showAppVersitonUpdate = vi.fn()
  versions.__versonHandle(entry, goOn)
  expect(config.socketAddress).toBe(server)
  // When an update is due, `goOn` is handed to the update screen instead of being called.
  expect(goOn).toHaveBeenCalledTimes(asks ? 0 : 1)
  expect(Control.showAppVersitonUpdate).toHaveBeenCalledTimes(asks ? 1 : 0)
})
