import { type Options, PracticeServer } from './server'

export { quick } from './match/plan'
export { cut, shapes } from './script'

/** Starts the game's services on this machine, on free ports unless told otherwise. */
export async function startPractice(options: Options = {}) {
  const practice = new PracticeServer(options)
  await practice.listen(options)
  return practice
}

export type Practice = Awaited<ReturnType<typeof startPractice>>
