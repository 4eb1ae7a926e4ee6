// Lets the text service turn dictionary and rules texts into traditional Chinese:
// npx tsx tools/texts/convert.ts [http://host:port]
import { readFileSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

/** What is read, and what the converted text replaces. */
const JOBS = [
  ['i18n/tw.json', 'i18n/tw.json'],
  ['texts/cn/cardExplain.json', 'texts/tw/cardExplain.json'],
  ['texts/cn/guide.json', 'texts/tw/guide.json'],
  ['texts/cn/matchTips.json', 'texts/tw/matchTips.json'],
]

/** One file after the other; the first failure ends the run and leaves its file as it was. */
export async function convertTexts(assets: string, service: string, print = console.log) {
  const jobs = JOBS.map(([from, to]) => ({ from, to: join(assets, to), txt: readFileSync(join(assets, from), 'utf8') }))
  try {
    for (const { from, to, txt } of jobs) {
      const info = await ask(service, txt)
      writeFileSync(`${to}.new`, info)
      renameSync(`${to}.new`, to)
      print(`${from}---> transform success.`)
    }
    print('全部转换完成.')
  } catch {
    print('转换异常.')
  }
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

if (process.argv[1] === import.meta.filename) {
  await convertTexts(join(import.meta.dirname, '../../assets'), process.argv[2] ?? 'http://127.0.0.1:8007')
}
