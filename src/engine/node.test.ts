/*
 * Pins down in which order nodes and components wake, turn on and off and are destroyed, and how
 * points pass between local, parent and stage coordinates. The first tests let subclasses append
 * their hooks to one shared array, then drain it and compare the calls with an expected order or
 * tally. That array outlives a test, so calls from setting up a scene have to be drained before
 * the part under test.
 */
import { beforeEach, expect, test } from 'vitest'
import { Component, DisplayNode, List, Panel, Picture, stage, timers } from '.'
import { type Hand, startHeadless } from './headless'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

/** Hooks that have run on the nodes and components below. */
const record: string[] = []
const write = (call: string): void => void record.push(call)
/**
 * The hooks read the name when they run, so a name assigned after construction still shows up;
 * rows that the list makes itself stay "row".
 */
class Logged extends DisplayNode {
  override name = 'row'
  override onAwake = () => write(`${this.name} awake`)
  override onEnable = () => write(`${this.name} on`)
  override onDisable = () => write(`${this.name} off`)
  override onDestroy = () => write(`${this.name} destroyed`)
}
const logged = (name: string) => Object.assign(new Logged(), { name })
class Behaviour extends Component {
  override onAwake = () => write(`${this.owner.name}+ awake`)
  override onEnable = () => write(`${this.owner.name}+ on`)
  override onDisable = () => write(`${this.owner.name}+ off`)
  override onDestroy = () => write(`${this.owner.name}+ destroyed`)
}
/**
 * Emptying the record while reading it limits each expectation to the calls since the previous
 * one.
 */
const taken = () => record.splice(0).join(', ')

test('children are enabled before their parent and its components, and wake only once', () => {
  const panel = logged('panel')
  panel.attach(Behaviour)
  const rows = panel.add(new List())
  rows.cellClass = Logged
  panel.add(logged('bar')).attach(Behaviour)
  rows.array = [1]
  expect(taken()).toBe('panel+ awake, bar+ awake')

  stage.add(panel)
  expect(taken()).toBe('row awake, row on, bar awake, bar on, bar+ on, panel awake, panel on, panel+ on')
  panel.detach()
  expect(taken()).toBe('row off, bar off, bar+ off, panel off, panel+ off')
  stage.add(panel)
  expect(taken()).toBe('row on, bar on, bar+ on, panel on, panel+ on')
  panel.destroy()
  // destroy() detaches first, so the whole subtree is off before the first onDestroy; children
  // then go before their parent.
  expect(taken()).toMatch(
    /^row off, bar off.*panel\+ off, row destroyed, bar destroyed, bar\+ destroyed, panel destroyed/,
  )
})

test('no hook runs when a displayed node moves to another parent or to the top', () => {
  const [left, right] = [stage.add(new Panel()), stage.add(new DisplayNode())]
  const card = logged('card')
  card.attach(Behaviour)
  left.add(card)
  // Drops the awake and enable calls of the set-up.
  taken()
  for (const parent of [right, left, stage]) {
    parent.add(card)
    stage.setChildIndex(left, 9)
    stage.add(right)
    hand.step()
    // Gives false when the card is off display, so one comparison checks both display and parent.
    expect(card.onDisplay && card.parent).toBe(parent)
  }
  expect(taken()).toBe('')
})

test.each(['onAwake', 'onEnable', 'onDisable'] as const)(
  '%s may remove the node, its sibling or its component',
  hook => {
    const removals: ((node: DisplayNode, sibling: DisplayNode, behaviour: Component) => void)[] = [
      node => node.detach(),
      node => node.destroy(),
      (_, sibling) => sibling.detach(),
      (_, sibling) => sibling.destroy(),
      (_, __, behaviour) => behaviour.destroy(),
      node => node.parent?.detach(),
      node => stage.add(node),
    ]
    for (const remove of removals) {
      const popup = logged('popup')
      const node = popup.add(logged('first'))
      const sibling = popup.add(logged('second'))
      const behaviour = node.attach(Behaviour)
      // Records the full hook name, which is shortened below to match the names that the other
      // hooks write.
      node[hook] = () => {
        record.push(`first ${hook}`)
        // Removes only once: stage.add(node) in onDisable would otherwise put the node back at
        // every later detach, leaving it enabled at the end.
        if (!removed) remove(node, sibling, behaviour)
        removed = true
      }
      let removed = false
      taken()
      stage.add(popup)
      hand.step()
      // The removal may have moved any of the three apart, so each is detached by itself; a node
      // without a parent ignores it.
      popup.detach()
      node.detach()
      sibling.detach()
      hand.step()
      // each was disabled as often as it was enabled
      const calls = record.splice(0).map(call => call.replace('onEnable', 'on').replace('onDisable', 'off'))
      for (const name of ['popup', 'first', 'first+', 'second']) {
        const count = (what: string) => calls.filter(call => call === `${name} ${what}`).length
        // The source of the removal stands on both sides only so that a failure shows which one it
        // was.
        expect([remove.toString(), name, count('off')]).toEqual([remove.toString(), name, count('on')])
      }
    }
  },
)

test('a component wakes when attached and is enabled with its owner, in whatever state that is', () => {
  class Chained extends Component {
    goal = 0
    seen: number[] = []
    override onAwake() {
      this.seen.push(this.goal)
      // Runs after the code that called attach() has gone on to aim(), so it sees the later goal,
      // while onAwake sees only the settings.
      timers.atFrameEnd(this, () => this.seen.push(this.goal))
    }
    override onEnable() {
      this.seen.push(-1)
    }
    aim(goal: number) {
      this.goal = goal
      return this
    }
  }
  const hidden = new DisplayNode()
  const shown = stage.add(new DisplayNode())
  let inside: Chained | undefined
  const waking = new (class extends DisplayNode {
    override onAwake() {
      inside = this.attach(Chained).aim(3)
      // The owner is still waking; its components are enabled only after its own onEnable.
      expect(inside.enabled).toBe(false)
    }
  })()
  const off = hidden.attach(Chained, { goal: 1 }).aim(4)
  const on = shown.attach(Chained).aim(2)
  stage.add(waking)
  hand.step()
  // A hidden owner never enables it, so the -1 is absent.
  expect(off.seen).toEqual([1, 4])
  expect(on.seen).toEqual([0, -1, 2])
  expect(inside?.seen).toEqual([0, -1, 3])
})

test('points are converted through pivots, anchors, scales, turns and scrolled panels', () => {
  const panel = Object.assign(stage.add(new Panel()), { x: 100, y: 50, width: 400, height: 300 })
  const far = Object.assign(panel.add(new Picture()), { y: 1000, width: 10, height: 10 })
  panel.scroll.value = 200
  const node = Object.assign(panel.add(new DisplayNode()), {
    ...{ x: 60, y: 300, width: 40, height: 20, anchorX: 0.5, pivotY: 20, scaleX: -2, scaleY: 2, rotation: 90 },
  })
  // the middle of the lower edge stands on the node's place; its top lies to the right, its mirrored left below
  expect(node.toStage({ x: 20, y: 20 })).toEqual({ x: 160, y: 150 })
  const corner = node.toStage({ x: 0, y: 0 })
  // From the pivot the corner is (-20, -20), scaled (40, -40), turned (40, 40), hence (160 + 40,
  // 150 + 40). Rounding hides the tiny error of the cosine of 90 degrees.
  expect([corner.x, corner.y].map(Math.round)).toEqual([200, 190])
  const back = node.toLocal(corner)
  expect([back.x, back.y].map(Math.round)).toEqual([0, 0])
  const { x, y, width, height } = node.bounds()
  // Bounds leave the scroll out, so y starts at 260, not 60; the quarter turn swaps the scaled
  // sides 80 and 40.
  expect([x, y, width, height].map(Math.round)).toEqual([60, 260, 40, 80])
  expect(far.toStage({ x: 0, y: 0 })).toEqual({ x: 100, y: 850 })
})
