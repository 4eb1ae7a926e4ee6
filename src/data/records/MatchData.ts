import { clock } from '../../engine'

const MINUTE = 60_000

const two = (value: number) => String(value).padStart(2, '0')

/** The daily window of the legend match. Times of day are ms after local midnight. */
export class MatchData {
  /** Start and end are 0 until the server has told them; `open` is the lock level of the entry, 0 for none. */
  legend = { start: 0, end: 0, open: 0 }

  tempStampToHour(time: number): string {
    return two(Math.floor(time / MINUTE / 60))
  }

  /** Rounded, but never up into the next hour. */
  tempStampToMinute(time: number): string {
    return two(Math.min(Math.round((time / MINUTE) % 60), 59))
  }

  tempStampToString(time: number): string {
    return `${this.tempStampToHour(time)}:${this.tempStampToMinute(time)}`
  }

  /** Whether the device's clock is inside the window, whose last minute counts. A window cannot pass midnight. */
  nowInTimeSlot(start: number, end: number): boolean {
    if (!start || !end) return false
    const date = new Date(clock.wall)
    const now = `${two(date.getHours())}:${two(date.getMinutes())}`
    return this.tempStampToString(start) <= now && now <= this.tempStampToString(end)
  }
}
