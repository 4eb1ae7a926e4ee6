import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'

/** A hint for the game, under the queue and while a match is loading. */
export class MatchTips extends scene('queue/MatchTips', { layer: 'icon', bottom: true, offy: -20 }) {
  override onEnable() {
    const { matchTipsArr } = Data
    this.txt_tips.text = matchTipsArr[Math.floor(Math.random() * matchTipsArr.length)] ?? ''
  }
}
