import { type Id, int } from '../ids'
import { type Keyed, valuesOf } from '../keyed'
import type { StoryDetailRow, StoryRow } from '../rows'

const CLUES = 49

const chaptersOf = (story: StoryRow) => String(story.chapterID).split('|').length

/** Progress through the collectible stories. The server keeps it; this version has no tables of stories. */
export class StoryUtils {
  list: StoryRow[] = []
  details: Keyed<StoryDetailRow> = {}
  /** Unlocked chapters by story. */
  unlocklist: Keyed<number[]> = {}
  /** Open clues by story and chapter, joined by "_". */
  unlockClue: Keyed<number> = {}
  /** Chapters whose reward can be taken. */
  canGetChapterArr: { storyID: number; chapterID: number }[] = []
  /** Seconds until the next clue video. */
  videoTime = 0

  canGetChapter(storyID: number, chapterID: number) {
    this.canGetChapterArr.push({ storyID, chapterID })
  }

  unlockChapter(storyID: Id, chapterID: Id) {
    if (this.getLock(storyID, chapterID)) return
    this.unlocklist[storyID] = [...(this.unlocklist[storyID] ?? []), int(chapterID)]
  }

  getLock(storyID: Id, chapterID: Id): boolean {
    return this.unlocklist[storyID]?.includes(int(chapterID)) ?? false
  }

  // Nothing in the client calls these; the scripts of a host may

  /** Unlocked chapters and all chapters: of one story, or of all. */
  getChapterProgress(storyID?: number): { cur: number; all: number } {
    if (!storyID) {
      return {
        cur: valuesOf(this.unlocklist).flat().length,
        all: this.list.reduce((sum, story) => sum + chaptersOf(story), 0),
      }
    }
    const story = this.list.find(row => row.storyID === storyID)
    return story ? { cur: this.unlocklist[storyID]?.length ?? 0, all: chaptersOf(story) } : { cur: 0, all: 0 }
  }

  /** All stories, or those with an unlocked chapter. The last entry stands for no story. */
  getCollectList(unlockedOnly: boolean): Partial<StoryRow>[] {
    const stories = unlockedOnly ? this.list.filter(story => this.unlocklist[story.storyID]?.length) : this.list
    return [...stories, { storyID: -1 }]
  }

  /** The clue texts of a story up to the first gap. */
  getClue(storyID: number): { clue: string; index: number }[] {
    const clues: { clue: string; index: number }[] = []
    for (let index = 1; index <= CLUES; index++) {
      const clue = this.details[storyID]?.[`clue${index}`]
      if (!clue) break
      clues.push({ clue, index })
    }
    return clues
  }

  getAuthor(storyID: number): string {
    const row = this.details[storyID]
    return row ? `源自：${row.writer}` : ''
  }
}
