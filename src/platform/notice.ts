import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { LanguageUtils } from '../data/LanguageUtils'
import { timers } from '../engine'
import { config } from '../framework/config'
import { getWebParams } from '../framework/utils/page'

/** Milliseconds after which a request without an answer has failed. */
const PATIENCE = 10_000
const PAUSE = 5000

interface Notice {
  isMaintain: number
  /** The text in simplified and in traditional Chinese. */
  content?: string
  content_tc?: string
}

/**
 * Asks whether the game is open, again and again until there is an answer, then calls back. During a maintenance it
 * shows the notice instead of calling back.
 */
export async function noticeMessage(callback: () => void) {
  timers.clearAll(noticeMessage)
  const address = config.online ? JsonUtils.mainNoticeUrl : testAddress()
  if (!config.mustBeReadNotice || !address) {
    callback()
    return
  }
  let notice: Notice | null
  try {
    // some mini-game hosts cannot stop a request, so a late answer is ignored
    const patience = new Promise<never>((_, fail) => timers.once(PATIENCE, noticeMessage, fail))
    notice = await Promise.race([ask(address), patience])
  } catch {
    timers.once(PAUSE, noticeMessage, noticeMessage, { args: [callback] })
    return
  }
  if (notice?.isMaintain !== 1) {
    callback()
    return
  }
  const isSimplified = LanguageUtils.language === LanguageUtils.CHINESE
  Data.notice = (isSimplified ? notice.content : notice.content_tc) ?? ''
  Control.showNoticePanel(true)
}

async function ask(address: string): Promise<Notice | null> {
  const response = await fetch(address, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ version: config.VERSION }),
  })
  if (response.status !== 200) throw new Error(`${response.status} ${address}`)
  return JSON.parse((await response.json()).msg)
}

/** The notice service of the developers' server that the page parameter `d` names. */
const testAddress = () =>
  config
    .getTestAddress(getWebParams('d') || 0, 8006)
    .replace('wss://', 'https://')
    .replace('ws://', 'http://')
    .replace('/socket', '/getMaintainstatus')
