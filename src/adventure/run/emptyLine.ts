import { Words } from '../../data/LanguageUtils'

/** The text in place of an empty list. */
export const emptyLine = (list: readonly unknown[], what: string) => (list.length ? '' : Words.TIPUTILS_TEXT_ZW + what)
