/*
 * Runs the waiting room of a friend match, where the owner starts the fight and the guest reports
 * that he is ready. All that it shows comes from Data.room, once on opening and again with every
 * UPDATE_USER_DATA event. Drawing picks the caption of the main button from the player's role and
 * ready state, and a tap turns that caption back into a message. Taps change nothing on screen by
 * themselves; the next event does.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { sameId } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { isPlayer } from '../../data/proxy/decks'
import { setHeadRes } from '../../data/utils/pictures'
import type { Label, Sprite } from '../../engine'
import type { RoomPlayer } from '../../fight/MatchState'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { autoFontSize } from '../../framework/utils/shapes'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { stretchOverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'

const SEATS = 2
const READY = 1

const NAME_SIZE = 56

/** A room for two friends. Its number is the owner's id, by which the other player finds it. */
export class FriendScene extends scene('friends/FriendScene', { top: true, safeArea: true }) {
  /** Captions of the main button. The one that it shows decides what a tap does. */
  #captions = { ready: '', cancel: '', start: '' }

  override onAwake() {
    this.btn_fight.attach(BtnScript).do(() => this.#fightHandler())
    this.btn_invite.attach(BtnScript).do(() => Control.sTips(Words.FRIEND_TELL_ROOM + Data.room.roomID))
    this.btn_robot.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(3160)
    })
    this.attach(Hearing).to({ [EventName.UPDATE_USER_DATA]: () => this.#draw() })
    // within reach of the thumb, also on a tall screen
    this.btn_fight.y += Math.max(0, UIAdapter.freeh() - this.height) / 2
  }

  override onEnable() {
    // Filled before the first draw, since the draw takes the button's caption from here and a tap
    // compares against the same three texts. They must differ from one another, or the first match
    // in the tap handler wins.
    this.#captions = {
      ready: Words.TIPUTILS_BTN_ZBKS,
      cancel: Words.TIPUTILS_BTN_QXZB,
      start: Words.TIPUTILS_BTN_DZKS,
    }
    this.btn_invite.label = Words.TIPUTILS_BTN_YQHY
    this.btn_robot.label = Words.TIPUTILS_BTN_RJ
    this.txt_room.text = ''
    // Empty until the room's players are known. The tap handler ignores an empty caption, so
    // nothing is sent too early.
    this.btn_fight.label = ''
    this.#draw()
  }

  override adapterUI() {
    stretchOverStage(this.bg)
  }

  #draw() {
    const { playerArr, roomID } = Data.room
    // Inviting and the computer player are offered only while exactly one player is in the room;
    // with none or two both buttons are hidden.
    this.btn_robot.visible = this.btn_invite.visible = playerArr.length === 1
    this.ready.visible = this.n_ready.visible = false
    for (const [head, name] of [
      [this.owner_img, this.owner_name],
      [this.guest_img, this.guest_name],
    ] as [Sprite, Label][]) {
      // Both seats are cleared first, so that a player who has left doesn't stay on screen. The
      // loop over the players then fills the seats that are taken.
      head.visible = false
      name.text = ''
    }
    for (const player of playerArr) {
      if (sameId(player.id, roomID)) this.#drawOwner(player)
      else this.#drawGuest(player)
    }
  }

  #drawOwner(player: RoomPlayer) {
    seat(this.owner_img, this.owner_name, player)
    this.txt_room.text = `${Words.TIPUTILS_TITLE_FJH}：${player.id}`
    // Only the owner himself gets the caption for starting. On the guest's screen this seat is
    // drawn too, but the button is left to the drawing of the guest.
    if (isPlayer(player.id)) this.btn_fight.label = this.#captions.start
  }

  #drawGuest(player: RoomPlayer) {
    const isReady = player.readyState === READY
    seat(this.guest_img, this.guest_name, player)
    this.ready.visible = isReady
    this.n_ready.visible = !isReady
    if (isPlayer(player.id)) this.btn_fight.label = isReady ? this.#captions.cancel : this.#captions.ready
  }

  #fightHandler() {
    const { cancel, ready, start } = this.#captions
    const { label } = this.btn_fight
    if (!label) return
    // The second number is the wanted state: 0 withdraws, 1 reports ready.
    if (label === cancel) game.server.send(3120, 0)
    else if (label === ready) game.server.send(3120, 1)
    else if (label === start && Data.room.playerArr.length < SEATS) Control.sTips(Words.FRIEND_NO_PLAYER)
    else if (label === start) game.server.send(3130)
  }
}

/** The player's own name and head come from his data, which is newer than that of the room. */
function seat(head: Sprite, name: Label, player: RoomPlayer) {
  const { headUrl, nickName } = isPlayer(player.id) ? Data.user : player
  setHeadRes(head, headUrl)
  head.visible = true
  autoFontSize(name, nickName, NAME_SIZE)
}
