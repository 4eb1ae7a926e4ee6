import { Words } from '../../data/LanguageUtils'

/** What stands where a list has nothing to show. */
export const emptyLine = (list: readonly unknown[], what: string) => (list.length ? '' : Words.TIPUTILS_TEXT_ZW + what)
