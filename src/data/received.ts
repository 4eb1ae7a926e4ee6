import type { Id } from './ids'

/** What messages and the server's constants fill of the records that other rooms build on: these extend the classes below. */

/** A cell of the fight board. */
export interface BoardCell {
  x: number
  y: number
}

/** What a hero did in a fight phase: damage of the types 1 to 3 (physical, magical, true) and healing. */
export interface HeroStatistics {
  hid: number
  hurt1: number
  hurt2: number
  hurt3: number
  cure: number
  lv: number
}

/** What the tutorial's text box says, in pieces of different colours. */
export interface GuideText {
  text: string[]
  color: string[]
  /** The side of the box that points at something. */
  flag?: 'up' | 'down'
  /** The strip under the box: left out, or with a picture in place of its text. */
  hideTips?: boolean
  imgTips?: boolean
  tipsImage?: string
}

/** A step of the tutorial. */
export interface GuideStep {
  id?: string
  /** What the screens have to do. */
  scene?: string
  /** Where it plays; the step from which a player goes on who comes back into the match, or finds it gone. */
  toStep?: { scene: 'rankFight' | 'main'; fightTo?: string; errorTo?: string }

  // What the player is to do

  /** Cards and hero, race or profession that it is about. */
  necessary?: Id | Id[]
  necessaryHero?: Id
  /** It waits for a card to be played ("outcard") or thrown away ("throwcard"). */
  mustbe?: string
  /** The player plays freely. */
  auto?: boolean
  /** The sign that ends it; "click" is a tap on the overlay. */
  doNext?: string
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
  /** Every press goes through to the screens beneath, and nothing of the overlay can be tapped. */
  through?: boolean
  noTigger?: boolean
  /** All of it can be tapped, not only the hole. */
  screenTigger?: boolean
  /** A tap closes it. */
  triggerRemove?: boolean
}
