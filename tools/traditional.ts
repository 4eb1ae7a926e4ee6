import { Converter } from 'opencc-js/cn2t'

const convert = Converter({ from: 'cn', to: 'tw' })

/** Words that differ in more than their characters: as the converter leaves them, and as they are usual. */
const WORDS: Record<string, string> = {
  '“': '「',
  '”': '」',
  信息: '資訊',
  充值: '儲值',
  創建: '建立',
  加載: '載入',
  周免: '週免',
  回覆: '回復',
  字符: '字元',
  屏幕: '螢幕',
  平臺: '平台',
  數據: '資料',
  服務器: '伺服器',
  概率: '機率',
  併成功: '並成功',
  叢里: '叢裡',
  孢子云: '孢子雲',
  幾率: '機率',
  添加: '新增',
  界面: '介面',
  登錄: '登入',
  粘貼: '貼上',
  網絡: '網路',
  視頻: '影片',
  // a noun, unless somebody does it
  記錄: '紀錄',
  會記錄: '會記錄',
  設備: '裝置',
  設置: '設定',
  賬: '帳',
  軟件: '軟體',
  退出登錄: '登出帳號',
  連接: '連線',
  郵箱: '信箱',
  響應: '回應',
  默認: '預設',
  點贊: '按讚',
  贊: '讚',
}

// a longer word must be found before a shorter one that it contains
const words = new RegExp(
  Object.keys(WORDS)
    .sort((one, other) => other.length - one.length)
    .join('|'),
  'g',
)

/** Turns a text from simplified into traditional Chinese. */
export const traditional = (text: string) => convert(text).replace(words, word => WORDS[word])
