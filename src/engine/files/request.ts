const PATIENCE = 15_000

/** Fetches a whole file. It also fails if nothing arrives for `patience` ms, since a line can break unnoticed. */
export async function request(url: string, patience = PATIENCE): Promise<Response> {
  // in mini-games a file comes in one piece, and its request cannot be stopped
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
