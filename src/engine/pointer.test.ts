/*
 * Plays presses, moves and releases on a stage without a display, and checks which nodes and
 * stage-wide handlers hear of them and in what order. Handlers write into one shared log, and
 * reading it is what empties it, so a test has to read out all it has caused or the next one finds
 * the rest. Nodes added later lie above earlier siblings, which makes the order of the setup part
 * of most cases. Entering and leaving are judged once a frame, so that test must step the clock
 * between moves.
 */
import { beforeEach, expect, test } from 'vitest'
import { Component, DisplayNode, Panel, Picture, type StageEvent, stage } from '.'
import { type Hand, startHeadless } from './headless'
import { pointer } from './pointer'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

const heard: string[] = []
/**
 * Takes the entries out as it reads them, so two readings in a row never show the same event
 * twice.
 */
const taken = () => heard.splice(0).join(', ')

/** Writes down the presses, releases and clicks of a node. */
function listen(node: DisplayNode, name: string, then?: (event: StageEvent) => void) {
  for (const type of ['mousedown', 'mouseup', 'click']) {
    node.on(type, (event: StageEvent) => {
      heard.push(`${name} ${type.replace('mouse', '')}`)
      // Runs after the entry is written, so a handler that stops the event is itself still heard.
      then?.(event)
    })
  }
  return node
}

/**
 * Position and size count in the parent's coordinates: a square at 100, 100 in a popup at 300, 0
 * starts at 400, 100 on the stage.
 */
const square = (parent: DisplayNode, x: number, y: number, size = 100) =>
  Object.assign(parent.add(new Picture()), { x, y, width: size, height: size })

test('a tap is a press, a release and a click, each of which travels up to the stage unless stopped', () => {
  const popup = listen(square(stage, 0, 0, 500), 'popup')
  const button = listen(square(popup, 100, 100), 'button')
  listen(stage, 'stage')
  hand.tap(button)
  expect(taken()).toBe(
    'button down, popup down, stage down, button up, popup up, stage up, button click, popup click, stage click',
  )
  // Stopping ends the way up but not the other handlers of the same node, so "second" is heard
  // while popup and stage are not. A stopped press still leads to a click.
  const stopping = square(popup, 300, 300)
  listen(stopping, 'first', event => event.stop())
  listen(stopping, 'second')
  hand.tap(stopping)
  expect(taken()).toBe('first down, second down, first up, second up, first click, second click')
})

test('a click goes to the deepest node that held press and release', () => {
  const popup = listen(square(stage, 0, 0, 500), 'popup')
  const button = listen(square(popup, 100, 100), 'button')
  // Neither listens, so sliding from one to the other keeps the click: the button is the deepest
  // node in both paths, and the icon that was left did not listen.
  const [icon, badge] = [square(button, 0, 0, 50), square(button, 50, 50, 50)]
  const panel = Object.assign(popup.add(new Panel()), { x: 300, width: 200, height: 200 })
  const row = listen(square(panel, 0, 0), 'row')
  // Makes the content reach down to 1000 in a panel 200 high, so that there is something to
  // scroll.
  square(panel, 0, 900)
  listen(stage, 'stage')
  const spot = (node: DisplayNode) => node.toStage({ x: 25, y: 25 })
  const nowhere = { x: 900, y: 900 }

  // A move of 8 stays below `START`, which is 10, and still clicks. The last case moves by 15
  // within the row, so it is the scrolling alone that takes the click away. From popup to nowhere
  // there is no click even for the stage, since a listening node held only the press.
  const cases: [from: { x: number; y: number }, to: { x: number; y: number }, clicks: string][] = [
    [spot(icon), spot(icon), 'button click, popup click, stage click'],
    [spot(icon), spot(badge), 'button click, popup click, stage click'],
    [spot(button), spot(popup), ''],
    [spot(popup), nowhere, ''],
    [nowhere, spot(popup), 'stage click'],
    [nowhere, nowhere, 'stage click'],
    [spot(row), { x: spot(row).x, y: spot(row).y + 8 }, 'row click, popup click, stage click'],
    [{ x: 310, y: 90 }, { x: 310, y: 75 }, ''],
  ]
  for (const [from, to, clicks] of cases) {
    hand.press(from.x, from.y)
    hand.move(to.x, to.y)
    hand.release()
    // Both points are part of the comparison so that a failure names its case.
    expect([
      from,
      to,
      heard
        .splice(0)
        .filter(call => call.endsWith('click'))
        .join(', '),
    ]).toEqual([from, to, clicks])
  }
})

test.each(['mousedown', 'mouseup'])('a button that is gone after the %s makes no click, not even beneath it', type => {
  listen(square(stage, 0, 0), 'beneath')
  listen(stage, 'stage')
  const popup = stage.add(new DisplayNode())
  const button = square(popup, 0, 0)
  // The button counts as a listener that held the press. Gone at the release, or removed during
  // it, it is missing from the nodes still on display, and that cancels the click for "beneath"
  // and the stage too.
  button.on(type, () => popup.detach())
  hand.tap(50, 50)
  expect(taken()).not.toContain('click')
})

test('stage-wide handlers run in the order of registration, and one added during an event does not hear it', () => {
  class Watcher extends Component {
    override onStageMouseUp() {
      heard.push(this.owner.name)
    }
  }
  const [board, shop] = ['board', 'shop'].map(name => Object.assign(stage.add(new DisplayNode()), { name }))
  board.attach(Watcher)
  shop.attach(Watcher)
  stage.on('mouseup', () => heard.push('last'))
  hand.tap(5, 5)
  expect(taken()).toBe('board, shop, last')
  // Leaving the stage gives up the place in the order, so the board comes last once it is back.
  board.detach()
  stage.add(board)
  hand.tap(5, 5)
  expect(taken()).toBe('shop, last, board')

  // the tap that opens a popup does not close it
  square(stage, 0, 0).on('click', () => stage.on('click', () => heard.push('closed')))
  // The click goes on from the square to the stage, where "closed" has just been added. It is
  // passed over because `travel` notes who has joined before it visits the first node.
  hand.tap(5, 5)
  expect(taken()).toBe('shop, last, board')
})

test('the pointer passes covers that are hidden, without input or elsewhere, but not transparent ones', () => {
  const under = square(stage, 0, 0, 400)
  const table: [what: string, change: (cover: Picture) => void, catches: boolean][] = [
    ['a transparent cover', cover => Object.assign(cover, { alpha: 0 }), true],
    ['a cleared picture with a size', cover => Object.assign(cover, { skin: '' }), true],
    ['an invisible node', cover => Object.assign(cover, { visible: false }), false],
    ['a node without input', cover => Object.assign(cover, { mouseEnabled: false }), false],
    ['a node that lets the pointer through', cover => Object.assign(cover, { mouseThrough: true }), false],
    ['an empty area', cover => Object.assign(cover, { hitArea: [{ x: 0, y: 0, width: 0, height: 0 }] }), false],
    ['inside a circle', cover => Object.assign(cover, { hitArea: [{ x: 50, y: 50, radius: 20 }] }), true],
    ['outside a circle', cover => Object.assign(cover, { hitArea: [{ x: 0, y: 0, radius: 60 }] }), false],
    ['outside its clip', cover => Object.assign(cover, { clip: { x: 0, y: 0, width: 40, height: 100 } }), false],
    ['mirrored to the other side', cover => Object.assign(cover, { scaleX: -1 }), false],
    ['mirrored about its middle', cover => Object.assign(cover, { scaleX: -1, pivotX: 100 }), true],
    ['flat', cover => Object.assign(cover, { scaleY: 0 }), false],
    ['a silent group', cover => Object.assign(cover, { x: 900 }).add(new DisplayNode()), false],
  ]
  for (const [what, change, catches] of table) {
    // The doubled scale puts the tap at 50, 50 in the cover's own coordinates. A circle of 60
    // about its corner therefore misses, as that point is about 71 away.
    const parent = Object.assign(stage.add(new DisplayNode()), { scaleX: 2, scaleY: 2 })
    const cover = square(parent, 0, 0)
    change(cover)
    let target: unknown
    const note = (event: StageEvent) => {
      target = event.target
    }
    stage.on('mousedown', note)
    hand.tap(100, 100)
    stage.off('mousedown', note)
    expect([what, target === cover]).toEqual([what, catches])
    // It is not enough that the cover is missed: the tap must land on the node beneath it.
    if (!catches) expect([what, target]).toEqual([what, under])
    // Without this the cover would lie in the way of the next case.
    parent.destroy()
  }
})

test('a release outside the canvas reaches the stage-wide handlers alone', () => {
  listen(square(stage, 0, 0), 'card')
  listen(stage, 'stage')
  hand.press(50, 50)
  expect(stage.pressed).toBe(true)
  hand.releaseOutside()
  expect(stage.pressed).toBe(false)
  expect(taken()).toBe('card down, stage down, stage up')
})

test('a press that the system takes away ends where it began, and is no tap', () => {
  listen(square(stage, 0, 0), 'card')
  listen(square(stage, 500, 500), 'target')
  // Hears 50 and not 550, because cancelling moves the pointer back to the start before the stage
  // is told of the release.
  stage.on('mouseup', () => heard.push(`${stage.pointer().x}`))
  hand.press(50, 50)
  hand.move(550, 550)
  hand.cancel()
  expect([taken(), stage.pressed, stage.pressMs]).toEqual(['card down, 50', false, Number.POSITIVE_INFINITY])
})

test('a press lasts as long as the finger was down, also when a busy phone reports its end late', () => {
  // Read once before the clock moves on, so it stays the moment of the press.
  const { wall } = hand
  pointer.press(100, 100, wall)
  hand.step(600)
  expect(stage.pressMs).toBe(600)
  // Arrives 600 ms after the press but says that it happened after 50, and the reported time
  // counts.
  pointer.release(100, 100, wall + 50)
  hand.step(600)
  expect(stage.pressMs).toBe(50)
})

test('the pointer does not leave a node that follows it, since that is judged after the node has moved', () => {
  const still = square(stage, 0, 0)
  const follower = new (class extends Picture {
    override onUpdate() {
      this.x = stage.pointer().x - 50
    }
  })()
  Object.assign(stage.add(follower), { y: 200, width: 100, height: 100 })
  for (const [name, node] of Object.entries({ still, follower })) {
    for (const type of ['mouseover', 'mouseout']) node.on(type, () => heard.push(`${name} ${type.slice(5)}`))
  }
  hand.press(50, 50)
  // Nothing is entered yet, since that waits for the next frame.
  expect(taken()).toBe('')
  hand.step()
  hand.move(50, 250)
  hand.step()
  // At this moment the follower still spans 0 to 100, and 600 lies outside. Its update moves it to
  // 550 before the frame judges, so no "out" is heard.
  hand.move(600, 250)
  hand.step()
  hand.step()
  expect(taken()).toBe('still over, still out, follower over')
  hand.release()
  // The end of the touch is told at once, without another step.
  expect(taken()).toBe('follower out')
})

test('a small node takes taps as far as a finger reaches and its neighbours leave room', () => {
  listen(square(stage, 800, 300, 40), 'lone')
  listen(square(stage, 0, 0, 600), 'panel')
  // Listens and covers the panel, but lets the pointer through, so no case may name it.
  listen(Object.assign(stage.add(new DisplayNode()), { width: 600, height: 600, mouseThrough: true }), 'frame')
  const row = listen(square(stage, 0, 0, 200), 'row')
  listen(square(row, 20, 80, 40), 'sign')
  listen(square(stage, 200, 80, 40), 'left')
  listen(square(stage, 260, 80, 40), 'right')
  listen(square(stage, 0, 400, 40), 'covered')
  square(stage, 0, 400, 200)
  const list = Object.assign(stage.add(new Panel()), { x: 800, y: 600, width: 200, height: 200 })
  listen(square(list, 20, 100, 40), 'shown')
  listen(square(list, 20, 205, 40), 'scrolled out')
  // The lone square has its middle at 820, so it is reached from 60 away but not from 62. Between
  // "left", which ends at 240, and "right", which starts at 260, the nearer one wins: 248 is 8
  // from one and 12 from the other. What is covered by another square or scrolled out of its panel
  // gains no reach.
  const cases: [x: number, y: number, clicked: string][] = [
    [880, 320, 'lone'],
    [882, 320, ''],
    // a larger button gives only what lies far from its middle
    [62, 100, 'sign'],
    [70, 100, 'row'],
    [30, 128, 'sign'],
    [30, 135, 'row'],
    [220, 50, 'left'],
    [220, 40, 'panel'],
    [248, 100, 'left'],
    [252, 100, 'right'],
    // and nothing to those that stand beside it
    [198, 100, 'row'],
    [60, 420, ''],
    [840, 748, 'shown'],
    [840, 795, ''],
  ]
  for (const [x, y, clicked] of cases) {
    hand.tap(x, y)
    // The click travels upwards from the deepest node, so the first entry is the one that was
    // meant; an empty name stands for no listener clicked.
    const [first = ''] = heard.splice(0).filter(call => call.endsWith('click'))
    expect([x, y, first.replace(' click', '')]).toEqual([x, y, clicked])
  }
})
