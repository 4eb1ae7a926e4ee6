import { expect, test } from 'vitest'
import { KNOWN_PLAYER, openGame } from './game'

test('music is heard in the lobby, and many sounds at once never ask more of the speaker than it can do', async () => {
  const game = await openGame({ stored: KNOWN_PLAYER })
  try {
    await game.tap('NoticePanel/btn_close')
    await game.sees('MainScene')
    await game.until(async () => (await game.listen(0.5)) > 0.05, 'the music')
    await game.page.evaluate(() => {
      const { Sound } = window
      for (const name of ['boom', 'hittower', 'battlestart', 'win', 'skill1', 'skill2', 'jzty']) Sound.playSound(name)
    })
    const most = await game.listen(2)
    expect(most).toBeGreaterThan(0.3)
    expect(most).toBeLessThan(1)
  } finally {
    await game.close()
  }
})
