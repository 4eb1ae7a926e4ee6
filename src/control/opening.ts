import { Words } from '../data/LanguageUtils'
import { loadUtils } from '../framework/loadUtils'
import { sceneLayer } from '../framework/sceneLayer'
import { hasView, UnknownView } from '../framework/views'
import { Control } from './Control'
import { type ListName, resManager } from './resManager'

/** What a screen does for its caller. */
export type Callback = (...args: never[]) => unknown

const TOAST = 'ShortTips'

/** Opens something. Of a screen that is still being built the player is told by a toast. */
function open(action: () => void) {
  try {
    action()
  } catch (error) {
    if (!(error instanceof UnknownView) || !hasView(TOAST)) throw error
    console.warn(error.message)
    Control.sTips(Words.TIPUTILS_NOT_OPEN)
  }
}

/** Loads resource lists, each after the one before. What follows always comes later than the call. */
export function load(lists: readonly ListName[], done: () => void) {
  const [name, ...rest] = lists
  loadUtils.load(resManager[name], () => (rest.length ? load(rest, done) : open(done)), null, true)
}

/** The same under the wait mark. */
export function loadWaiting(lists: readonly ListName[], done: () => void) {
  Control.wait()
  load(lists, () => {
    Control.removeWait()
    done()
  })
}

/** A view on display keeps its arguments when it is added again; this gives it the new ones. */
export function showAnew(view: string, args: unknown[]) {
  sceneLayer.remove(view)
  sceneLayer.add(view, args)
}

// Most operations differ only in their view, its arguments and its lists.

/** Shows a view at once: its pictures are those of the scene on display. */
export const shows =
  <Args extends unknown[] = []>(view: string) =>
  (...args: Args) =>
    open(() => sceneLayer.add(view, args))

/** The same, but what it says now takes the place of what it said before. */
export const showsAnew =
  <Args extends unknown[] = []>(view: string) =>
  (...args: Args) =>
    open(() => showAnew(view, args))

/** Shows a view when its lists have loaded, without the wait mark. */
export const loads =
  <Args extends unknown[] = []>(view: string, ...lists: ListName[]) =>
  (...args: Args) =>
    load(lists, () => sceneLayer.add(view, args))

/** Shows a view when its lists have loaded, under the wait mark. */
export const waits =
  <Args extends unknown[] = []>(view: string, ...lists: ListName[]) =>
  (...args: Args) =>
    loadWaiting(lists, () => sceneLayer.add(view, args))

/** Takes views off the display; one that is not shown stays as it is. */
export const closes =
  (...views: string[]) =>
  () => {
    for (const view of views) sceneLayer.remove(view)
  }
