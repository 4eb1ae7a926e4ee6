/*
 * Describes each reward of the menu in one table, with its picture, what a tap opens and, for
 * some, a red dot. A row receives a `Reward` through `dataSource` and keeps the matching entry,
 * from which the tap and the dot are then served. `UPDATE_ORIGIN` makes the row check its dot
 * again. `isClaimable` answers from the same table for callers that have no row.
 */
import { Control } from '../../control/Control'
import { getInviteOrigin, getLoginRewardOrigin } from '../../data/proxy/rewards'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { AppInterface } from '../../platform/AppInterface'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

/** Entries of the lobby's menu of rewards. */
export const Reward = { LOGIN: 1, GIFT_CODE: 3, DAILY_MEDAL: 4, INVITE: 5, WELFARE: 6 } as const
/**
 * The union of the numbers above. `ENTRIES` is keyed by it, so a reward added without an entry
 * does not compile.
 */
export type Reward = (typeof Reward)[keyof typeof Reward]

interface Entry {
  icon: string
  open(): void
  /** The red dot that is shown while something can be claimed; `right` is its distance from the right edge. */
  dot?: { claimable(): boolean; right: number }
}

const ENTRIES: Record<Reward, Entry> = {
  [Reward.LOGIN]: {
    icon: 'bt_dlyl',
    open: () => Control.showLoginRewardPanel(),
    dot: { claimable: () => getLoginRewardOrigin(), right: 40 },
  },
  [Reward.GIFT_CODE]: { icon: 'bt_dhlb', open: () => Control.showAppExchangeCode() },
  [Reward.DAILY_MEDAL]: { icon: 'bt_mrxz', open: () => Control.showEverydayMedalPanel() },
  [Reward.INVITE]: {
    icon: 'bt_fx',
    open: () => Control.showInvitePanel(),
    dot: { claimable: () => getInviteOrigin(), right: 30 },
  },
  [Reward.WELFARE]: { icon: 'bt_flhj', open: () => AppInterface.toWeb(AppConfig.welfareWebUrl) },
}

/**
 * A reward without a dot, such as `GIFT_CODE`, yields undefined here, which counts as not
 * claimable.
 */
export const isClaimable = (reward: Reward) => ENTRIES[reward].dot?.claimable() ?? false

/** A reward in the lobby's menu. */
export class ItemIcon extends row('main/ItemIcon') {
  #entry?: Entry

  override onAwake() {
    // The entry is looked up at the tap, so a row that has been handed another reward opens the
    // new one, and a row without a reward does nothing.
    this.btn.attach(BtnScript).do(() => this.#entry?.open())
    this.attach(Hearing).to({ [EventName.UPDATE_ORIGIN]: () => this.#mark() })
  }

  override onEnable() {
    this.#mark()
  }

  override set dataSource(reward: Reward | undefined) {
    // Without a reward the row keeps its last entry and picture. Testing for truth is enough, as
    // no reward has the number 0.
    if (!reward) return
    this.#entry = ENTRIES[reward]
    setRes(this.btn, `main_scene/${this.#entry.icon}.png`)
    this.#mark()
  }

  #mark() {
    const dot = this.#entry?.dot
    clearScript(this.btn, Img_Origin)
    // The distance is stored as a positive number and negated here: `right: 40` becomes -40.
    if (dot?.claimable()) this.btn.attach(Img_Origin).position(-dot.right, 0)
  }
}
