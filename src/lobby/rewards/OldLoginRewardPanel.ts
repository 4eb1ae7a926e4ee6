import { LoginRewardPanel } from './LoginRewardPanel'

/** The same for older accounts. */
export class OldLoginRewardPanel extends LoginRewardPanel {
  protected override readonly isNew = false
}
