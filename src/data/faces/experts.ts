import { DisplayNode, Label, Picture, pool } from '../../engine'
import { RoundRect } from '../../framework/utils/shapes'
import { getHeroTypeColor } from '../proxy/skins'
import { setRes } from '../utils/pictures'

/** What heroes are good at: tags drawn in code, and pictures. Strips, labels and pictures wait in pools between uses. */
const STRIP = 'heroExpert'
const LABEL = 'heroExpertLabel'
const IMAGE = 'expertImage'

const TAG = { width: 52, height: 29 }
const COLUMN = 1

const createLabel = () =>
  Object.assign(new Label(), {
    width: TAG.width,
    height: 27,
    y: 2,
    align: 'center',
    valign: 'middle',
    fontSize: 26,
    color: '#ffffff',
  })

function createTag(word: string): DisplayNode {
  const tag = Object.assign(RoundRect(TAG.width, TAG.height, 5, getHeroTypeColor(word)), TAG)
  tag.add(pool.take(LABEL, createLabel)).text = word
  return tag
}

function clear(strip: DisplayNode) {
  for (const tag of [...strip.children]) {
    for (const label of [...tag.children]) {
      label.detach()
      pool.give(LABEL, label)
    }
    tag.destroy()
  }
}

/** A strip with a tag for each of the first words, in a row or in a column. */
export function expert(words: string, direction = 0, count?: number): DisplayNode {
  const strip = pool.take(STRIP, () => new DisplayNode())
  clear(strip)
  words.split('；').forEach((word, i) => {
    if (!word || i >= (count ?? Number.POSITIVE_INFINITY)) return
    const tag = strip.add(createTag(word))
    if (direction === COLUMN) tag.y = i * (TAG.height + 3)
    else tag.x = i * (TAG.width + 10)
    strip.width = tag.x + TAG.width
    strip.height = tag.y + TAG.height
  })
  return strip
}

export function recoverExpert(strip?: DisplayNode | null) {
  if (!strip) return
  strip.detach()
  clear(strip)
  pool.give(STRIP, strip)
}

export function createExpertImage(word: string): Picture {
  const image = pool.take(IMAGE, () => new Picture())
  setRes(image, `common/${word}.png`)
  return image
}

export function recoverExpertImage(image?: Picture | null) {
  if (image) pool.give(IMAGE, image)
}
