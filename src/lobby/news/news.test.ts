import { expect, it } from 'vitest'
import { openLobby, show } from '../fixture'
import type { NewsExplainPanel } from './NewsExplainPanel'

it('the rules of the headlines close with their button, and with a tap beside them', () => {
  const hand = openLobby()
  for (const close of [(panel: NewsExplainPanel) => hand.tap(panel.frame.btn_close), () => hand.tap(20, 1900)]) {
    const panel = show<NewsExplainPanel>('NewsExplainPanel')
    expect(panel.txt_rules.text.split('\n')).toHaveLength(3)
    hand.run(100)
    close(panel)
    hand.run(100)
    expect(panel.parent).toBeUndefined()
  }
})
