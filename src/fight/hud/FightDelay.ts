import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { HeartBeat } from '../../net/HeartBeat'

/** Colours of the delay, each with the number of milliseconds below which it applies. */
const COLORS: [below: number, color: string][] = [
  [100, '#25e001'],
  [300, '#d9c31f'],
  [1000, '#e87912'],
  [Number.POSITIVE_INFINITY, '#ff0000'],
]

/** How long the game server takes to answer, for developers. */
export class FightDelay extends scene('fight/FightDelay', { right: true, top: true, offx: -20, offy: 20 }) {
  override onUpdate() {
    const { delay } = HeartBeat
    this.txt_delay.text = config.fightDelay ? `${delay}ms` : ''
    this.txt_delay.color = COLORS.find(([below]) => delay < below)?.[1] ?? ''
  }
}
