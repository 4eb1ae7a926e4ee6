/*
 * Checks that the health and attack speed on a hero's sheet match those of the fighter built for
 * battle, on both sides. A fight is started with temple levels, trainings and equipment set on the
 * host; then each pair of numbers is worked out twice, through setHeroAttr and through Fighter
 * with bonusesOf.
 */
import { expect, it, vi } from 'vitest'
import { ATTRIBUTE } from '../../practice/battle/attributes'
import { Fighter } from '../../practice/battle/Fighter'
import { lineupOf, sidesOf } from '../../practice/match/Match'
import { bonusesOf, heroAtLevel } from '../../practice/match/rules/bonuses'
import { Data } from '../data/Data'
import { ADVENTURE_MODEL } from '../data/roomModes'
import { setHeroAttr } from '../rules/attributes/heroSheet'
import { openAdventure } from './fixture'

/** They make a hero quicker, each of them more than the one before. */
const TWIN_FEATHERS = 90008

it('heroes show in a fight what they fight with: equipment, trainings, temples and the strength of opponents', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const play = await openAdventure()
  play.host.account.templeLevels = 8
  const run = play.adventure.start('enemyNormal')
  run.trainings = [1, 2, 3, 4]
  run.gear.worn.set(run.lineup[0], [TWIN_FEATHERS, TWIN_FEATHERS, TWIN_FEATHERS])
  // The trainings and equipment were set on the host's run, so the client asks for the room to
  // learn of them.
  Data.adventureUtils.queryRoom()
  play.settle()
  play.ask(20008, Data.adventureUtils.eventArr.find(Boolean)?.id, '')
  Data.temporary.scene = 'fight'
  play.ask(3140, 100, ADVENTURE_MODEL)
  play.ask(4025, [], ADVENTURE_MODEL)
  play.ask(4050)

  const match = play.host.matches.running
  if (!match) throw new Error('no fight has begun')
  const heroes = sidesOf(match).flatMap(side => lineupOf(side).map(({ heroID }) => ({ side, heroID })))
  const shown = heroes.map(({ side, heroID }) => {
    const [health, speed] = [1, 2].map(() => ({ text: '', color: '', stroke: 0 }))
    setHeroAttr({ txt_hp: health, txt_attack_speed: speed }, heroID, heroAtLevel(side, heroID), side.uid, true)
    // Keeps digits and the point only, so a text such as 1,234 becomes 1234.
    return [health, speed].map(({ text }) => Number(text.replace(/[^\d.]/g, '')))
  })
  const fought = heroes.map(({ side, heroID }) => {
    const entrant = { heroId: heroAtLevel(side, heroID), cell: { x: 0, y: 0 }, ...bonusesOf(side, heroID) }
    const { attributes, maxHp } = new Fighter(1, side.uid, entrant)
    // the sheet rounds the speed
    return [maxHp, expect.closeTo(attributes[ATTRIBUTE.attackSpeed], 1)]
  })
  // Health must match exactly; closeTo with one digit lets the speed differ by less than 0.05.
  expect(shown).toEqual(fought)
})
