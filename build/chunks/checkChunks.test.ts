// @vitest-environment node
import { build, type Rolldown } from 'vite'
import { expect, test } from 'vitest'
import { checkCircles, checkNames, checkWeight } from './checkChunks'

/**
 * Statically these modules form a line, page to button to spinner to theme, so no circle exists
 * between modules; only the way they are grouped into chunks can make one.
 */
const SOURCES: Record<string, string> = {
  page: `import { button } from 'button'; globalThis.page = button`,
  button: `import { spinner } from 'spinner'; export const button = () => spinner()`,
  spinner: `import { theme } from 'theme'; export const spinner = () => theme()`,
  theme: `export const theme = () => globalThis.theme`,
}

/**
 * Runs an in-memory build with `kit` as the first group, and checks inside `generateBundle`, where
 * the plugin context can answer for each module's imports.
 */
async function findCirclesWith(kit: RegExp): Promise<string[]> {
  let problems: string[] = []
  // If dependencies came along, `kit` would pull in spinner through button, and the circle under
  // test could not arise.
  const groups: Rolldown.CodeSplittingGroup[] = [
    { name: 'kit', test: kit, includeDependenciesRecursively: false },
    { name: 'loader', test: /spinner|theme/, includeDependenciesRecursively: false },
  ]
  await build({
    logLevel: 'silent',
    configFile: false,
    plugins: [
      {
        name: 'probe',
        resolveId: (id) => id,
        load: (id) => SOURCES[id],
        generateBundle(_options, bundle) {
          problems = checkCircles(bundle, (id) => this.getModuleInfo(id)?.importedIds ?? [])
        },
      },
    ],
    build: { write: false, rolldownOptions: { input: 'page', output: { codeSplitting: { groups } } } },
  })
  return problems
}

test('chunks in a circle are named, with the imports that close it', async () => {
  expect(await findCirclesWith(/button/)).toEqual([])

  // Both groups match theme and the earlier one takes it: `kit` holds button and theme, `loader`
  // only spinner, so each chunk imports the other.
  const [problem, ...others] = await findCirclesWith(/button|theme/)
  expect(others).toEqual([])
  expect(problem).toContain('"kit" -> "loader": button imports spinner')
  expect(problem).toContain('"loader" -> "kit": spinner imports theme')
})

test('a name that matches no module, and a first script over its budget, are problems', () => {
  expect(checkNames(['/Here.vue', '/Gone.vue'], ['/src/Here.vue'], 'list')).toEqual([
    expect.stringContaining('/Gone.vue'),
  ])
  // The limits are inclusive: exactly 245 and 30 pass.
  expect([checkWeight(245, 30), checkWeight(245.1), checkWeight(240, 30.1)]).toEqual([
    [],
    [expect.stringContaining('245.1 kB')],
    [expect.stringContaining('30.1 kB')],
  ])
})
