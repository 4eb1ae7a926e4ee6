/** Facts of the page and the few things that it can do. Headless, all can be set, and calls are recorded. */
export interface Page {
  userAgent: string
  language: string
  /** Size of the device's window. */
  width: number
  height: number
  isAndroid: boolean
  isIOS: boolean
  /** With query and fragment. */
  url: string
  reload(): void
  /** The opened page gets no access to this one. */
  open(url: string): void
  alert(text: string): void
}

const isIPad = () => navigator.userAgent.includes('Macintosh') && navigator.maxTouchPoints > 1

const browserPage: Page = {
  get userAgent() {
    return navigator.userAgent
  },
  get language() {
    return navigator.language
  },
  get width() {
    return window.innerWidth
  },
  get height() {
    return window.innerHeight
  },
  get isAndroid() {
    return /android/i.test(navigator.userAgent)
  },
  get isIOS() {
    return /iphone|ipad|ipod/i.test(navigator.userAgent) || isIPad()
  },
  get url() {
    return location.href
  },
  reload: () => location.reload(),
  open: url => void window.open(url, '_blank', 'noopener'),
  alert: text => window.alert(text),
}

export let page: Page = browserPage

/** Puts a page that is only described in the place of the browser's. */
export function usePage(description: Page = browserPage) {
  page = description
}
