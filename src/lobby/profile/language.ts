/*
 * Tells whether a language may be chosen on this platform, and carries out the change. A confirmed
 * choice is saved first; then the connection is closed and an event announces the new language.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Language, LanguageUtils, Words } from '../../data/LanguageUtils'
import { config, ReleasePlatform } from '../../framework/config'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'

const isMiniGame = () => config.platform === ReleasePlatform.WX || config.platform === ReleasePlatform.QQ

/** Mini-games may have been released in one language only. */
export const isLanguageOpen = () =>
  isMiniGame() ? config.miniGameAllowLanguage : config.platform === ReleasePlatform.APP

/** Starts the client anew in another language, if the player agrees. */
export function changeLanguage(choice: Language) {
  const { language, list } = LanguageUtils
  if (choice.value === language) return
  if (isMiniGame() && !config.miniGameAllowLanguage) {
    const used = list.find(({ value }) => value === language)
    // With one language allowed, the choice is ignored and the language in use is saved instead,
    // which replaces a differing stored one.
    if (used) LanguageUtils.save(used)
    return
  }
  Control.tips(Words.TIPUTILS_CHANGE_LANGUAGE, () => {
    Data.temporary.scene = ''
    LanguageUtils.save(choice)
    game.server.close()
    eventUtils.event('CHANGE_GAME_LANGUAGE')
  })
}
