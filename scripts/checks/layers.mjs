// The lint rule "mirk/layers". Plain JavaScript, because the linter loads it with Node alone.
import { relative } from 'node:path'
import { fileURLToPath } from 'node:url'

/**
 * All of these share one layer, so depth alone lets them import each other; WAYS_BACK holds the
 * exceptions.
 */
const FEATURES = [
  'home',
  'sportline',
  'slip',
  'auth',
  'history',
  'profile',
  'payments',
  'casino',
  'bonuses',
  'promotions',
  'support',
  'gamification',
  'notifications',
  'responsible-gambling',
  'devtools',
]

/** The folders of `src/`, from the top down. A folder may import its own layer and those below. */
const LAYERS = [
  ['unused'],
  ['start'],
  ['shell'],
  FEATURES,
  ['forms'],
  ['ui-kit'],
  ['analytics'],
  ['stores'],
  ['native'],
  ['routing'],
  ['api'],
  ['kernel'],
  ['platform'],
  ['vocabulary', 'assets'],
]

const LINE_SCREENS = ['sportline/presentation', 'sportline/pages', 'sportline/event-details']

/** Among the features: what a folder must not import, because that imports it. */
const WAYS_BACK = {
  sportline: ['home', 'profile', 'notifications'],
  'sportline/data': ['slip', ...LINE_SCREENS],
  'sportline/pages': ['sportline/event-details'],
  'slip/core': ['history', ...LINE_SCREENS],
  slip: ['payments'],
  payments: ['history'],
  bonuses: ['promotions'],
  support: ['auth', 'promotions', 'gamification'],
  notifications: ['bonuses'],
  'responsible-gambling': ['notifications'],
}

const SOURCES = fileURLToPath(new URL('../../src', import.meta.url))

const folderOf = (path) => path.split('/')[0]
/**
 * A smaller number is a higher layer: shell is 2, the features are 3. An unlisted folder gives -1.
 */
const depthOf = (path) => LAYERS.findIndex((layer) => layer.includes(folderOf(path)))
/**
 * The slash keeps slip from matching a folder whose name merely begins with it.
 */
const liesIn = (path, folder) => path.startsWith(`${folder}/`)

/** Why `file`, a path below `src/`, must not import `source`. */
export function findFault(file, source) {
  // Comes before the next test, which lets through whatever does not start with @/, such as
  // packages and ./ paths.
  if (/^(\.\.|@backend|@testing)\//.test(source))
    return "Import by '@/…' or './…'; the bundle holds nothing of the back end or the tests."
  if (!source.startsWith('@/')) return undefined

  const target = source.slice(2)
  // A file in stores, at 7, may not import from slip, at 3. A target in an unlisted folder has -1
  // and is refused as well.
  if (depthOf(target) < depthOf(file)) return 'Imports point down the layers: see docs/architecture.md.'
  // Several entries can apply to one file: sportline/data is held to its own list and to that of
  // sportline.
  for (const [folder, others] of Object.entries(WAYS_BACK)) {
    const other = liesIn(file, folder) && others.find((each) => liesIn(target, each))
    if (other) return `${other}/ builds on ${folder}/, so there is no way back: move the thing down, or offer a hook.`
  }
  const isOtherFeature = FEATURES.includes(folderOf(target)) && folderOf(target) !== folderOf(file)
  // Reached by features that may import each other; it stops a store from pulling in the
  // components of another.
  if (isOtherFeature && file.endsWith('Store.ts') && target.endsWith('.vue'))
    return "A store imports another feature's stores, never its components."
  return undefined
}

const layers = {
  create(context) {
    const file = relative(SOURCES, context.filename).replaceAll('\\', '/')
    // Reports once on the whole file, since without a layer its imports cannot be compared.
    if (depthOf(file) < 0) {
      const message = `src/${folderOf(file)} has no place among the layers of scripts/checks/layers.mjs.`
      return { Program: (node) => context.report({ node, message }) }
    }
    function check({ source }) {
      // An export without a source has null here, and a computed import() has no string value;
      // both are passed over.
      const message = typeof source?.value === 'string' && findFault(file, source.value)
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}

export default { meta: { name: 'mirk' }, rules: { layers } }
