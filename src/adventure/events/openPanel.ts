/*
 * Finds the panel that belongs to the kind of a board event and shows it through Control. The kind
 * comes from the type number of the event, and a table leads from there to the call.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { BoardEvent } from './EventInfo'
import type { KindName } from './kinds'

const openBox = (event: BoardEvent) => Control.showAdventureEventBox(event)

const openStall = (event: BoardEvent, title: string) => {
  // Both equipment kinds share one panel, which can tell them apart by this title; it stays on the
  // event afterwards.
  event.title = title
  Control.showAdventureEquipMall(event)
}

const panels: Partial<Record<KindName, (event: BoardEvent) => void>> = {
  boxLow: openBox,
  boxMid: openBox,
  boxHig: openBox,
  boxLuck: event => Control.showAdventureEventLuckBox(event),
  // a merchant who has sold everything is closed
  wiseShop: event => event.info.talentCardArray?.length && Control.showAdventureWiseMall(event),
  // A missing list stops here just like an empty one, as undefined and 0 both end the expression.
  warriorShop: event => event.info.runeArray?.length && Control.showAdventureWarriorMall(event),
  equipment: event => openStall(event, Words.TIPUTILS_TITLE_ZBSD),
  godEquipment: event => openStall(event, Words.TIPUTILS_TITLE_SJGF),
  train: event => Control.showAdventureTrain(event),
  trade: event => Control.showAdventureExchange(event),
  forgetWater: event => Control.showAdventureDiscardPanel(event),
  bless: event => Control.showAdventureChoiceBless(event),
  demon: event => Control.showAdventureChoiceDemonBless(event),
}

/** Opens the panel of an event, which gets the board's own record of it. */
export function openPanel(event: BoardEvent) {
  const kind = Data.adventureUtils.eventTypeToName(event.type)
  // Kinds without an entry, such as fights, open nothing.
  if (kind) panels[kind]?.(event)
}
