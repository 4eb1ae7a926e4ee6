const PATIENCE = 15_000

/** Fetches a file whole. It fails, too, when nothing more of it arrives for a while: a line can be lost unnoticed. */
export async function request(url: string, patience = PATIENCE): Promise<Response> {
  // what the hosts of mini-games offer gives a file in one piece, and cannot be stopped
  const lost = 'AbortController' in globalThis ? new AbortController() : undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  const wait = () => {
    clearTimeout(timer)
    timer = setTimeout(() => lost?.abort(), patience)
  }
  wait()
  try {
    const response = await fetch(url, { signal: lost?.signal })
    if (!response.ok) throw new Error(`${response.status} ${url}`)
    if (!response.body) return response
    const parts: Uint8Array<ArrayBuffer>[] = []
    const reader = response.body.getReader()
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      wait()
      parts.push(part.value)
    }
    return new Response(new Blob(parts))
  } finally {
    clearTimeout(timer)
  }
}
