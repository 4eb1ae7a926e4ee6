import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { GuideStep as GuideStepData } from '../../data/guideSteps'
import { type Id, sameId } from '../../data/ids'
import { LanguageUtils } from '../../data/LanguageUtils'
import { guideChange } from '../../data/proxy/rects'
import { setRes } from '../../data/utils/pictures'
import { Component, Picture, stage, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { sound } from '../../framework/sound'
import type { ScreenRect } from '../../framework/utils/geometry'
import { areAlike } from '../hand/HandRequest'
import type { FightScene } from './FightScene'

/** Lets the hand settle before something in it is pointed at. */
const guideDelayTime = 100

/** Height of the bar above a hero, which the text is about. */
const BAR = 45

/** Places of the lineup between which the finger drags a hero, and the place that is marked. */
const EXCHANGED = [3, 1]
const MARKED = 1

interface Lesson {
  fight: FightScene
  /** One card or several, and the hero, race or profession that the step is about. */
  cards?: Id | Id[]
  hero?: Id
}

interface GuideStep {
  /** The text of the step is read aloud. */
  voice?: true
  /** Cards can be dragged. */
  drag?: true
  /** What happens at once, and what a moment later. */
  now?: (lesson: Lesson) => void
  later?: (lesson: Lesson) => void
}

/** Shows the tutorial's text, with a hole in the dim around a place of the screen. */
function say(hole?: ScreenRect & { offy?: number }, done?: () => void) {
  // popups that the player has opened meanwhile would lie beneath the text, where they can't be closed
  Data.temporary.fightScene?.closeInformation()
  Control.showGuidePanel(hole, done)
}

const secondCard = ({ fight }: Lesson) => guideChange(fight.hand.itemArr[1])

/** The smallest rectangle around others. */
function around(places: ScreenRect[]): ScreenRect {
  const [x, y] = [Math.min(...places.map(({ x }) => x)), Math.min(...places.map(({ y }) => y))]
  const right = Math.max(...places.map(({ x, w }) => x + w))
  const bottom = Math.max(...places.map(({ y, h }) => y + h))
  return { x, y, w: right - x, h: bottom - y }
}

/** The area of the player's heroes, and that of the cards in the hand, down to the lower edge of the screen. */
const ownHeroes = ({ map }: FightScene) => around(Object.keys(map.selfHeroArr).flatMap(id => map.guide(id) ?? []))
const cardsInHand = ({ hand }: FightScene) => around(hand.itemArr.map(card => guideChange(card)))

/** The area of the second card and of those that look just like the card of the step. */
function cardsToPlay(lesson: Lesson) {
  const alike = lesson.fight.hand.itemArr.filter(card => areAlike(String(lesson.cards), card.getValue()))
  return around([secondCard(lesson), ...alike.map(card => guideChange(card))])
}

/** Lights up the cards of the step, and lets a finger slide over them. */
function pointAtCards(lesson: Lesson) {
  const { fight, cards } = lesson
  fight.card.guide()
  // a card that was tapped a moment ago
  fight.hand.details.remove()
  fight.hand.tutorial.light(true, cards)
  fight.hand.triggerScrollHand(true, cards, true)
}

/** Explains the parts of a card over its enlarged picture. */
export const explanation = {
  image: undefined as Picture | undefined,
  show({ hand }: FightScene) {
    this.image ??= Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, mouseEnabled: false })
    const { image } = this
    setRes(image, 'guide/img_g142.png')
    image.scaleX = image.scaleY = game.scale
    const { c } = sceneLayer.layerOf('guide')
    const view = hand.blursView
    Object.assign(image, c.toLocal(view.toStage({ x: view.width / 2, y: view.height / 1.35 })))
    c.add(image)
  },
  hide() {
    this.image?.detach()
  },
}

/** The step in which the story is told. */
const STORY = 'talk-n01'

/** What the fight shows in each step of the tutorial. Steps that are not listed only keep the cards in the hand. */
const STEPS: Record<string, GuideStep> = {
  [STORY]: { now: ({ fight }) => fight.showStory() },
  'talk-n11': {
    voice: true,
    now: () => say(undefined, Control.hideGuidePanel),
  },
  'talk-n21': {
    voice: true,
    later(lesson) {
      lesson.fight.hand.tutorial.light(true)
      lesson.fight.hand.tutorial.liftRefills(true)
      say(secondCard(lesson))
    },
  },
  'talk-n31': {
    voice: true,
    drag: true,
    now({ fight }) {
      fight.hand.tutorial.liftRefills(false)
      fight.hand.stopGuide()
    },
    later(lesson) {
      pointAtCards(lesson)
      say(secondCard(lesson))
    },
  },
  'talk-n41': {
    voice: true,
    later({ fight, hero }) {
      fight.card.guide()
      fight.map.triggerLight(true, hero)
      const area = fight.map.guide(hero)
      say(area && { ...area, offy: -BAR * game.scale })
    },
  },
  'talk-n51': {
    voice: true,
    drag: true,
    now({ fight }) {
      fight.map.triggerLight()
      fight.hand.stopGuide()
    },
    later(lesson) {
      pointAtCards(lesson)
      say(cardsToPlay(lesson))
    },
  },
  'talk-n61': {
    voice: true,
    later(lesson) {
      const { fight, cards } = lesson
      pointAtCards(lesson)
      explanation.hide()
      fight.map.triggerLight()
      say(secondCard(lesson), () => fight.hand.details.show([cards ?? 0].flat()[0]))
    },
  },
  'talk-n71': {
    now({ fight, cards, hero }) {
      fight.hand.tutorial.dim()
      fight.card.guide()
      fight.hand.tutorial.light(true, cards)
      fight.map.triggerLight(true, hero)
      say()
      explanation.show(fight)
    },
  },
  'talk-n81': {
    voice: true,
    now({ fight }) {
      explanation.hide()
      fight.hand.details.remove()
      fight.card.guide()
      fight.map.triggerLight()
      fight.map.getMap().twinkleShadows(Data.room.selfPosArr, MARKED)
      fight.map.triggerDrag(EXCHANGED)
      say(ownHeroes(fight))
    },
  },
  'talk-n91': {
    voice: true,
    now({ fight }) {
      fight.card.guide()
      fight.map.triggerDrag()
      fight.map.getMap().clearShadows()
      say(guideChange(fight.map.showForgMask()))
    },
  },
  'talk-n101': {
    voice: true,
    now({ fight }) {
      fight.map.hideForgMask()
      say()
    },
  },
  'talk-n111': {
    voice: true,
    later({ fight, cards }) {
      Data.temporary.dragDisable = false
      fight.hand.tutorial.pointThrow(cards)
      say(cardsInHand(fight))
    },
  },
  'talk-n131': { voice: true, now: () => say() },
  'talk-k1k2k3': {
    drag: true,
    now({ fight }) {
      fight.hand.tutorial.clearCover()
      fight.hand.hints.restart()
    },
  },
  'talk-k1k2k3k4k5': {
    drag: true,
    now({ fight }) {
      fight.hand.tutorial.clearCover()
      if (!Control.supplyState) fight.hand.hints.restart()
    },
  },
}

/** Does what the current step of the tutorial asks of the fight. */
export function guideStep(fight: FightScene) {
  const { data } = Data.guide
  Data.temporary.dragDisable = !!data
  if (!data) return
  fight.hidePlayGuide()
  // after a lost line the tutorial may go on several steps behind the story
  if (data.scene !== STORY) fight.hideStory()
  const step = STEPS[data.scene ?? '']
  if (!step) return
  if (!isPossible(fight, data)) {
    // the line may have dropped before the answer to a play, which the player must not be asked to repeat
    Control.hideGuidePanel()
    return
  }
  const lesson: Lesson = { fight, cards: data.necessary, hero: data.necessaryHero }
  if (step.voice) {
    sound.stopSound()
    sound.playSound(`${LanguageUtils.separator}${data.id}`)
  }
  if (step.drag) Data.temporary.dragDisable = false
  step.now?.(lesson)
  if (step.later) timers.once(guideDelayTime, fight, goOn, { args: [step, lesson] })
}

/** Whether the step can be done: one of its cards is in the hand, and there is time to play or to move heroes. */
function isPossible({ hand }: FightScene, { auto, through, screenTigger, necessary }: GuideStepData): boolean {
  if (auto || screenTigger || (!through && !necessary)) return true
  const cards = [necessary ?? []].flat()
  const isHeld = !cards.length || hand.itemArr.some(card => cards.some(id => sameId(id, card.getValue())))
  return isHeld && !Data.fdUtils.isComplete
}

/** Goes on with the step once the cards lie still, unless the player has left it or the fight meanwhile. */
function goOn(step: GuideStep, lesson: Lesson) {
  const { fight } = lesson
  if (!fight.onDisplay || step !== STEPS[Data.guide.scene ?? '']) return
  if (fight.hand.isPlay) timers.once(guideDelayTime, fight, goOn, { args: [step, lesson] })
  else step.later?.(lesson)
}

/** How often the tutorial checks whether it is stuck, and how often it shows a step again before it skips the step. */
const LOOK_MS = 1000
const PATIENCE = 5

/** Frees a player who is stuck in a step that shows nothing: shows it again, and skips it if that doesn't help. */
export class GuideWatch extends Component {
  declare owner: FightScene
  #tries = 0

  override onEnable() {
    this.#tries = 0
    timers.every(LOOK_MS, this, this.#look)
  }

  override onDisable() {
    timers.clearAll(this)
  }

  #look() {
    const { guide, temporary, user } = Data
    const isBusy = stage.pressed || temporary.isOutCarding || temporary.fightAnimation || this.#isCovered()
    if (!user.isGuide || !guide.data?.content || guide.data.auto || isBusy) this.#tries = 0
    else if (this.#tries++ < PATIENCE) eventUtils.event(EventName.DO_GUIDE)
    else {
      this.#tries = 0
      guide.next()
    }
  }

  #isCovered() {
    const { owner } = this
    return Control.sceneIsShow('GuidePanel') || owner.sceneIsShow() || owner.hand.blursView.onDisplay
  }
}
