import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const folder = join(import.meta.dirname, '../build/cache')

/** What was made of the same input before, or is made of it now. The input must tell all that the result depends on. */
export async function cached(input: string, make: () => Buffer | Promise<Buffer>): Promise<Buffer> {
  const file = join(folder, createHash('sha256').update(input).digest('hex'))
  if (existsSync(file)) return readFileSync(file)
  const made = await make()
  mkdirSync(folder, { recursive: true })
  writeFileSync(file, made)
  return made
}
