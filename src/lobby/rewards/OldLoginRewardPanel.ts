import { LoginRewardPanel } from './LoginRewardPanel'

/** Gifts for the first seven days of older accounts. */
export class OldLoginRewardPanel extends LoginRewardPanel {
  protected override readonly isNew = false
}
