import { clock } from '../../engine'

const MINUTE = 60_000

const two = (value: number) => String(value).padStart(2, '0')

/** The daily window of the legend match. Times of day are ms after local midnight. */
export class MatchData {
  /** Both 0 until the server has told; `open` is the lock level of its entry, 0 for none. */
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

  /** The device's clock stands inside the window, its whole last minute included. A window cannot pass midnight. */
  nowInTimeSlot(start: number, end: number): boolean {
    if (!start || !end) return false
    const date = new Date(clock.wall)
    const now = `${two(date.getHours())}:${two(date.getMinutes())}`
    return this.tempStampToString(start) <= now && now <= this.tempStampToString(end)
  }
}
