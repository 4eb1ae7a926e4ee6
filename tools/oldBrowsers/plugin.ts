import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import type { CompatData, CompatStatement, Identifier } from '@mdn/browser-compat-data'
import { build, type Plugin, type Rollup } from 'vite'

/** The oldest browsers that the client has to run in. */
const OLDEST = { chrome: 92, firefox: 92, safari_ios: 15 } as const

/**
 * Syntax of the built client: all of these browsers can read that of this Firefox. If the others were named, too, the
 * build tool would rewrite private fields because of rare faults, which makes every object of the game slower.
 */
const SYNTAX = `firefox${OLDEST.firefox}`

const STAND_INS = join(import.meta.dirname, 'standIns.ts')

type Browser = keyof typeof OLDEST

/** Whether the oldest version of one of these browsers lacks a function. */
const isLacking = ({ support }: CompatStatement) =>
  (Object.keys(OLDEST) as Browser[]).some(browser => {
    const [first] = [support[browser] ?? []].flat()
    const since = Number.parseFloat(String(first?.version_added).replace('≤', ''))
    return !(since <= OLDEST[browser])
  })

/** Names of the functions that have a stand-in: the module "es.array.find-last" gives "findLast". */
const standInNames = () =>
  Array.from(readFileSync(STAND_INS, 'utf8').matchAll(/modules\/es\.\w+\.([\w-]+)/g), ([, name]) =>
    name.replace(/-./g, ([, letter]) => letter.toUpperCase()),
  )

/** Types whose methods can be told by their names alone. */
const TYPES = ['Array', 'Map', 'Object', 'Promise', 'RegExp', 'Set', 'String']

/** The same for those of the page. */
const PAGE_TYPES = ['Document', 'Element', 'Node']

const entries = (owner: Identifier) => Object.entries(owner) as [string, Identifier][]

const lackingIn = (owner: Identifier) =>
  entries(owner).flatMap(([name, { __compat }]) => (__compat && isLacking(__compat) ? name : []))

/** Functions and elements in the code that some of these browsers lack, and that have no stand-in. */
export function missingFunctions(code: string): string[] {
  // an import would add these 20 MB to the configuration, which every test and every start reads
  const { api, html, javascript }: CompatData = createRequire(import.meta.url)('@mdn/browser-compat-data')
  const known = standInNames()
  const types = [...TYPES.map(type => javascript.builtins[type]), ...PAGE_TYPES.map(type => api[type])]
  const methods = types.flatMap(lackingIn)
  const statics = entries(api).flatMap(([owner, members]) =>
    lackingIn(members).flatMap(name => (name.endsWith('_static') ? `${owner}.${name.replace('_static', '')}` : [])),
  )
  // functions that belong to no object, such as structuredClone
  const free = lackingIn(api).filter(name => /^[a-z]/.test(name))
  // a method is found with its dot, as ".toSorted"; a function of no object without one
  const called = new Set(Array.from(code.matchAll(/(\.?[\w$]+)\(/g), ([, name]) => name))
  const named = new Set(code.match(/(?<![\w$])[A-Z]\w*\.\w+/g))
  const made = new Set(Array.from(code.matchAll(/createElement\(["'`](\w+)/g), ([, name]) => name))
  const found = [
    ...methods.filter(name => !known.includes(name) && called.has(`.${name}`)),
    ...statics.filter(name => named.has(name)),
    ...free.filter(name => called.has(name)),
    ...lackingIn(html.elements).flatMap(name => (made.has(name) ? `<${name}>` : [])),
  ]
  return [...new Set(found)]
}

/** Builds a single script of all stand-ins. */
async function buildStandIns() {
  const output = { format: 'iife' } as const
  const result = (await build({
    configFile: false,
    publicDir: false,
    logLevel: 'error',
    build: { write: false, target: 'es2015', rolldownOptions: { input: STAND_INS, output } },
  })) as Rollup.RollupOutput
  return result.output[0].code
}

/**
 * Lets the built client run in older browsers, and tells the player if a browser is too old. Only browsers that lack
 * functions load the stand-ins. The build fails when the client uses a function that has none.
 */
export const oldBrowsers = (): Plugin => {
  let standIns = ''
  let address = ''
  return {
    name: 'old-browsers',
    apply: 'build',
    config: () => ({ build: { target: SYNTAX } }),
    async buildStart() {
      standIns = this.emitFile({ type: 'asset', name: 'standIns.js', source: await buildStandIns() })
    },
    generateBundle(_, bundle) {
      address = this.getFileName(standIns)
      const scripts = Object.values(bundle).map(file => (file.type === 'chunk' ? file.code : ''))
      const missing = missingFunctions(scripts.join('\n'))
      if (missing.length) this.error(`browsers that the client has to run in lack ${missing.join(', ')}: ${STAND_INS}`)
    },
    transformIndexHtml: {
      order: 'post',
      handler() {
        const source = readFileSync(join(import.meta.dirname, 'first.js'), 'utf8').replace(/^ *\/\/.*\n/gm, '')
        return [{ tag: 'script', children: source.replace('STAND_INS', `./${address}`), injectTo: 'body' }]
      },
    },
  }
}
