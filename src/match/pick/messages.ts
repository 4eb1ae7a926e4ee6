import { Control } from '../../control/Control'
import { isEnemy, isPlayer } from '../../data/proxy/decks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { BanPickData } from './BanPickData'
import { isComplete } from './sides'

const readHeroes = (message: MsgRead, count: number) => message.readList(count, () => message.readInt())

/** Both players pick their heroes in turns. */
export const pick: ReaderGroup = {
  /** The pick begins. */
  read_3170() {
    BanPickData.reset()
    BanPickData.startTurn(this.readInt(), this.readByte())
    Control.showPickScene()
  },

  /** A player has picked, and the next turn begins. A player who was refused may pick again. */
  read_3171() {
    if (!accepted(this)) return
    const uid = this.readInt()
    const heroes = readHeroes(this, this.readInt())
    if (isPlayer(uid)) BanPickData.selfLineup.push(...heroes)
    else if (isEnemy(uid)) BanPickData.enemyLineup.push(...heroes)
    BanPickData.choiceList = []
    BanPickData.tempChoiceList = []
    BanPickData.startTurn(this.readInt(), this.readByte())
    if (isComplete()) BanPickData.startFinalWait()
    eventUtils.event(EventName.UPDATE_BP_STATUS, [true])
  },

  /** The heroes that the player whose turn it is has chosen but not confirmed yet. */
  read_3172() {
    if (this.readInt() !== GRANTED) return
    const uid = this.readInt()
    const heroes = readHeroes(this, this.readByte())
    BanPickData.tempChoiceList = isPlayer(uid) || isEnemy(uid) ? heroes : []
    eventUtils.event(EventName.UPDATE_BP_STATUS)
  },
}
