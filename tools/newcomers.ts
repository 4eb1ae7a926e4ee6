import type { Connect } from 'vite'

/**
 * Gives a player who opens the page with `?newcomer` a new account. A reload keeps that account, and so does a link on
 * a foreign page.
 */
export const newcomers =
  (renewAccount: () => void): Connect.NextHandleFunction =>
  ({ headers, url = '/' }, response, next) => {
    const { pathname, searchParams } = new URL(url, 'http://localhost')
    const isWanted = pathname === '/' && searchParams.has('newcomer') && headers['sec-fetch-site'] !== 'cross-site'
    if (!isWanted) return next()
    renewAccount()
    searchParams.delete('newcomer')
    response.writeHead(302, { location: `/${searchParams.size ? `?${searchParams}` : ''}` }).end()
  }
