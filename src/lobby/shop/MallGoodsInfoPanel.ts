/*
 * Shows one item of the shop and sends the request that buys it. addParam stores the zone and the
 * id and picks one of three layouts; buy reads the same two fields later to choose between the app
 * store and an entry of REQUESTS. A purchase by video also goes through Data.shop.isWatched, which
 * keeps a watched video valid until the player has agreed to buy. For free goods, the video button
 * and the countdown take turns as the shop's countdown event comes in.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../data/faces/cards'
import { setHeroRes } from '../../data/faces/heroes'
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import type { ShopOffer } from '../../data/records/ShopData'
import type { PropData } from '../../data/rows'
import { EventName } from '../../framework/EventName'
import { type GameRequest, game } from '../../framework/game'
import { numberToTime } from '../../framework/utils/times'
import { askUntilAnswered } from '../../net'
import { AppModules } from '../../platform/AppModules'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { Hearing } from '../../script/Hearing'
import { GoodsPanel } from './GoodsPanel'
import { goodsOf } from './goods'
import { isHeroId, Zone } from './zones'

/** Names of purchases for the analytics, by the digits with which the item's id begins. */
const REPORTS = { 105: 'consume4', 106: 'consume5', 107: 'consume6', 300: 'consume1', 1003: 'consume2', 2: 'consume7' }

/** The request that buys something of a zone; all but the first two name the item. */
const REQUESTS: Record<number, (id: number, video: number) => GameRequest> = {
  // Zone.MONEY has no entry here, so buy has to turn to the app store before it looks up a zone.
  [Zone.TICKETS]: () => [2088],
  [Zone.NEW_CARD]: () => [2072],
  [Zone.PACKS]: (id, video) => [2081, id, video],
  [Zone.LIMITED]: id => [2082, id],
  [Zone.FACES]: id => [2084, id],
  [Zone.RESOURCES]: id => [2085, id],
}

/** Goods of the shop, each bought in the way of its zone. */
export class MallGoodsInfoPanel extends GoodsPanel {
  #zone = 0
  #id = 0

  override onAwake() {
    super.onAwake()
    this.tower.visible = false
    this.btn_u_video.attach(VideoScript).video(
      () => {
        // Set before the player is asked whether to buy. Whoever says no keeps the watched video,
        // since the flag falls only in the confirmed purchase.
        Data.shop.isWatched = true
        this.buy(true)
      },
      () => {
        // If a video was watched before, the purchase starts at once, and the false result asks
        // for no second video.
        const mustWatch = !Data.shop.isWatched
        if (!mustWatch) this.buy(true)
        return mustWatch
      },
    )
    this.btn_blue.attach(BtnScript).do(() => this.#look())
    this.attach(Hearing).to({ [EventName.UPDATE_SHOP_COUNT_DOWN_TIME]: () => this.#drawRest() })
  }

  override onEnable() {
    super.onEnable()
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_TEXT_MF, getVideoSkin())
  }

  /** Without goods, the panel shows the card or hero that the shop offers as new. */
  override addParam(goods?: PropData | ShopOffer, zone: number = Zone.NEW_CARD) {
    this.#zone = zone
    // 0 means that no goods were given. The request of the new card needs no id, and buy skips the
    // report by id for it.
    this.#id = goods?.id ?? 0
    if (!goods) this.#showNewCard()
    else if (zone === Zone.MONEY) this.#showForMoney()
    else this.#showGoods()
  }

  #showNewCard() {
    const { sellId, sellNumber, sellType } = Data.shop
    const { btn_blue, btn_yellow, card, hero } = this
    const isHero = isHeroId(sellId)
    this.reset({
      name: isHero ? Words.TIPUTILS_TEXT_YXK : Words.TIPUTILS_TEXT_KP,
      price: { id: sellType, number: sellNumber },
    })
    btn_blue.label = isHero ? Words.TIPUTILS_BTN_XINXI : Words.TIPUTILS_BTN_XQ
    btn_blue.visible = btn_yellow.visible = true
    if (isHero) setHeroRes(hero, Data.heroUtils.heroAll[sellId])
    // The card shows only if the table has a row for sellId, while the hero goes by the kind of
    // id. An id that is neither leaves both hidden.
    const row = Data.cardDataArr[sellId]
    setNewCardRes(card, row)
    if (row) setNewCardDes(card, row.baseDes)
    hero.visible = isHero
    card.visible = row !== undefined
  }

  /** Shows goods for real money, at the app store's own price if that is known. */
  #showForMoney() {
    this.showItem(goodsOf(this.#id))
    ButtonUtils.content(this.btn_buy, AppModules.getPriceById(this.#id) || Words.TIPUTILS_BTN_BUY)
    this.btn_buy.visible = true
  }

  #showGoods() {
    const goods = goodsOf(this.#id)
    // Only an amount of exactly 0 is free. Goods without a price give undefined, which is not
    // equal to 0, and keep the normal buy button.
    const isFree = goods.price?.number === 0
    this.showItem(goods)
    this.btn_buy.visible = !isFree
    this.btn_u_video.visible = isFree
    this.#drawRest()
  }

  /** Free goods that were taken show the time until they can be taken again. */
  #drawRest() {
    const { btn_cd, btn_u_video } = this
    // With both hidden, the goods are not free, and a countdown event must not bring up either of
    // them. For free goods one of the two is visible: at 90 seconds left btn_cd reads 00:01:30,
    // and at 0 the video button is back.
    if (!btn_u_video.visible && !btn_cd.visible) return
    const rest = Data.shop.no_money_time
    btn_cd.label = numberToTime(rest, 3, ':', ':')
    btn_cd.visible = rest > 0
    btn_u_video.visible = !rest
  }

  #look() {
    if (this.#zone !== Zone.NEW_CARD) return
    const { sellId } = Data.shop
    const hero = Data.heroUtils.heroAll[sellId]
    if (hero) Control.showHeroInfoPanel(hero)
    else Control.showTalentInfoPanel(Data.cardDataArr[sellId])
  }

  protected buy(byVideo = false) {
    const zone = this.#zone
    const id = this.#id
    if (zone === Zone.MONEY) {
      AppModules.invest(id)
      return
    }
    // Only packs pass the second argument on: a paid pack sends 2081, its id and 0, a free one
    // 2081, its id and 1.
    const request = REQUESTS[zone](id, Number(byVideo))
    const [message, ...args] = request
    this.ask(() => {
      // No key of REPORTS begins with another key, so the order of the entries does not matter. Id
      // 100302 begins with 1003 and is reported as consume2, 200005 begins with 2 and gives
      // consume7.
      const report = Object.entries(REPORTS).find(([start]) => id && String(id).startsWith(start))
      if (report) umaSendEvent(report[1])
      if (byVideo) {
        Data.shop.isWatched = false
        // The request may be repeated only while the packs on offer still contain this id. Once
        // new offers come without it, nothing is owed.
        askUntilAnswered(request, { isOwed: () => Data.shop.cardCounter.some(offer => offer.id === id) })
      } else {
        Control.wait()
        game.server.send(message, ...args)
      }
      if (zone === Zone.TICKETS) umaSendEvent('consume3')
    })
  }
}
