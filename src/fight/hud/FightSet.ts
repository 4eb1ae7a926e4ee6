import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/BtnScript'
import { ClickStageRemove } from '../../script/ClickStageRemove'

const word = (key: WordKey) => LanguageUtils.fylabels(Words[key])

const ON = 1

const switchOf = (volume: number) => `user_panel/bt_bgm${volume === ON ? 'off' : 'on'}.png`
const signOf = (name: 'music' | 'sound', volume: number) => `comp/ic_${name}${volume === ON ? '' : 'Off'}.png`

/** Settings of a match: music, sound effects, and the ways out. */
export class FightSet extends row('fight/FightSet') {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_music.attach(BtnScript).do(() => this.#switchMusic())
    this.btn_sound.attach(BtnScript).do(() => this.#switchSound())
    this.btn_giveUp.attach(BtnScript).do(() => giveUp())
    this.btn_flag.attach(BtnScript).do(() => giveUp(Data.adventureUtils.isGuide ? 'guide13' : undefined))
    this.btn_toMain.attach(BtnScript).do(() => {
      Data.temporary.fightLoop = false
      Control.showMain()
    })
  }

  override onEnable() {
    const inAdventure = Data.room.model === ADVENTURE_MODEL
    this.txt.label = word('TIPUTILS_TITLE_SZ')
    this.music_name.text = word('TIPUTILS_TEXT_MUSIC')
    this.sound_name.text = word('TIPUTILS_TEXT_SOUND')
    this.btn_toMain.label = word('TIPUTILS_BTN_FHZY')
    this.btn_flag.label = word('TIPUTILS_BTN_RSTC')
    this.btn_giveUp.visible = !inAdventure
    this.c_adventure.visible = inAdventure
    this.#draw()
    Control.hideGuidePanel()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  #draw() {
    const { musicVolume, soundVolume } = sound
    setRes(this.btn_music, switchOf(musicVolume))
    setRes(this.icon_music, signOf('music', musicVolume))
    setRes(this.btn_sound, switchOf(soundVolume))
    setRes(this.icon_sound, signOf('sound', soundVolume))
  }

  #switchMusic() {
    sound.musicVolume = 1 - sound.musicVolume
    this.#draw()
    sound.play(Data.temporary.scene === 'fight' ? 'fight' : 'main')
    sound.saveMusic()
  }

  #switchSound() {
    sound.soundVolume = 1 - sound.soundVolume
    this.#draw()
    sound.saveSound()
  }
}

function giveUp(report?: string) {
  Control.tips(word('TIPUTILS_FIGHT_GIVEUP_QUIT'), () => {
    Control.wait()
    Data.temporary.fightWhiteFlag = true
    game.server.send(4015)
    if (report) umaSendEvent(report)
  })
}
