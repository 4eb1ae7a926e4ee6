/*
 * Runs the settings panel of a match. Buttons and switches are wired once on awake, while texts
 * and visible buttons are set anew each time the panel is enabled. Both buttons for giving up end
 * in giveUp, which acts only after the player confirms.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import type { Picture } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { SoundSwitch } from '../../script/buttons/SoundSwitch'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** The sign beside a switch, struck out while it is off. */
const sign = (icon: Picture, name: 'music' | 'sound') => (isOn: boolean) =>
  setRes(icon, `comp/ic_${name}${isOn ? '' : 'Off'}.png`)

const word = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** Settings of a match: music, sound effects, and the ways out. */
export class FightSet extends row('fight/FightSet') {
  override onAwake() {
    this.attach(ClickStageRemove)
    // The sign follows the switch: comp/ic_music.png while on, comp/ic_musicOff.png while off.
    this.btn_music.attach(SoundSwitch).of('music', sign(this.icon_music, 'music'))
    this.btn_sound.attach(SoundSwitch).of('sound', sign(this.icon_sound, 'sound'))
    this.btn_giveUp.attach(BtnScript).do(() => giveUp())
    // isGuide is read at the click, not on awake, so the report fits the adventure then running.
    this.btn_flag.attach(BtnScript).do(() => giveUp(Data.adventureUtils.isGuide ? 'guide13' : undefined))
    // Bypasses giveUp, so this handler neither sets fightWhiteFlag nor sends 4015.
    this.btn_toMain.attach(BtnScript).do(() => Control.showMain())
  }

  override onEnable() {
    const inAdventure = Data.room.model === ADVENTURE_MODEL
    // Looked up on each opening, so a language changed in between shows here.
    this.txt.label = word('TIPUTILS_TITLE_SZ')
    this.music_name.text = word('TIPUTILS_TEXT_MUSIC')
    this.sound_name.text = word('TIPUTILS_TEXT_SOUND')
    this.btn_toMain.label = word('TIPUTILS_BTN_FHZY')
    this.btn_flag.label = word('TIPUTILS_BTN_RSTC')
    this.btn_giveUp.visible = !inAdventure
    this.c_adventure.visible = inAdventure
    Control.hideGuidePanel()
  }

  override onDisable() {
    // Sent whenever the panel is disabled, as the counterpart to hideGuidePanel in onEnable.
    eventUtils.event(EventName.DO_GUIDE)
  }
}

function giveUp(report?: string) {
  // Everything inside the callback waits for the confirmation; cancelling must leave the flag
  // unset and the server untold.
  Control.tips(word('TIPUTILS_FIGHT_GIVEUP_QUIT'), () => {
    Control.wait()
    // Set before sending, so the flag already stands when an answer arrives.
    Data.temporary.fightWhiteFlag = true
    game.server.send(4015)
    if (report) umaSendEvent(report)
  })
}
