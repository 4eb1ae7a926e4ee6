/** Roman numerals of 1 to 9. */
export const romaArr = ['I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX']

export const numberToRoma = (value: number): string | undefined => romaArr[value - 1]

/** Whether a value is to be shown with decimals. */
export const isDecimals = (value?: number | string) => Boolean(value) && String(value).includes('.')

/** The Chinese characters of a text. */
export const getCnReg = (text: string) => text.replace(/[^\u4E00-\u9FA5]/g, '')

/** The text from the first start key to the last end key, with both keys or, on request, only what is between them. */
export function subStr(text: string, start: string, end: string, dropKeys = false): string {
  const from = text.indexOf(start)
  const to = text.lastIndexOf(end)
  if (from < 0 || to < from) return ''
  return dropKeys ? text.slice(from + start.length, to) : text.slice(from, to + end.length)
}

/** The number before "px"; other values as text, nothing as 0. */
export function deletePX(value?: number | string): number | string {
  if (!value) return 0
  const text = String(value)
  return text.includes('px') ? Number.parseInt(text, 10) : text
}

/** Tests the check character of an 18-character resident identity number (ISO 7064 MOD 11-2). */
export function identityCode(code?: string): boolean {
  if (!code || !/^\d{17}[\dX]$/.test(code)) return false
  const sum = [...code.slice(0, 17)].reduce((total, digit, i) => total + Number(digit) * (2 ** (17 - i) % 11), 0)
  return '10X98765432'[sum % 11] === code[17]
}
