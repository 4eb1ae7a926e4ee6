import type { WireType } from './bytes'

/**
 * The notation of the message catalogue: what a payload holds, in order.
 *
 *     int code                            a value of a wire type
 *     json own                            a string that holds JSON text
 *     byte heroes*(int heroId, byte slot) a list behind its count
 *     int items?*(int itemId)             a list, or a refusal code in place of its count
 *     rest cards*(int cardId)             a list without a count: it fills the payload, less what follows it
 *     items(ids) sheets*(json sheet)      a list without a count: one entry for each "|"-separated item of a text
 *     if(code==1)(int heroId)             sent only when the condition holds
 */
export type Item =
  | { kind: 'value'; type: WireType | 'json'; name: string }
  | { kind: 'list'; count: Count; refusable: boolean; name: string; entry: Item[] }
  | { kind: 'if'; holds: Condition; items: Item[] }

type Count = 'int' | 'byte' | 'rest' | { itemsOf: string }
type Condition = (fields: Readonly<Record<string, unknown>>) => boolean

export function parse(notation: string): Item[] {
  let at = 0

  const take = (pattern: RegExp) => {
    pattern.lastIndex = at
    const found = pattern.exec(notation)
    if (found) at = pattern.lastIndex
    return found
  }

  const expect = (pattern: RegExp) => {
    const found = take(pattern)
    if (!found) throw new SyntaxError(`${notation}: cannot read "${notation.slice(at, at + 30)}"`)
    return found
  }

  const bracket = () => {
    const items = list()
    expect(/\)/y)
    return items
  }

  const item = (): Item => {
    const tail = take(/if\(([^)]+)\)\(/y)
    if (tail) return { kind: 'if', holds: condition(tail[1]), items: bracket() }
    const [, type, itemsOf, name] = expect(/(int|byte|long|string|json|rest|items\((\w+)\)) (\w+)/y)
    const opened = take(/(\??)\*\(/y)
    if (opened) {
      const count = itemsOf ? { itemsOf } : (type as Count)
      return { kind: 'list', count, refusable: opened[1] === '?', name, entry: bracket() }
    }
    return { kind: 'value', type: type as WireType | 'json', name }
  }

  const list = () => {
    const items = [item()]
    while (take(/, /y)) items.push(item())
    return items
  }

  if (!notation) return []
  const items = list()
  expect(/$/y)
  return items
}

const compare: Record<string, (left: number, right: number) => boolean> = {
  '==': (left, right) => left === right,
  '!=': (left, right) => left !== right,
  '>=': (left, right) => left >= right,
  '<=': (left, right) => left <= right,
  '>': (left, right) => left > right,
  '<': (left, right) => left < right,
}

function condition(text: string): Condition {
  const any = text.split(' || ').map(all =>
    all.split(' && ').map((test): Condition => {
      const [, name, operator, number] = /^(\w+)([=!<>]=?)(-?\d+)$/.exec(test) ?? []
      if (!compare[operator]) throw new SyntaxError(`${test} is no condition`)
      return fields => compare[operator](Number(fields[name]), Number(number))
    }),
  )
  return fields => any.some(all => all.every(test => test(fields)))
}
