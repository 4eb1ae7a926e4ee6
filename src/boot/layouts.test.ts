import { expect, test } from 'vitest'
import { catalogue } from '../../tools/art/catalogue'
import { readLayouts } from '../../tools/layouts'
import { type DisplayNode, type FileEntry, loader, stage, View } from '../engine'
import { png } from '../engine/fixture'
import { BaseScene, safeArea } from '../framework/BaseScene'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { viewClass, viewNames } from '../framework/views'
import { openLobby, show } from '../lobby/fixture'
import { openClient } from './fixture'
import { openRooms } from './rooms'

test('every layout is built and shown, with behaviours and pictures that exist', async () => {
  await openRooms()
  const pictures = new Map(catalogue().map(({ path, picture }) => [path, png(picture.width, picture.height)]))
  const map = JSON.stringify(Object.fromEntries([...pictures.keys()].map(path => [path, path])))
  const hand = openClient({ files: url => (url === 'fileconfig.json' ? map : pictures.get(url)) })
  loader.useAtlasMap('fileconfig.json')
  const faults: string[] = []
  const missing = (entry: FileEntry) => faults.push(entry.url)
  loader.on('error', missing)
  for (const name of Object.keys(readLayouts())) {
    try {
      const view = stage.add(new View(name))
      hand.run(50)
      view.destroy()
    } catch (error) {
      faults.push(`${name}: ${error}`)
    }
  }
  expect(faults).toEqual([])
})

/** Width of the stage on a tall phone, and its inset at the top. */
const TALL = 886
const INSET = 133

/** Where every node of a view stands in its parent, without the backgrounds, which also cover the inset. */
function places(node: DisplayNode, path: string): [path: string, place: string][] {
  const { height, width, x, y } = node
  const isBackground = safeArea.height > 0 && node.toStage({ x: 0, y: 0 }).y < 1
  return [
    ...(isBackground ? [] : [[path, [x, y, width, height].map(Math.round).join()] as [string, string]]),
    ...node.children.flatMap((child, i) => places(child, `${path}/${child.name || i}`)),
  ]
}

/** Screens, and panels that lie low over them, are laid out for the whole height of the stage. */
function isTall(name: string) {
  const view = new (viewClass(name))()
  return view instanceof BaseScene && view.params.safeArea && ['bottom', 'panel_low'].includes(view.params.layer)
}

function layOutScreens(inset: number, missing: number) {
  openLobby(TALL)
  safeArea.height = inset
  game.height -= missing
  const all = viewNames()
    .filter(isTall)
    .flatMap(name => {
      const shown = places(show<BaseScene>(name), name)
      sceneLayer.remove(name)
      // the view itself stands below the inset
      return shown.slice(1)
    })
  safeArea.height = 0
  return Object.fromEntries(all)
}

test('below a notch every screen is laid out as on a phone that is shorter by its height', async () => {
  await openRooms()
  expect(layOutScreens(0, INSET)).toMatchObject(layOutScreens(INSET, 0))
})
