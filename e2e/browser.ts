import { chromium } from 'playwright-core'
import { findChromium } from '../tools/chromium.mjs'

/** A real browser that draws without a graphics card. */
export const launchBrowser = () =>
  chromium.launch({
    executablePath: findChromium(),
    args: ['--no-sandbox', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  })
