// @vitest-environment node
import { expect, test } from 'vitest'
import { findUnreached, readUnusedFolders } from './findUnreached'
import { readSource } from './readSource'

function check(project: Record<string, string>): string[] {
  // The project is spread last so that a case can replace the empty main.ts. The page's
  // "/src/main.ts" is what makes that module reached.
  const texts = { 'index.html': '<script type="module" src="/src/main.ts"></script>', 'src/main.ts': '', ...project }
  const sources = Object.entries(texts).filter(([path]) => !path.endsWith('.svg'))
  // Only first cells under "Unused" count: this text gives src/old/ and src/older/, but not
  // src/api/, which stands under "Used" and in a second cell.
  return findUnreached({
    files: new Set(Object.keys(texts)),
    sources: new Map(sources.map(([path, text]) => [path, readSource(path, text)])),
    unusedFolders: readUnusedFolders('## Used\n| `api/` | |\n\n## Unused\n| `old/`, `older/` | `api/` |\n'),
  })
}

const page = `<script setup lang="ts">import { one } from './a'</script><template><img src="./b.svg" /></template>`

// A bare import reaches the file but takes no names, so "one" is left over. Lazy and namespace
// imports carry no names either, but there each export counts that stands in the importer's code,
// which is why "other" does not save "one".
test.each([
  [`import { one } from './a'`, []],
  [`import('./a').then(({ one }) => one())`, []],
  [`import * as all from '@/a'; all.one()`, []],
  [`const pictures = import.meta.glob<string>('./*.svg', { eager: true })`, ['src/a.ts: nothing loads this file']],
  [`// import { one } from './a'`, ['src/a.ts: nothing loads this file']],
  [`import './a'`, ['src/a.ts: nothing uses one']],
  [`import('./a').then(({ other }) => other())`, ['src/a.ts: nothing uses one']],
])('%s leaves %j', (main, findings) => {
  const project = { 'src/main.ts': main, 'src/a.ts': 'export const one = () => 1' }
  expect(check(project)).toEqual(findings)
})

test('components bring scripts and pictures along, style sheets bring others', () => {
  const project = {
    'src/main.ts': `import Page from './Page.vue'; import './main.css'`,
    'src/Page.vue': page,
    'src/a.ts': 'export const one = 1',
    'src/b.svg': '',
    'src/main.css': `@import './more.css';`,
    'src/more.css': `p { background: url('./c.svg') }`,
    'src/c.svg': '',
    'src/d.svg': '',
  }
  // c.svg is reached in three steps: main.ts, main.css, more.css. Nothing names d.svg.
  expect(check(project)).toEqual(['src/d.svg: nothing loads this file'])
})

test('a module may need its own export, the back end needs the contract alone, and listed folders nobody', () => {
  const project = {
    'src/main.ts': `import { a } from './a'`,
    'src/a.ts': `export type A = string; export const a: A = 'b'; export const b = 1; export function c() {}`,
    'src/api/types.ts': 'export interface Answer {}',
    'src/older/old.ts': 'export const old = 1',
    'backend/subject.ts': `import type { Answer } from '@/api/types'; import { c } from '@/a'`,
  }
  // A survives because the annotation of a uses it. The "b" in quotes is a text, so it does not
  // count as a use of b. The back end's import of c is ignored, as src/a.ts lies outside src/api/.
  expect(check(project)).toEqual(['src/a.ts: nothing uses b', 'src/a.ts: nothing uses c'])
})
