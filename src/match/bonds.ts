import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { FieldedHero } from '../data/player'
import type { List } from '../engine'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import type { ItemActiveFetters } from '../script/badges/ItemActiveFetters'
import { BtnScript } from '../script/buttons/BtnScript'

/** A race or profession with the number of its heroes. */
interface Bond {
  id: number
  number: number
}

/** The races and professions of a lineup, with blessings and pacts; a tap explains what they bring. */
export function showBonds(list: List, lineup: FieldedHero[], blessings?: number[], pacts?: number[]) {
  list.onRender = (cell, place) => drawBond(cell as ItemActiveFetters, list.array[place] as Bond)
  list.array = Data.fetters.lineupActiveFettersNumber(lineup, blessings, pacts)
}

/** Rows of badges on a postcard. */
const ROWS = 3

/** Shows the bonds of a lineup on a postcard. If its rows don't suffice, the badges get smaller, in more columns. */
export function showBondsOnPostcard(list: List, lineup: FieldedHero[]) {
  showBonds(list, lineup)
  list.tag.layout ??= { columns: list.repeatX, scale: list.scaleX }
  const { columns, scale } = list.tag.layout
  list.repeatX = Math.max(columns, Math.ceil(list.array.length / ROWS))
  list.scaleX = list.scaleY = (scale * columns) / list.repeatX
}

function drawBond(badge: ItemActiveFetters, { id, number }: Bond) {
  badge.iconSkin = `race_class_icon/${Data.heroUtils.valueToIcon(id)}.png`
  badge.iconNumber = number
  const button = badge.component(BtnScript) ?? badge.attach(BtnScript)
  button.do(() => {
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    Control.showHeroRaceDutyExplainPanel(id, number)
  })
}
