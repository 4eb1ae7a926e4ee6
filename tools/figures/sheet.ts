/*
 * Renders a contact sheet of skeleton animations, eight moments to a strip. Words from the command
 * line choose the models, which are packed, read back from their JSON and played by a small
 * interpreter of bones, slots and keys. Strips are then laid out on one canvas and written as a
 * PNG. It runs from top to bottom as a script and stops with an error if nothing matches, which
 * includes a call without words.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { createCanvas, type Image, loadImage, type SKRSContext2D } from '@napi-rs/canvas'
import type { SkeletonData } from '../../src/engine'
import { draw as drawPage } from '../art/render'
import { skeletons } from '.'
import type { Pose } from './model'
import { pack } from './pack'

// Frames of skeletons to look at: npx tsx tools/figures/sheet.ts GuangLing gltx tower/jfd
// Draws each animation of the skeletons whose paths hold one of the words into build/figures.png.

const FRAMES = 8
const GROUND = '#2A667C'

type Animation = SkeletonData['animations'][number]

const REST: Required<Pose> = { x: 0, y: 0, rotation: 0, scaleX: 1, scaleY: 1 }
function poseAt(keys: [number, Pose][] = [[0, REST]], ms: number): Required<Pose> {
  // Past the last key this is -1, for which at() gives the last key, so its pose is held. At 0 the
  // first key serves as both ends and is held too. An empty list falls back to REST.
  const next = keys.findIndex(([at]) => at > ms)
  const [end, to] = keys.at(next) ?? [0, REST]
  const [start, from] = next > 0 ? keys[next - 1] : [end, to]
  // Between keys at 400 and 520, a time of 460 gives 0.5. Equal ends give 0, which avoids a
  // division by zero.
  const share = end > start ? (ms - start) / (end - start) : 0
  const pose = { ...REST }
  for (const name of Object.keys(REST) as (keyof Pose)[]) {
    const a = from[name] ?? REST[name]
    pose[name] = a + ((to[name] ?? REST[name]) - a) * share
  }
  return pose
}

function draw(pen: SKRSContext2D, file: SkeletonData, image: Image, { bones = {}, slots = {} }: Animation, ms: number) {
  // Goes up to the root first, so that the parents' transforms are applied before the bone's own.
  // A pose adds to the bone's place and rotation but multiplies its scale.
  const place = (name?: string) => {
    const bone = file.bones.find(bone => bone.name === name)
    if (!bone) return
    place(bone.parent)
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = bone
    const pose = poseAt(bones[bone.name], ms)
    pen.translate(x + pose.x, y + pose.y)
    pen.rotate(((rotation + pose.rotation) * Math.PI) / 180)
    pen.scale(scaleX * pose.scaleX, scaleY * pose.scaleY)
  }
  for (const slot of file.slots) {
    // The latest key that has been reached chooses the picture. Before the first one the slot's
    // own choice counts, then picture 0; an index without a picture draws nothing.
    const key = slots[slot.name]?.findLast(([at]) => at <= ms)
    const display = file.skins[0].slots[slot.name]?.[key?.[1] ?? slot.show ?? 0]
    if (!display) continue
    const { region, x = 0, y = 0 } = display
    const [sx, sy, w, h] = file.regions[region]
    pen.save()
    place(slot.bone)
    pen.drawImage(image, sx, sy, w, h, x - w / 2, y - h / 2, w, h)
    pen.restore()
  }
}

const words = process.argv.slice(2)
const chosen = Object.entries(skeletons()).filter(([path]) => words.some(word => path.includes(word)))
if (!chosen.length) throw new Error(`No skeleton is named ${words.join(' or ')}`)
const rows = await Promise.all(
  chosen.map(async ([path, model]) => {
    const { sk, png } = await pack(model, drawPage)
    const file: SkeletonData = JSON.parse(sk)
    return { path, file, image: await loadImage(png) }
  }),
)

const strips = rows.flatMap(row => row.file.animations.map(animation => ({ ...row, animation })))
const columns = strips.length > 9 ? 2 : 1
/**
 * Twelve strips, for example, go into two columns of 190 pixel cells: 3040 wide and 1140 high.
 */
const CELL = columns === 1 ? 320 : 190
const canvas = createCanvas(FRAMES * CELL * columns, Math.ceil(strips.length / columns) * CELL)
const pen = canvas.getContext('2d')
pen.fillStyle = GROUND
pen.fillRect(0, 0, canvas.width, canvas.height)
pen.fillStyle = '#FFFFFF'
pen.font = '13px sans-serif'
strips.forEach(({ path, file, image, animation }, i) => {
  const left = (i % columns) * FRAMES * CELL
  const top = Math.floor(i / columns) * CELL
  const standing = /^(dragon\/[A-Z]|tower)/.test(path)
  const zoom = path.startsWith('tower') ? 0.65 : path.startsWith('face') ? 0.5 : path.endsWith('miwu') ? 0.15 : 1
  for (let frame = 0; frame < FRAMES; frame++) {
    pen.save()
    pen.beginPath()
    pen.rect(left + frame * CELL, top, CELL, CELL)
    pen.clip()
    pen.translate(left + (frame + 0.5) * CELL, top + CELL * (standing ? 0.86 : 0.65))
    pen.scale((CELL / 280) * zoom, (CELL / 280) * zoom)
    // The last frame is taken 1 ms before the end, so a key that lies exactly on the end is not
    // yet reached.
    draw(pen, file, image, animation, (animation.ms * frame) / (FRAMES - 1) - (frame === FRAMES - 1 ? 1 : 0))
    pen.restore()
  }
  pen.fillText(`${path} ${animation.name} ${animation.ms}`, left + 6, top + 14)
})
const out = join(import.meta.dirname, '../../build/figures.png')
mkdirSync(join(out, '..'), { recursive: true })
writeFileSync(out, canvas.toBuffer('image/png'))
console.log(`${out}: ${strips.length} animations of ${rows.length} skeletons`)
