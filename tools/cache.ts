import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { threadId } from 'node:worker_threads'

const folder = join(import.meta.dirname, '../build/cache')

type Make = () => Uint8Array | Promise<Uint8Array>

/** The file that was made of this input before; otherwise it is made now. */
export async function cachedFile(input: string | Uint8Array, make: Make): Promise<string> {
  const file = join(folder, createHash('sha256').update(input).digest('hex'))
  if (existsSync(file)) return file
  const made = await make()
  mkdirSync(folder, { recursive: true })
  // Another build may read the file at any moment, so it has to appear whole.
  const draft = `${file}.${process.pid}.${threadId}`
  writeFileSync(draft, made)
  try {
    renameSync(draft, file)
  } catch (error) {
    // Windows replaces no file that is being read. The one that is there already has the same content.
    if (!existsSync(file)) throw error
    rmSync(draft)
  }
  return file
}

/** Content of the cached file. The input must hold everything on which the result depends. */
export const cached = async (input: string | Uint8Array, make: Make): Promise<Buffer> =>
  readFileSync(await cachedFile(input, make))
