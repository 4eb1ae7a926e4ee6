// Has a text service turn the texts of a built client into traditional Chinese, for a release with the words of another
// converter than the build's own. The dictionary must have been rebuilt before:
// npx tsx tools/texts/convert.ts [folder of the client] [http://host:port of the service]
import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { isMain } from '../isMain.mjs'
import { startTextService } from './service'

/** What is read, and what the converted text replaces. */
const JOBS = [
  ['json/i18n/tw.json', 'json/i18n/tw.json'],
  ['json/cn/cardExplain.json', 'json/tw/cardExplain.json'],
  ['json/cn/guide.json', 'json/tw/guide.json'],
  ['json/cn/matchTips.json', 'json/tw/matchTips.json'],
]

/** Converts one file after the other. The first failure ends the run and leaves its file as it was. */
export async function convertTexts(client: string, service: string, print = console.log): Promise<boolean> {
  const jobs = JOBS.map(([from, to]) => ({ from, to: join(client, to), txt: readFileSync(join(client, from), 'utf8') }))
  try {
    for (const { from, to, txt } of jobs) {
      const info = await ask(service, txt)
      writeFileSync(`${to}.new`, info)
      renameSync(`${to}.new`, to)
      print(`${from}---> transform success.`)
    }
  } catch {
    print('转换异常.')
    return false
  }
  print('全部转换完成.')
  return true
}

/** The converted text. Every file is a JSON document, so an answer that is none is refused. */
async function ask(service: string, txt: string): Promise<string> {
  const reply = await fetch(new URL('/txtchange/', service), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ txt }),
  })
  const answer = await reply.json()
  const { info } = typeof answer === 'string' ? JSON.parse(answer) : answer
  JSON.parse(info)
  return info
}

if (isMain(import.meta.filename)) {
  const [client = 'dist', address] = process.argv.slice(2)
  const own = address ? undefined : await startTextService()
  const isDone = await convertTexts(client, address ?? own?.address ?? '')
  own?.close()
  if (!isDone) process.exitCode = 1
}
