import { LanguageUtils, Words } from '../data/LanguageUtils'
import { page } from '../engine'
import { askHost } from '../platform/miniHost'

/** Texts that may be needed before the dictionary has come, in simplified and in traditional characters. */
const firstWords = {
  TIPUTILS_BTN_CXLJ: ['重新连接', '重新連線'],
  TIPUTILS_BTN_CXQD: ['重新启动', '重新啟動'],
  TIPUTILS_PICTURE_LOSE: ['画面无法显示，请重新启动游戏', '畫面無法顯示，請重新啟動遊戲'],
  TIPUTILS_SOCKET_LOSE: ['网络异常，请重新连接', '網路異常，請重新連線'],
}

type FirstWord = keyof typeof firstWords

function say(key: FirstWord): string {
  const [simplified, traditional] = firstWords[key]
  const isTraditional = LanguageUtils.getSystemLanguage().value === LanguageUtils.TRADITIONALCHINESE
  return Words[key] ?? (isTraditional ? traditional : simplified)
}

/**
 * Asks a question with one answer where the game's own dialogs cannot be shown: through the mini-game host, else the
 * page.
 */
export function askPlainly(question: FirstWord, answer: FirstWord, answered: () => void) {
  if (!askHost('wxAlert', '', say(question), answered, answered)) page.ask(say(question), say(answer), answered)
}
