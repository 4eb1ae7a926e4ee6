import { Control } from '../control/Control'
import { resManager } from '../control/resManager'
import { configFile, dataFile } from '../data/configFile'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { LanguageUtils, setWords, Words } from '../data/LanguageUtils'
import { ShowTimeUtils } from '../data/records/ShowTimeUtils'
import { type LayoutMap, loader, setLayouts, stage, timers } from '../engine'
import { config } from '../framework/config'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sound } from '../framework/sound'
import { startGame } from '../framework/startGame'
import { getWebParams } from '../framework/utils/page'
import { SocketEventStateUtils } from '../net'
import { AppInterface } from '../platform/AppInterface'
import { AppModules } from '../platform/AppModules'
import { isMiniGame, umaSendEvent } from '../platform/MiniInterface'
import { askPlainly } from './askPlainly'
import { GameConnection } from './GameConnection'
import { loadStart } from './loadStart'
import { openRooms } from './rooms'
import { transformUI } from './transformUI'
import { VersionCompare } from './VersionCompare'

/**
 * The start-up, from the page's load event to the version check. Each step begins when the load, the request or the
 * player's answer of the one before is complete. Nothing leaves the device before the player has agreed.
 */
export class Main {
  constructor() {
    stage.on('undrawable', () => {
      askPlainly('TIPUTILS_PICTURE_LOSE', 'TIPUTILS_BTN_CXQD', AppInterface.reStart)
    })
    startGame(() => this.configure())
  }

  /** While one list is read, the next ones are on their way. */
  configure() {
    loadStart(
      resManager.configRes,
      () => this.start(),
      () => !configFile(),
    )
    loader.load(resManager.i18nRes, { ahead: true })
  }

  start() {
    if (!config.online) this.setTestV()
    sound.syncLocal()
    SocketEventStateUtils.onEvent()
    LanguageUtils.init()
    Data.timerUtils.start()
    GameConnection.initSocket()
    this.onEvent()
    if (config.online) Data.login.initlocal()
    this.enter()
  }

  /** Page parameters of test builds. */
  setTestV() {
    config.VERSION = getWebParams('v') || config.VERSION
    config.PACKAGE_V = getWebParams('pv') || config.PACKAGE_V
    if (getWebParams('log') === 'false') config.log = false
    if (getWebParams('info') === 'false') config.info = false
  }

  onEvent() {
    const events = {
      [EventName.AUTH_LOGIN]: GameConnection.authCompleteIntoGame,
      [SocketEventStateUtils.SOCKET_FAIL_TO_CLEAR_SOMETHING]: GameConnection.initSocket,
      [SocketEventStateUtils.SOCKET_FAIL_TO_RECONNECT]: GameConnection.testVersion,
      [SocketEventStateUtils.SOCKET_TO_CONNECT]: GameConnection.connectSocket,
      [SocketEventStateUtils.SOCKET_CONNECT_LOGIN]: GameConnection.getUserInfoToLogin,
      CHANGE_GAME_LANGUAGE: AppInterface.reStart,
      DEVELOPER_JUMP_NOTICE: this.checkVersionUpdate,
    }
    for (const [event, handler] of Object.entries(events)) eventUtils.on(event, this, handler)
    Object.assign(SocketEventStateUtils, {
      versionConnectCallBack: VersionCompare.test,
      gameConnectCallBack: () => eventUtils.event(SocketEventStateUtils.SOCKET_CONNECT_LOGIN),
      closeCallBack: () => (Data.temporary.queryVersion ? VersionCompare.connect() : GameConnection.connectSocket()),
    })
  }

  // Texts, layouts and tables

  enter() {
    loadStart(
      resManager.i18nRes,
      () => {
        loadStart(resManager.logoRes, () => this.logoComplete())
        const { loadRes, preRes, uiUrl } = resManager
        loader.load([...preRes.filter(({ url }) => url !== uiUrl), ...loadRes], { ahead: true })
      },
      () => !this.initLanguage(),
    )
  }

  /** False: the dictionary of the language is missing. */
  initLanguage(): boolean {
    if (isMiniGame() && !config.miniGameAllowLanguage) LanguageUtils.language = LanguageUtils.CHINESE
    const dictionary = loader.get<typeof Words>(dataFile(`json/i18n/${LanguageUtils.separator.slice(0, -1)}.json`))
    if (dictionary) setWords(dictionary)
    return Boolean(dictionary)
  }

  logoComplete() {
    umaSendEvent('begin1')
    // the app shell has a picture of its own for the start
    if (isMiniGame()) Control.showLogo()
    this.preload()
  }

  /** The layouts are rewritten in place, so each time they are read afresh. */
  preload() {
    loader.drop(resManager.uiUrl)
    loadStart(
      resManager.preRes,
      () => this.preloadComplete(),
      () => !loader.has(resManager.uiUrl) || !JsonUtils.init(),
    )
  }

  preloadComplete() {
    umaSendEvent('begin2')
    JsonUtils.initConfig()
    ShowTimeUtils.init()
    Data.cardUtils.init()
    if (!config.online) this.setTestSocketAddress()
    this.uiRelationLanguage()
  }

  setTestSocketAddress() {
    const developer = getWebParams('d')
    if (developer) config.socketVersionAddress = config.getTestAddress(developer, 8005)
  }

  uiRelationLanguage() {
    const layouts = loader.get<LayoutMap>(resManager.uiUrl) as LayoutMap
    transformUI(layouts, LanguageUtils.separator, LanguageUtils.othersKeyword)
    setLayouts(layouts)
    this.loading()
  }

  // With the loading screen

  loading() {
    loadStart(resManager.loadRes, () => {
      umaSendEvent('begin3')
      Control.removeLogo()
      this.testAuthorization()
      timers.afterFrames(2, this, () => {
        AppInterface.appLaunched()
        // the script of the other rooms comes while the player is greeted, then the pictures of the lobby and those of
        // messages, which have to tell of a lost line; a failure is dealt with where the rooms are needed
        openRooms()
          .then(() => loader.load([...resManager.mainRes, ...resManager.tipsRes], { ahead: true }))
          .catch(() => {})
      })
    })
  }

  testAuthorization() {
    Control.showLoading()
    if (AppInterface.localAgreement) this.authorizationDone()
    else Control.showAppAgreementPanel(() => this.authorizationDone())
  }

  authorizationDone() {
    AppInterface.iAdRequest(() => {})
    this.queryUpdateNotice()
  }

  queryUpdateNotice() {
    Control.loadingTips(Words.TIPUTILS_SOCKET_CONNECTING)
    AppInterface.noticeMessage(() => this.checkVersionUpdate())
  }

  checkVersionUpdate() {
    Control.showLoading()
    AppModules.init(AppInterface.isReady)
    GameConnection.testVersion()
  }
}
