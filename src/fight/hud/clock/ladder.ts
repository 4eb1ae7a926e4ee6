/** Seconds of a fight at which damage rises. The last step repeats. */
const LADDER = [0, 30, 40, 50, 60]

/** Seconds until damage rises again, and whether it has just risen. */
export function ladderAt(time: number): { left: number; isStep: boolean } {
  const step = LADDER.findLastIndex((start, i) => i < LADDER.length - 1 && time >= start)
  const length = LADDER[step + 1] - LADDER[step]
  const passed = time - LADDER[step]
  return { left: length - (passed > length ? passed % length : passed), isStep: passed === 0 && time > 0 }
}
