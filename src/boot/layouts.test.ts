import { expect, test } from 'vitest'
import { catalogue } from '../../tools/art/catalogue'
import { readLayouts } from '../../tools/layouts'
import { type FileEntry, loader, stage, View } from '../engine'
import { png } from '../engine/fixture'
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
