import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

/** Runs a script of the project as `npm run` does. Gives what it prints, also when it has found something. */
export async function run(script: string, ...args: string[]): Promise<string> {
  const command = promisify(execFile)(process.execPath, ['--import', 'tsx', script, ...args])
  const { stdout, stderr } = await command.catch(error => error)
  return stdout + stderr
}
