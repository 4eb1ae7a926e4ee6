import { Words } from '../data/LanguageUtils'
import { page } from '../engine'
import { askHost } from '../platform/miniHost'

/** What may have to be said before the dictionary has come. */
const firstWords = {
  TIPUTILS_BTN_CXLJ: '重新连接',
  TIPUTILS_BTN_CXQD: '重新启动',
  TIPUTILS_PICTURE_LOSE: '画面无法显示，请重新启动游戏',
  TIPUTILS_SOCKET_LOSE: '网络异常，请重新连接',
}

type FirstWord = keyof typeof firstWords

/** A question with one answer, where the game's own dialogs cannot be shown: by the mini-game host, else by the page. */
export function askPlainly(question: FirstWord, answer: FirstWord, answered: () => void) {
  const { [question]: text, [answer]: button } = { ...firstWords, ...Words }
  if (!askHost('wxAlert', '', text, answered, answered)) page.ask(text, button, answered)
}
