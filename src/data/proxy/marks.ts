import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { Data } from '../Data'
import { type Id, int } from '../ids'
import { cardByHero } from './cards'
import { reSortHero } from './skins'

/** Number of marked heroes; for a given hero 1 if it is marked, else 0. */
const count = (marks: readonly number[], heroId?: Id) => (heroId ? Number(marks.includes(int(heroId))) : marks.length)

function unmark(marks: number[], heroId: Id) {
  const place = marks.indexOf(int(heroId))
  if (place < 0) return
  marks.splice(place, 1)
  eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
}

/** A hero was obtained: marks it until the player has looked at it, makes it owned and asks for its cards and runes. */
export function setNewHero(heroId: Id): void {
  const id = int(heroId)
  if (!id || Data.newHeroArr.includes(id)) return
  Data.newHeroArr.push(id)
  eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
  const hero = Data.heroUtils.heroAll[id]
  if (hero) hero.have = true
  reSortHero()
  eventUtils.event(EventName.UPDATE_HERO_INFO)
  eventUtils.event(EventName.UPDATE_HERO_CARD)
  eventUtils.event(EventName.HAVE_NEW_HERO)
  game.server.send(2822)
  game.server.send(2820, 0, id)
  game.server.send(2821, id)
  game.server.send(7406)
}

export const getNewHero = (heroId?: Id): number => count(Data.newHeroArr, heroId)

export const deleteNewHero = (heroId: Id): void => unmark(Data.newHeroArr, heroId)

/** A card was obtained: marks its hero. */
export function setNewTalent(cardId: Id, notice = false): void {
  const { hid } = cardByHero(cardId)
  if (!hid || Data.newTalentArr.includes(hid)) return
  Data.newTalentArr.push(hid)
  if (notice) eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
}

export const getNewTalent = (heroId?: Id): number => count(Data.newTalentArr, heroId)

export const deleteNewTalent = (heroId: Id): void => unmark(Data.newTalentArr, heroId)
