/** What is known of the page, and what it can do. Tests can set all of it, and its calls are recorded. */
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
  /** Address of the list of a release's files. Pages that are not built have none. */
  release?: string
  reload(): void
  /** The opened page gets no access to this one. */
  open(url: string): void
  alert(text: string): void
  /** A question with one answer, for when the stage can show nothing. It lies over everything. */
  ask(text: string, answer: string, answered: () => void): void
}

const isIPad = () => navigator.userAgent.includes('Macintosh') && navigator.maxTouchPoints > 1

const style = (element: HTMLElement, look: Partial<CSSStyleDeclaration>) => Object.assign(element.style, look)

function ask(text: string, answer: string, answered: () => void) {
  // some supported browsers know no <dialog>
  const cover = document.createElement('div')
  const box = document.createElement('div')
  const button = document.createElement('button')
  button.textContent = answer
  button.addEventListener('click', () => {
    cover.remove()
    answered()
  })
  box.append(text, button)
  const font = 'bold min(5vw, 22px) sans-serif'
  style(cover, { position: 'fixed', inset: '0', zIndex: '2', display: 'grid', placeContent: 'center' })
  style(box, { background: '#273580', color: '#f7f5ff', border: '2px solid #ffc23d', borderRadius: '16px' })
  style(box, { font, width: 'min(76vw, 340px)', padding: '8vmin 6vmin', textAlign: 'center', lineHeight: '1.6' })
  style(button, { font, color: '#4a2406', background: '#ffc23d', border: 'none', borderRadius: '12px' })
  style(button, { display: 'block', margin: '6vmin auto 0', padding: '0.6em 1.6em' })
  cover.append(box)
  document.body.append(cover)
  button.focus()
}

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
  get release() {
    // the document of a mini-game host can do little
    return document.querySelector?.('link[as=fetch]')?.getAttribute('href') ?? undefined
  },
  reload: () => location.reload(),
  open: url => void window.open(url, '_blank', 'noopener'),
  alert: text => window.alert(text),
  ask,
}

export let page: Page = browserPage

/** Replaces the browser's page by a description, for tests. */
export function usePage(description: Page = browserPage) {
  page = description
}
