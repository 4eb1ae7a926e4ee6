import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

/** The id of what is in use; 0 is the default, which everybody owns. */
const readChoice = (message: MsgRead, defaultId: number) => message.readInt() || defaultId
const readOwned = (message: MsgRead, defaultId: number) => [
  defaultId,
  ...message.readList(message.readInt(), () => message.readInt()),
]

/** Reads the emote bar, which has at least four places. An unknown emote leaves its place empty. */
function readFaceBar(message: MsgRead) {
  const { fcdUtils } = Data
  const faces = message.readList(message.readByte(), () => fcdUtils.getFaceData(message.readInt()))
  fcdUtils.useList = [...faces, ...fcdUtils.default.slice(faces.length)]
}

/** What the player collects and wears: head frames, tower skins, emotes. */
export const collections: ReaderGroup = {
  read_6001() {
    const { headUtils, user } = Data
    user.headNumber = readChoice(this, headUtils.defaultId)
    user.headObject = readOwned(this, headUtils.defaultId)
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  },
  read_6002() {
    if (!accepted(this)) return
    Data.user.headNumber = readChoice(this, Data.headUtils.defaultId)
    eventUtils.event(EventName.UPDATE_USER_DATA)
  },

  read_6201() {
    const { towerUtils, user } = Data
    user.towerNumber = readChoice(this, towerUtils.defaultId)
    user.towerObject = readOwned(this, towerUtils.defaultId)
  },
  read_6202() {
    if (!accepted(this)) return
    Data.user.towerNumber = readChoice(this, Data.towerUtils.defaultId)
    eventUtils.event(EventName.UPDATE_USER_DATA)
  },

  read_7004() {
    readFaceBar(this)
    Data.fcdUtils.haveList = this.readList(this.readInt(), () => this.readInt())
  },
  read_7005() {
    if (!accepted(this)) return
    readFaceBar(this)
    eventUtils.event(EventName.FACE_UPDATE_USE)
  },
}
