import type { Id } from './ids'

type Side = 'up' | 'down' | 'left' | 'right'

/** What the tutorial's text box says, in pieces of different colours. */
export interface GuideText {
  text: string[]
  color: string[]
  /** The side of the box that points at something; the notch itself may stay hidden. */
  flag?: Side
  hideFlag?: boolean
  /** The strip under the box: left out, or with a picture in place of its text. */
  hideTips?: boolean
  imgTips?: boolean
  tipsImage?: string
  /** Frames the text even if the overlay wants no frame. */
  text_frame?: boolean
}

/** A step of the tutorial. */
export interface GuideStep {
  id?: string
  /** Name by which the screens recognise the step. */
  scene?: string
  toStep?: GuideRecovery
  /** The step leads the player nowhere; he goes on from the lobby by himself. */
  freedom?: boolean

  // What the player is to do

  /** The cards, and the hero, race or profession, that the step is about. */
  necessary?: Id | Id[]
  necessaryHero?: Id
  /** The step waits for a card to be played ("outcard") or thrown away ("throwcard"). */
  mustbe?: string
  /** The player plays freely. */
  auto?: boolean
  /** The signs that end the step; "click" is a tap on the overlay, "trigger" the appearance of the overlay. */
  doNext?: string | string[]
  /** Name under which the analytics hear that the step has ended. */
  buriedPoint?: string
  /** Signs that show the step anew, and the step that is shown when the player hesitates to play a card. */
  repeatRule?: string[]
  repeat?: string

  // What the overlay shows

  /** The step has something to show. */
  content?: boolean
  text?: GuideText
  /** Where the middle of the text box stands, as a fraction of the height. */
  point?: number
  fingerScale?: number
  /** Opacity of the dim around the hole. */
  bottomAlpha?: number
  /** An arrow at the hole, and how it moves. */
  arrow?: boolean
  arrowSkin?: string
  arrowAni?: number
  /** A finger at the hole; with type 1 it taps. */
  finger?: boolean
  fingerType?: number
  /** Every press goes through to the screens beneath, and nothing of the overlay can be tapped. */
  through?: boolean
  noTigger?: boolean
  /** The whole overlay can be tapped, not only the hole. */
  screenTigger?: boolean
  /** A tap closes the overlay. */
  triggerRemove?: boolean
  /** What also counts as a tap: any press, or a long press beside the hole. */
  stageDownTrigger?: boolean
  keepdownTrigger?: boolean

  // For hints outside the current step: what a tap on them does

  /** The tap tells the server a step: `saveStep`, or else the current one. */
  save?: boolean
  saveStep?: number
  /** The tutorial goes on with the server's answer; otherwise after the tap and a delay in milliseconds. */
  needServer?: boolean
  delay?: number
}

type GuideScene = 'rankFight' | 'fight' | 'match' | 'adventure' | 'adventure_challenge' | 'main'

/** Where a step of the tutorial plays, and the step from which a player who comes back to it goes on. */
export interface GuideRecovery {
  scene: GuideScene | GuideScene[]
  /** The step in any case. */
  to?: string
  /** The step while the match still runs. */
  fightTo?: string
  /** The step when the match is gone; 999 ends the tutorial. */
  errorTo?: string | 999
}
