import type { Id } from '../ids'
import { Words } from '../LanguageUtils'

/** Amounts with this many digits or more are shown in ten-thousands. */
export const resMaxPosition = 5
/** Amounts with more digits than this are shown in billions. */
export const separatorMaxPosition = 9

const TEN_THOUSAND = 10_000
const BILLION = 1_000_000_000

const tenThousands = () => Words.TIPUTILS_TEXT_W

const digits = (amount: number) => String(Math.abs(amount)).length

const grouped = (amount: number) => String(amount).replace(/\B(?=(\d{3})+$)/g, ',')

/** A whole amount for narrow places: 9,999 and 12万. */
export function resNumber(value: Id): string {
  const amount = Number(value)
  return digits(amount) >= resMaxPosition ? Math.trunc(amount / TEN_THOUSAND) + tenThousands() : grouped(amount)
}

/** A whole amount for wide places: 123,456,789 and 1.2 B. */
export function separatorNumber(value: Id): string {
  const amount = Number(value)
  if (digits(amount) <= separatorMaxPosition) return grouped(amount)
  return `${(Math.round((amount / BILLION) * 10) / 10).toFixed(1)} B`
}

/** Reads back an amount that `resNumber` or `separatorNumber` has written. */
export function synthesizerNumber(text: string): number {
  const number = Number.parseFloat(text.replaceAll(',', ''))
  if (text.endsWith(' B')) return Math.round(number * BILLION)
  return text.includes(tenThousands()) ? number * TEN_THOUSAND : number
}
