/*
 * Offers switches for music and sound, a choice of language, two documents and the account
 * buttons. `onAwake` wires the controls once, while `#draw` sets texts and visibility on enable
 * and on UPDATE_PLAYER_INFO. `#closeUp` then stacks what is visible and fits the frame to it.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Language, LanguageUtils, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { AppConfig, config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { SoundSwitch } from '../../script/buttons/SoundSwitch'
import { spread } from '../../script/buttons/spread'
import { Hearing } from '../../script/Hearing'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { Backdrop } from '../../script/popups/Backdrop'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { changeLanguage, isLanguageOpen } from './language'

/**
 * Space above each visible part that `#closeUp` places.
 */
const GAP = 36
/**
 * Space between the last visible part and the lower end of the frame.
 */
const BOTTOM = 68

/** Music, sound effects and language, and the ways to documents and account. */
export class SettingPanel extends scene('profile/SettingPanel', {
  layer: 'panel_low',
  top: true,
  offy: 150,
  safeArea: true,
}) {
  override onAwake() {
    this.attach(Backdrop)
    this.attach(ClickStageRemove).pauseEvent()
    spread(this.btn_music)
    spread(this.btn_sound)
    this.btn_music.attach(SoundSwitch).of('music', isOn => light(this.tile_music, isOn))
    this.btn_sound.attach(SoundSwitch).of('sound', isOn => light(this.tile_sound, isOn))
    const languages = this.btn_language.attach<CustomCombox<Language>>(CustomCombox)
    languages
      .init(LanguageUtils.list, choice => {
        languages.recoverItem(choice)
        changeLanguage(choice.value)
      })
      .container('user_panel/img_xkbox.png', '30,30,30,30', 15)
      .space(0, 2)
      .autoSelect(false)

    // The addresses are read once here, but `config.os` is looked at on each tap.
    const { agreementOsWebUrl, agreementWebUrl, privacyOsWebUrl, privacyWebUrl } = AppConfig
    // `as const` keeps each entry a pair; otherwise the loop could not take it apart into a button
    // and a function with their own types.
    const ways = [
      [this.btn_agreement, () => AppInterface.toWeb(config.os ? agreementOsWebUrl : agreementWebUrl, 'agreement')],
      [this.btn_privacy, () => AppInterface.toWeb(config.os ? privacyOsWebUrl : privacyWebUrl, 'privacy')],
      [this.btn_bind, () => Control.showBindAccount()],
      [this.btn_logout, () => Control.showAppLogoutSubmit()],
    ] as const
    for (const [button, go] of ways) {
      button.attach(BtnScript).do(() => {
        // Comes before `go`, so that listeners hear of the pause before the document or dialog
        // opens.
        eventUtils.event(EventName.STAGE_CLICK_PAUSE)
        go()
      })
    }
    this.btn_quit.attach(BtnScript).do(() => Control.signOut())
    this.attach(Hearing).to({ [EventName.UPDATE_PLAYER_INFO]: () => this.#draw() })
  }

  override onEnable() {
    this.#draw()
  }

  #draw() {
    const { login } = Data
    const language = LanguageUtils.getSystemLanguage()
    // Texts are set on each draw and not once on awake, so new values in `Words` show up with the
    // next draw.
    this.frame.title.label = Words.TIPUTILS_TITLE_SZ
    this.txt_music.text = Words.TIPUTILS_TEXT_MUSIC
    this.txt_sound.text = Words.TIPUTILS_TEXT_SOUND
    this.txt_agreement.text = Words.TIPUTILS_TITLE_AGREEMENT
    this.txt_privacy.text = Words.TIPUTILS_TITLE_PRIVACY
    this.btn_bind.label = Words.TIPUTILS_TITLE_BDZH
    this.btn_logout.label = Words.TIPUTILS_TITLE_ZXZH
    this.btn_quit.label = Words.TIPUTILS_BTN_TCDL
    this.btn_quit.visible = config.platform === ReleasePlatform.APP
    this.btn_bind.visible = login.type === login.VISITOR_PLATFORM
    this.btn_language.visible = isLanguageOpen()
    this.btn_agreement.visible = Boolean(AppConfig.xyAbility)
    // Takes the first '2' out of the skin's name: 'a2.png' would become 'a.png'.
    setRes(this.ic_language, language.skin.replace('2', ''))
    // Has to follow the `visible` flags above, because hidden parts are skipped and take no space.
    this.#closeUp()
    changeLanguage(language)
  }

  /** Closes the gaps that hidden parts leave. */
  #closeUp() {
    const { btn_bind, btn_language, documents, foot, frame, tiles } = this
    // The tiles stay where they are; `y` is from here on the lower edge of the last part placed.
    let y = tiles.y + tiles.height
    for (const part of [btn_language, documents, btn_bind, foot]) {
      if (!part.visible) continue
      // A part is placed by its anchor. With `y` at 400, a height of 100 and an anchor of 0.5 it
      // gets 400 + 36 + 50 = 486, and `y` moves on to its lower edge at 536.
      part.y = y + GAP + part.anchorY * part.height
      y += GAP + part.height
    }
    // The frame keeps its own `y` and just changes its height: with `y` at 900 and the frame at 40
    // it becomes 900 + 68 - 40 = 928.
    frame.height = y + BOTTOM - frame.y
  }
}

/**
 * The type is borrowed from `setRes`, so a tile can be whatever `setRes` draws on.
 */
const light = (tile: Parameters<typeof setRes>[0], isOn: boolean) =>
  setRes(tile, isOn ? 'user_panel/tile_on.png' : 'user_panel/tile_off.png')
