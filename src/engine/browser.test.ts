/*
 * Checks with a fake image that the browser host waits for decoding before it passes a picture on.
 */
import { expect, test, vi } from 'vitest'

test('a picture is handed out only when the browser has decoded it', async () => {
  let decoded: (() => void) | undefined
  vi.stubGlobal('fetch', async () => new Response('a picture'))
  vi.stubGlobal('document', { createElement: () => ({ getContext: () => ({}) }) })
  vi.stubGlobal(
    'Image',
    class {
      naturalWidth = 40
      naturalHeight = 30
      onload = () => {}
      set src(_: string) {
        queueMicrotask(() => this.onload())
      }
      /**
       * Decoding stays open until the test itself calls `decoded`.
       */
      decode = () => new Promise<void>(done => (decoded = done))
    },
  )
  const { browserHost } = await import('./browser')
  const done = vi.fn()
  browserHost().read('image', 'a.png', done)
  await vi.waitFor(() => expect(decoded).toBeDefined())
  // Lets callbacks that are already due run, so that a call made too early would show in the next
  // check.
  await new Promise(setImmediate)
  expect(done).not.toHaveBeenCalled()
  decoded?.()
  await vi.waitFor(() => expect(done).toHaveBeenCalled())
  expect(done).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ width: 40, height: 30 }))
})
