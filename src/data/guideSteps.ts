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
  /** A frame around the text, whatever the overlay asks for. */
  text_frame?: boolean
}

/** A step of the tutorial. */
export interface GuideStep {
  id?: string
  /** What the screens have to do. */
  scene?: string
  toStep?: GuideRecovery
  /** The player is led nowhere: he goes on from the lobby. */
  freedom?: boolean

  // What the player is to do

  /** Cards and hero, race or profession that it is about. */
  necessary?: Id | Id[]
  necessaryHero?: Id
  /** It waits for a card to be played ("outcard") or thrown away ("throwcard"). */
  mustbe?: string
  /** The player plays freely. */
  auto?: boolean
  /** The sign that ends it, or several; "click" is a tap on the overlay, "trigger" its appearance. */
  doNext?: string | string[]
  /** Tells the analytics that it has ended. */
  buriedPoint?: string
  /** Signs that show it anew, and the step that the hand's reminder shows. */
  repeatRule?: string[]
  repeat?: string

  // What the overlay shows

  /** It has something to show. */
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
  /** All of it can be tapped, not only the hole. */
  screenTigger?: boolean
  /** A tap closes it. */
  triggerRemove?: boolean
  /** Any press counts as a tap, or a long one beside the hole. */
  stageDownTrigger?: boolean
  keepdownTrigger?: boolean

  // What a tap on a hint does that doesn't belong to the current step

  /** It tells the server a step: this one, or the current one. */
  save?: boolean
  saveStep?: number
  /** The server's answer leads on, not the tap; else it waits for so many milliseconds. */
  needServer?: boolean
  delay?: number
}

type GuideScene = 'rankFight' | 'fight' | 'match' | 'adventure' | 'adventure_challenge' | 'main'

/** Where a step of the tutorial plays, and where a player goes on who comes back to it. */
export interface GuideRecovery {
  scene: GuideScene | GuideScene[]
  /** In any case from this step. */
  to?: string
  /** In the match from this one. */
  fightTo?: string
  /** From this one when the match is gone; 999 ends the tutorial. */
  errorTo?: string | 999
}
