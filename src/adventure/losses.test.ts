import { expect, it } from 'vitest'
import { Data } from '../data/Data'
import { openAdventure } from './fixture'

it('what was done on the map when the line was lost is there when the player comes back', async () => {
  const play = await openAdventure()
  play.adventure.clear(10)
  Data.temporary.scene = 'adventure_map'
  play.lose(20035, 1, 10)
  expect(Data.adventureMapData.get_island_reward_geted_record('ADVENTURE_EASY')).toEqual([1])
  expect(play.opened).not.toContain('showAdventureChallenge')
  play.lose(20002, 0, 1, 11, 1)
  expect(play.opened).toContain('showAdventureChallenge')

  play.lose(8003)
  const unlocked = Data.adventureUtils.templeUnlockNumber
  play.ask(8003)
  expect([Data.adventureUtils.templeUnlockNumber, play.host.account.templeLevels]).toEqual([unlocked + 1, unlocked + 1])
})
