import { Data } from '../../data/Data'
import { Unlock } from './Unlock'

/** Opens its owner after a number of fights. Locked, it can still be pressed, so that its screen may say why. */
export class FightNumberUnlock extends Unlock {
  protected override pressable = true

  override limit(value = 0, mouseEnabled = true): this {
    this.threshold = value
    this.pressable = mouseEnabled
    this.test()
    return this
  }

  /** Sets the text of the badge. */
  lockPrompt(value = ''): this {
    this.write(value)
    return this
  }

  protected override get progress() {
    return Data.user.fightNumber
  }
}
