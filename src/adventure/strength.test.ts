import { expect, it, vi } from 'vitest'
import { Fighter } from '../../practice/battle/Fighter'
import { lineupOf, sidesOf } from '../../practice/match/Match'
import { bonusesOf, heroAtLevel } from '../../practice/match/rules/bonuses'
import { Data } from '../data/Data'
import { ADVENTURE_MODEL } from '../data/roomModes'
import { setHeroAttr } from '../rules/attributes/heroSheet'
import { openAdventure } from './fixture'

it('heroes show in a fight what they fight with: trainings, temples and the strength of opponents', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const play = await openAdventure()
  play.host.account.templeLevels = 8
  play.adventure.start('enemyNormal').trainings = [1, 2, 3, 4]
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
    const line = { text: '', color: '', stroke: 0 }
    setHeroAttr({ txt_hp: line }, heroID, heroAtLevel(side, heroID), side.uid, true)
    return Number(line.text.replace(/\D/g, ''))
  })
  const fought = heroes.map(({ side, heroID }) => {
    const entrant = { heroId: heroAtLevel(side, heroID), cell: { x: 0, y: 0 }, ...bonusesOf(side, heroID) }
    return new Fighter(1, side.uid, entrant).maxHp
  })
  expect(shown).toEqual(fought)
})
