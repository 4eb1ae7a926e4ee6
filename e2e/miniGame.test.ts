import { expect, test } from 'vitest'
import type { Picture } from '../src/engine'
import { buildClient } from './client'
import { openGame } from './game'

/** Where the content server keeps the files of this build. */
const CONTENT = 'content/'

/** Makes the page a mini-game host, which lacks much of what a browser has. */
function becomeHost(content: string) {
  const absent = ['AbortController', 'Audio', 'AudioContext', 'DynamicsCompressorNode', 'createImageBitmap']
  // `Reflect.deleteProperty` gives false where a property cannot be removed, while `delete` would
  // throw in strict code.
  for (const name of [...absent, 'localStorage']) Reflect.deleteProperty(window, name)
  Reflect.deleteProperty(HTMLImageElement.prototype, 'decode')
  Reflect.deleteProperty(Response.prototype, 'body')

  const stored: Record<string, string> = { vesk_rider_agreement: 'true' }
  const nothing = () => {}
  const audio = { play: nothing, stop: nothing, pause: nothing }
  const wx = {
    setEnableDebug() {
      // The client's call is the moment to redirect its places: `winConfig` must exist by then, or
      // `Object.assign` throws.
      const url = new URL(content, location.href).href
      const places = { headUrl: url, file_v: url, soundUrl: `${url}sound/` }
      Object.assign((window as unknown as { winConfig: object }).winConfig, places)
    },
    ...{ onShow: nothing, onHide: nothing, showShareMenu: nothing, showModal: nothing },
    getUpdateManager: () => ({ onCheckForUpdate: nothing, onUpdateReady: nothing, onUpdateFailed: nothing }),
    getSystemInfoSync: () => ({ SDKVersion: '2.9.0', statusBarHeight: 0 }),
    // A key that was never stored gives an empty string, not undefined.
    getStorageSync: (key: string) => stored[key] ?? '',
    setStorageSync(key: string, value: string) {
      stored[key] = value
    },
    createInnerAudioContext: () => audio,
    getOpenDataContext: () => ({ postMessage: nothing }),
    login: ({ success }: { success(result: object): void }) => success({ code: 'code' }),
    getUserInfo: ({ success }: { success(result: object): void }) =>
      success({ userInfo: { nickName: '小岛', gender: 1 } }),
  }
  Object.assign(window, { wx })
}

test('in a mini-game host the player comes to the lobby, and the files come from the content server', async () => {
  await buildClient('wxgame')
  const game = await openGame({ client: 'wxgame' })
  const { page } = game
  const asked: string[] = []
  try {
    await page.route(/\.(png|jpg|atlas|mp3|json|sk)\b/, route => {
      const url = route.request().url()
      asked.push(url)
      // The local server has no `content/` folder, so the prefix is cut off: `content/ui.json` is
      // fetched as `ui.json`.
      return route.continue({ url: url.replace(CONTENT, '') })
    })
    // The function is sent to the page as text and cannot see `CONTENT` there, so the value goes
    // along as its argument.
    await page.addInitScript(becomeHost, CONTENT)
    await page.reload()
    await game.sees('MainScene')
    // a picture that no list has brought
    const width = () =>
      page.evaluate(skin => {
        const picture = window.testHook?.find('HeadIcon/btn_horn') as Picture
        // Runs again until there is a width, and sets the skin only once so that loading is not
        // begun anew each time.
        if (picture.skin !== skin) picture.skin = skin
        return picture.texture?.width
      }, 'common/adventure_temple/img_jd1.png')
    await game.until(width, 'the picture')
    const packed = asked.filter(url => !url.includes(CONTENT))
    expect([packed, game.errors]).toEqual([[new URL('fileconfig.json', page.url()).href], []])
  } finally {
    await game.close()
  }
})
