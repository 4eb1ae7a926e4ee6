import * as clip from './utils/clip'
import * as geometry from './utils/geometry'
import * as lists from './utils/lists'
import * as nodes from './utils/nodes'
import * as page from './utils/page'
import * as records from './utils/records'
import * as resources from './utils/resources'
import * as richText from './utils/richText'
import * as shapes from './utils/shapes'
import * as storage from './utils/storage'
import * as texts from './utils/texts'
import * as times from './utils/times'

const groups = {
  /** Values kept on the device across runs. */
  ...storage,
  /** Parameters of the page address. */
  ...page,
  ...lists,
  ...records,
  ...texts,
  /** Dates, clock texts and durations. */
  ...times,
  /** Angles, hit tests and places in other containers. */
  ...geometry,
  /** Short paths of loaded pictures, and freeing them. */
  ...resources,
  /** Detaching, greying and clearing nodes. */
  ...nodes,
  /** Texts of several colours. */
  ...richText,
  /** Rounded panels, bubbles, the toast, and labels that fit. */
  ...shapes,
  /** Pictures that run through frames. */
  ...clip,
}

type Groups = typeof groups

/**
 * The general utilities. A room that adds a group declares it here (`declare module`) and joins it with `extendUtils`.
 */
export interface CoreUtils extends Groups {}

export const coreUtils = groups as CoreUtils

export const extendUtils = (group: Partial<CoreUtils>) => Object.assign(coreUtils, group)
