import { clock } from '../../engine'

/** How far the server's clock was ahead of this device's, in ms, by its last few answers. */
let leads: number[] = []
const ANSWERS = 5

/** A smaller change of the device's clock, in ms, does little harm. A larger one may cost a turn. */
const HARMLESS = 10_000

/** An answer can only be late, so the latest time among the last few is the truest. */
const lead = () => leads.length && Math.max(...leads)

/**
 * The server has told its time. True: the device's clock was set forward. That looks like a sleep, so all countdowns
 * have gone on by as much.
 */
export function hearServerTime(time: number): boolean {
  const [former, isFirst] = [lead(), !leads.length]
  if (time > 0) leads = [time - clock.wall, ...leads].slice(0, ANSWERS)
  return !isFirst && former - lead() > HARMLESS
}

/** The server's time in ms since 1970. What the server ends, ends by that, whatever this device's clock says. */
export const serverTime = () => clock.wall + lead()

const two = (value: number) => String(value).padStart(2, '0')

/** A time in ms since 1970 as local date and time: "2023-11-28 18:00:00". */
export function timeToString(time: number, separator = ' '): string {
  const date = new Date(time)
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-')
  return day + separator + [date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')
}

/** A date text of the server in ms since 1970; one without a time zone is taken for local time. NaN for any other. */
export const timeOf = (date: string) => Date.parse(date.includes('T') ? date : viewDateToTimeStamp(date))

/** A date text of the server as local date and time; unchanged if it cannot be read. */
export function localTime(date: string): string {
  const time = timeOf(date)
  return Number.isNaN(time) ? date : timeToString(time)
}

/** The local date as eight digits, the day part of storage keys. */
export const today = () => timeToString(clock.wall).slice(0, 10).replaceAll('-', '')

/** "2023.11.28 18:00:00", as the tables write it, becomes a text that the date parser reads. */
export const viewDateToTimeStamp = (date: string) => date.replaceAll('.', '-').replace(/\s/, 'T')

/** Whole seconds until a time of the server in ms since 1970; 0 once it has passed. */
export const secondsUntil = (time: number) => Math.max(Math.ceil((time - serverTime()) / 1000), 0)

const split = (duration: number) => ({
  hours: Math.floor(duration / 3600),
  minutes: Math.floor(duration / 60) % 60,
  seconds: duration % 60,
})

const COLON = '：'

/** A duration in seconds as a clock text of one (seconds) to three parts. */
export function numberToTime(
  duration: number,
  parts?: number | null,
  hourSeparator?: string | null,
  minuteSeparator?: string | null,
): string {
  const { hours, minutes, seconds } = split(duration)
  const texts = [
    two(seconds),
    two(minutes) + (minuteSeparator ?? COLON) + two(seconds),
    two(hours) + (hourSeparator ?? COLON) + two(minutes) + (minuteSeparator ?? COLON) + two(seconds),
  ]
  return texts[(parts ?? 3) - 1] ?? ''
}

/** A duration in seconds with units: hours alone, hours and minutes, or all three; leading parts of 0 are left out. */
export function numberToJsTime(
  duration: number,
  parts?: number | null,
  hourUnit?: string | null,
  minuteUnit?: string | null,
  secondUnit?: string | null,
): string {
  const { hours, minutes, seconds } = split(duration)
  const hourText = hours + (hourUnit ?? COLON)
  const minuteText = minutes + (minuteUnit ?? COLON)
  const leadingHours = hours > 0 ? hourText : ''
  const texts = [
    hourText,
    leadingHours + minuteText,
    leadingHours + (minutes > 0 ? minuteText : '') + seconds + (secondUnit ?? COLON),
  ]
  return texts[(parts ?? 3) - 1] ?? ''
}

/** A duration in seconds as its two largest units. */
export function nowToTime(duration: number): string | 0 {
  if (duration <= 0) return 0
  const { hours, minutes, seconds } = split(duration)
  return hours > 0 ? `${hours}小时${minutes}分` : `${minutes}分${seconds}秒`
}
