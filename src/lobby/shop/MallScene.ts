import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { scene } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Hearing } from '../../script/Hearing'
import { stackBlocks } from './stack'

const COUNTDOWN = 'shop_CD_count_down'

/** Space below the last block, part of which lies behind the lobby's tabs. */
const MARGIN = 50 + UIAdapter.mainBottomSize - UIAdapter.bottomSize

/** The shop: what the server offers today, zone by zone. */
export class MallScene extends scene('shop/MallScene', { top: true, safeArea: true }) {
  override onAwake() {
    const { invest, panel } = this
    if (!AppConfig.mallSellMedal) invest.detach()
    const stack = () => stackBlocks(panel, MARGIN)
    stack()
    panel.height = UIAdapter.freeh() - UIAdapter.bottomSize - panel.y
    this.attach(Hearing).to({
      // the last event of new offers: all blocks have their height
      [EventName.REFRESH_CD_SHOP]: () => {
        stack()
        countDown()
      },
      // the zones come with every login, the refreshes that are left do not
      [EventName.READ_AGAIN]: () => this.#ask(),
    })
  }

  override onEnable() {
    this.#ask()
    game.server.send(2077)
  }

  /** Its answer takes off any wait mark, so that of a purchase must not be up by then. */
  #ask() {
    Control.wait()
    game.server.send(2070)
  }

  /** `section`: "invest" leads to what is sold for real money. */
  override addParam(section?: string) {
    const { invest, panel } = this
    if (section === 'invest' && invest.parent) panel.scroll.value = invest.y
  }
}

/** Counts down until free goods can be taken again, even after the player has left the shop. */
function countDown() {
  const { shop, timerUtils } = Data
  if (shop.no_money_time <= 0) return
  timerUtils.addFunc(COUNTDOWN, seconds => {
    shop.no_money_time = Math.max(shop.no_money_time - seconds, 0)
    if (!shop.no_money_time) timerUtils.removeFunc(COUNTDOWN)
    eventUtils.event(EventName.UPDATE_SHOP_COUNT_DOWN_TIME)
  })
}
