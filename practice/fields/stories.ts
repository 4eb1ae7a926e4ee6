/*
 * Answers story requests with fixed chapters, clues and a cooldown end of 0, without reading the
 * account.
 */
import type { Field } from '../host'

/** The story chapters found so far. */
export const stories: Field = {
  6601: () => ({ chapters: [] }),
  6603: () => ({
    chapters: [
      { storyId: 1, chapterId: 1 },
      { storyId: 1, chapterId: 2 },
    ],
  }),
  6605: () => ({ cooldownEnd: 0 }),
  6606: () => ({ chapters: [{ storyId: 1, chapterId: 1, clues: 2 }] }),
}
