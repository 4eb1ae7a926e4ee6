import { expect, it, vi } from 'vitest'
import { quick } from '../../practice'
import { Phase } from '../../practice/match/Match'
import { openClient } from '../../tools/client'
import { RANK_CRAZY_MODEL } from '../data/roomModes'
import { type DisplayNode, List, Panel, type Picture, type Point, type Rect, stage, TabBar, View } from '../engine'
import { around, corners, inRect } from '../engine/geometry'
import { nodeAt } from '../engine/pointer'
import { CommonDrag } from '../fight/supplies/CommonDrag'
import { config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { viewNames } from '../framework/views'
import { askForMatch } from '../match/queue/askForMatch'
import { Control } from './Control'
import { sample } from './fixture'

// What looks like a button is one, all of it. Pictures and texts that are closed to taps count for nothing.

/** What lies beside a button and is no part of it, and buttons on which others lie. */
const APART: Record<string, string> = {
  'EmailPanel txt_page': 'tells the page between the arrows',
  'EnemyHand txt_name': 'names the opponent beside the portrait',
  'GameGuideClassify board': 'the notice board behind the chapters',
  'GloryRoadScene pole': 'holds the road',
  'ItemInvite prop': 'the reward above the button that invites',
  'MatchScene name': 'the name of the lineup, above its heroes',
  'TalentMakeDecomPanel have_icon': 'what the player has, above the button that takes it',
  'AppLogin btn_choice': 'links in its text open the agreement',
  'RecordCardPanel bg': 'small cards lie in the bar that opens all of them',
}

/** Distance, as a share of the screen's width, at which a text or a picture that isn't much larger belongs to a button. */
const NEAR = 1 / 60
const MUCH = 2
/** Share of a picture that may do nothing, since it may be round or stick out. */
const DEAD = 0.5
/** Share of a button that its neighbours may take. */
const TAKEN = 0.05
/** What is fainter can't be seen. */
const FAINT = 0.2
/** Spots at which a picture or a button is tapped, along each axis. */
const SPOTS = 5
const FINE = 10

/** A picture or a text, where it is seen, and the button in which it stands. */
interface Part {
  node: DisplayNode
  rect: Rect
  button?: DisplayNode
}

const area = ({ width, height }: Rect) => Math.max(width, 0) * Math.max(height, 0)
const placeOf = (node: DisplayNode, rect: Rect) => around(corners(rect).map(point => node.toStage(point)))

function overlap(one: Rect, other: Rect): Rect {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)]
  const width = Math.min(one.x + one.width, other.x + other.width) - x
  const height = Math.min(one.y + one.height, other.y + other.height) - y
  return { x, y, width, height }
}

/** Where the node itself shows a picture or a text. */
function drawnOf(node: DisplayNode): Rect[] {
  const { picture, text } = node._look() ?? {}
  if (picture) return [placeOf(node, { x: 0, y: 0, width: node.width, height: node.height })]
  if (!text) return []
  // letters are lower than their lines
  const { width, height } = text.block
  return [placeOf(node, { x: text.x, y: text.y + height / 5, width, height: (height * 3) / 5 })]
}

/** Whether taps on the node do something, and it is no screen or popup that closes. */
const isButton = (node: DisplayNode) =>
  (node._tappable || node.component(CommonDrag) !== undefined) && area(node) < area(stage) / 4
const buttonOf = (node?: DisplayNode): DisplayNode | undefined =>
  !node || isButton(node) ? node : buttonOf(node.parent)
const viewOf = (node?: DisplayNode): DisplayNode | undefined =>
  !node || (node instanceof View && node.constructor !== View) ? node : viewOf(node.parent)

/** What is seen of a node and its children through a window, in the order in which it is drawn. */
function partsOf(node: DisplayNode, window: Rect): Part[] {
  if (!node.visible || !node.mouseEnabled || node.alpha < FAINT) return []
  const inner = node._window ? overlap(window, placeOf(node, node._window)) : window
  return [
    ...drawnOf(node)
      .filter(rect => area(overlap(rect, window)) > area(rect) / 2)
      .map(rect => ({ node, rect: overlap(rect, window), button: buttonOf(node) })),
    ...node.children.flatMap(child => partsOf(child, inner)),
  ]
}

const nameOf = (node: DisplayNode) =>
  node.name || /(\w+)\.png/.exec((node as Picture).skin ?? '')?.[1] || node.constructor.name
const fullName = (node: DisplayNode) => `${viewOf(node.parent)?.constructor.name} ${nameOf(node)}`

/** Points spread evenly over a rectangle. */
const spotsIn = ({ x, y, width, height }: Rect, count: number): Point[] =>
  Array.from({ length: count ** 2 }, (_, i) => ({
    x: x + (((i % count) + 0.5) / count) * width,
    y: y + ((Math.floor(i / count) + 0.5) / count) * height,
  }))

/**
 * Finds what looks like a part of a button but does nothing, and buttons that take taps from others. Of equal buttons,
 * such as those of a list, one is tried; `tried` keeps their names.
 */
function faultsOf(screen: DisplayNode, tried: Set<string>): string[] {
  const parts = partsOf(screen, { x: 0, y: 0, width: stage.width, height: stage.height })
  const partAt = ({ x, y }: Point) => parts.findLast(({ rect }) => inRect(rect, x, y))
  const drawnFor = (button?: DisplayNode) => parts.filter(part => part.button === button)
  const reached = (point: Point) => {
    const button = buttonOf(nodeAt(point))
    return button === screen ? undefined : button
  }

  const isDead = (part: Part) => {
    const spots = spotsIn(part.rect, SPOTS).filter(spot => partAt(spot) === part)
    return spots.filter(spot => !reached(spot)).length > DEAD * spots.length
  }

  return [...new Set(parts.map(({ button }) => button))].flatMap(button => {
    if (!button || button === screen) return []
    const name = fullName(button)
    if (tried.has(name)) return []
    const own = drawnFor(button)
    const rect = around(own.flatMap(part => corners(part.rect)))
    const taps = spotsIn(rect, FINE)
      .filter(spot => own.includes(partAt(spot) as Part))
      .map(spot => ({ ...spot, taker: reached(spot) }))
    // closed, or covered by something else
    if (!taps.some(({ taker }) => taker === button)) return []
    tried.add(name)

    const lost = taps.filter(
      ({ x, y, taker }) => taker && taker !== button && !drawnFor(taker).some(part => inRect(part.rect, x, y)),
    )
    const near = stage.width * NEAR
    const ring = { x: rect.x - near, y: rect.y - near, width: rect.width + 2 * near, height: rect.height + 2 * near }
    const beside = drawnFor(undefined).filter(
      part =>
        viewOf(part.node.parent) === viewOf(button.parent) &&
        area(overlap(part.rect, ring)) > 0 &&
        (part.node._look()?.text || area(part.rect) < MUCH * area(rect)),
    )
    return [
      ...(lost.length > TAKEN * taps.length && !(name in APART)
        ? [`${name} loses taps to ${nameOf(lost[0].taker as DisplayNode)}`]
        : []),
      ...[...own, ...beside]
        .filter(part => !(fullName(part.node) in APART) && isDead(part))
        .map(
          ({ node, rect: { x, y } }) =>
            `${name} doesn't get taps on ${nameOf(node)} at ${Math.round(x)}, ${Math.round(y)}`,
        ),
    ]
  })
}

/** Panels of the fight, which fold out of it. */
const FOLDED = [EventName.SHOW_SUPPLY_PANEL, EventName.FIGHT_SHOW_BAG, EventName.FIGHT_SHOW_STATISTICAL]
/** Views that lie over everything while the player waits. */
const WAITING = ['Logo', 'Loading', 'LoadingBottom', 'FrameWait']
const OPEN_MS = 700

const all = (node: DisplayNode): DisplayNode[] => [node, ...node.children.flatMap(all)]

/** Opens every view of the program, with all its tabs, and scrolls through it. */
async function* screens(width: number, height: number): AsyncGenerator<[name: string, view: DisplayNode]> {
  config.androidLoginType = [1]
  const { close, practice, until, wait } = await openClient({
    seed: 1,
    width,
    height,
    frameMs: 50,
    match: { ...quick, chooseMs: 0, turnMs: 600_000 },
  })
  const come = async () => {
    await wait(OPEN_MS)
    Control.removeWait()
  }
  await until(() => sceneLayer.shown('MainScene'))
  askForMatch(RANK_CRAZY_MODEL)
  await until(() => sceneLayer.shown('FightScene') && practice.running?.phase === Phase.play)
  for (const event of FOLDED) {
    eventUtils.event(event)
    await come()
    yield ['FightScene', sceneLayer.container]
  }
  for (const name of viewNames().filter(name => !WAITING.includes(name))) {
    sceneLayer.removeAll(true)
    const view = sceneLayer.add(name, sample(name))
    await come()
    if (name !== 'NoticePanel') sceneLayer.remove('NoticePanel')
    const bars = all(view).filter(node => node instanceof TabBar)
    const tabs = bars.flatMap(bar => bar.children.map((_, index) => ({ bar, index })))
    for (const tab of [undefined, ...tabs]) {
      if (tab) tab.bar.selectedIndex = tab.index
      tab?.bar.emit('pick', tab.index)
      await come()
      yield [name, view]
      for (const node of all(view)) {
        if (!(node instanceof Panel || node instanceof List)) continue
        for (let page = 0; page < 3 && node.scroll.value < node.scroll.max; page++) {
          node.scroll.value += node.height * 0.8
          await wait(100)
          yield [name, view]
        }
      }
    }
  }
  await close()
}

it.each([
  ['a phone', 1080],
  ['a tall phone', 887],
])(
  'all that is drawn of a button reaches it, on %s',
  async (_, width) => {
    vi.spyOn(console, 'warn').mockReturnValue()
    const faults: string[] = []
    const tried: Record<string, Set<string>> = {}
    for await (const [name, view] of screens(width, 1920)) {
      tried[name] ??= new Set()
      faults.push(...faultsOf(view, tried[name]).map(fault => `${name}: ${fault}`))
    }
    expect(faults).toEqual([])
  },
  120_000,
)
