import { Application } from 'pixi.js'

/** The least that a page can do with the drawing library: one empty frame. */
const app = new Application()
await app.init({ resizeTo: window })
document.body.append(app.canvas)
requestAnimationFrame(() => {
  app.render()
  Object.assign(window, { firstFrame: performance.now() })
})
