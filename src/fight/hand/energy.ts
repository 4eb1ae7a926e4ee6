/*
 * Animates a gain of energy: orbs fly one after another from a point of the hand into the bar,
 * while a label with the amount rises and fades. Orbs and labels come from a pool and go back to
 * it when their last tween is done.
 */
import { Data } from '../../data/Data'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { Label, Picture, type Point, pool, tweens } from '../../engine'
import { sound } from '../../framework/sound'
import type { SelfHand } from './SelfHand'

const ORB = 'grow_light_image'
const LABEL = 'grow_label'

const ORB_GAP_MS = 100
const FLIGHT_MS = 350
const RISE_MS = 500
const FADE_MS = 200

const LOOK = { color: '#55d5ff', strokeColor: '#000000', mouseEnabled: false }

/** Energy that the player has gained flies from a point of the hand into the bar. */
export function showEnergyGain(hand: SelfHand, from: Point, amount: number) {
  const { c_exp, power } = hand
  const target = { x: c_exp.x + power.x, y: c_exp.y + power.y }
  // For an amount of 3 the orbs start at 0, 100 and 200 ms and land at 350, 450 and 550 ms. Only
  // the last one moves the guide on.
  for (let i = 0; i < amount; i++) {
    flyOrb(hand, from, target, i * ORB_GAP_MS, () => {
      sound.playSound('getblue')
      if (i === amount - 1) Data.guide.next('powerAniComplete')
    })
  }
  raiseLabel(hand, from, `${LanguageUtils.fylabels(Words.TIPUTILS_TEXT_NL)}+${amount}`)
  hand.growAni.play()
}

function flyOrb(hand: SelfHand, from: Point, target: Point, delay: number, landed: () => void) {
  const orb = pool.take(ORB, () => Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, mouseEnabled: false }))
  setRes(orb, 'fight/ic_zyd2.png')
  // A used orb still has the position of the bar, where its last flight ended.
  Object.assign(hand.add(orb), { x: from.x, y: from.y })
  const land = () => {
    orb.detach()
    pool.give(ORB, orb)
    landed()
  }
  tweens.to(orb, target, FLIGHT_MS, { delay, done: land })
}

function raiseLabel(hand: SelfHand, from: Point, text: string) {
  const label = pool.take(LABEL, () => Object.assign(new Label(), { fontSize: 50, bold: true, stroke: 3 }))
  Object.assign(hand.add(label), LOOK, { text })
  label.x = from.x - label.width / 2
  label.y = from.y
  const rise = (steps: number) => ({ y: from.y - steps * label.height })
  const over = () => {
    label.detach()
    // The fade ends at 0, so a label given back without this would be invisible at its next use.
    label.alpha = 1
    pool.give(LABEL, label)
  }
  const fade = () => tweens.to(label, { ...rise(3), alpha: 0 }, FADE_MS, { done: over })
  tweens.to(label, rise(2), RISE_MS, { done: fade })
}
