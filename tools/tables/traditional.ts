import { Converter } from 'opencc-js/cn2t'

const convert = Converter({ from: 'cn', to: 'tw' })

/** Words that differ in more than their characters. */
const WORDS: Record<string, string> = { 默認: '預設', 視頻: '影片', 登錄: '登入' }

/** Turns a text from simplified into traditional Chinese. */
export const traditional = (text: string) => convert(text).replace(/默認|視頻|登錄/g, word => WORDS[word])
