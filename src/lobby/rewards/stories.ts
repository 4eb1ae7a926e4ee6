import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { secondsUntil } from '../../framework/utils/times'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

const readChapters = (message: MsgRead) =>
  message.readList(message.readInt(), () => [message.readInt(), message.readInt()] as const)

/** Progress in the stories, which no screen shows. */
export const stories: ReaderGroup = {
  /** Chapters whose reward can be claimed. */
  read_6601() {
    const { story } = Data
    story.canGetChapterArr = []
    for (const [storyId, chapterId] of readChapters(this)) {
      story.canGetChapter(storyId, chapterId)
      story.unlockChapter(storyId, chapterId)
    }
  },

  /** All of these rewards were claimed. */
  read_6602() {
    if (accepted(this, { '-1': 'TIPUTILS_MYKLQDJL' })) eventUtils.event(EventName.STORY_GET_CHAPTER_REWARD)
  },

  /** Unlocked chapters. They come with the login, and the player may wait for something else by then. */
  read_6603() {
    for (const [storyId, chapterId] of readChapters(this)) Data.story.unlockChapter(storyId, chapterId)
    eventUtils.event(EventName.STORY_UPDATE_CHAPTER)
  },

  /** The pause until the next clue. */
  read_6605() {
    const { story, timerUtils } = Data
    story.videoTime = secondsUntil(this.readLong())
    timerUtils.pushValue(story, 'videoTime')
    eventUtils.event(EventName.STORY_CHAPTER_UPDATE_VIDEO_COOLING)
  },

  /** Clues found in each chapter. */
  read_6606() {
    this.readList(this.readInt(), () => {
      const chapter = `${this.readInt()}_${this.readInt()}`
      Data.story.unlockClue[chapter] = this.readByte()
    })
  },
  /** A video has unlocked a clue. */
  read_6604() {
    if (!accepted(this)) return
    game.server.send(6605)
    eventUtils.event(EventName.STORY_CHAPTER_VIDEO_CLUE)
  },
}
