import { page } from '../../engine'

/** A parameter of the address with which the page was opened, from its query or its fragment; "" without one. */
export function getWebParams(name: string): string {
  const value = new RegExp(`[?#&]${name}=([^&#]*)`).exec(page.url)?.[1] ?? ''
  try {
    return decodeURIComponent(value)
  } catch {
    return value
  }
}
