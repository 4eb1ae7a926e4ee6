import { type DisplayNode, Label, type Skeleton } from '../engine'

const SIGN = 'animation_name'

/** For developers: plays the next animation of a figure once, and names it above. */
export function showNextAnimation(figure: DisplayNode, skeleton: Skeleton | undefined) {
  if (!skeleton) return
  const next = ((figure.tag[SIGN] ?? 0) + 1) % skeleton.animationCount
  figure.tag[SIGN] = next
  skeleton.play(next, false)
  const label = (figure.child(SIGN) as Label | undefined) ?? figure.add(Object.assign(new Label(), { name: SIGN }))
  Object.assign(label, { fontSize: 30, color: '#ffffff', stroke: 4, text: skeleton.nameOf(next) })
}
