/*
 * Measures the built chunks and returns what is wrong with them as lists of ready-made messages,
 * where an empty list means no problem; the caller decides whether to warn or to fail. Weights are
 * gzipped sizes of the chunks reached from named modules through static imports, and `checkWeight`
 * compares such figures with the two budgets. The other checks look at structure: expected names
 * against module ids, and chunk imports against each other. Module imports come in through
 * `ImportsOf`, so nothing here depends on a plugin context.
 */
import { relative } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Rolldown } from 'vite'
import { STARTUP_CONFIG_PATH } from '../start-page/startupConfig.ts'
import { type Chunk, chunksFor, chunksOf, findCircles } from './chunkGraph.ts'
import { FIRST_REQUEST_MODULES, START_MODULES } from './startChunks.ts'

/** In gzipped kB. */
export const FIRST_SCRIPT_BUDGET = 245
/** The same for what runs before the page's first request. */
export const FIRST_REQUEST_BUDGET = 30

type Bundle = Rolldown.OutputBundle
export type ImportsOf = (id: string) => readonly string[]

const kilobytes = (content: string | Uint8Array) => gzipSync(content).length / 1000
/**
 * Drops the NUL mark of virtual modules and the query, so the parts of one Vue file, such as
 * `A.vue?type=style`, share the name `A.vue`.
 */
const shorten = (id: string) => relative('.', id.replace('\0', '')).replace(/\?.*/, '')

const weighChunks = (bundle: Bundle, modules: readonly string[]) =>
  chunksFor(bundle, modules).reduce((sum, { code }) => sum + kilobytes(code), 0)

export function weighFirstScript(bundle: Bundle): number {
  // The config is an asset, which `chunksFor` never returns, so its weight is added here; a bundle
  // without it adds 0.
  const config = bundle[STARTUP_CONFIG_PATH]
  return weighChunks(bundle, START_MODULES) + (config?.type === 'asset' ? kilobytes(config.source) : 0)
}

export const weighFirstRequest = (bundle: Bundle) => weighChunks(bundle, FIRST_REQUEST_MODULES)

/** The modules of the chunks, heaviest first, each with its share of the weight and a module that imports it. */
export function listModules(chunks: readonly Chunk[], importsOf: ImportsOf): string[] {
  // Keyed by short name, so a later importer replaces an earlier one, and a file's own parts do
  // not count as its importers.
  const importers = new Map<string, string>()
  for (const id of chunks.flatMap(({ moduleIds }) => moduleIds))
    for (const imported of importsOf(id)) if (shorten(imported) !== shorten(id)) importers.set(shorten(imported), id)

  const rows = chunks.flatMap((chunk) => {
    const modules = Object.entries(chunk.modules)
    // Gzip works on the whole chunk, so a module's share is estimated from its rendered length: a
    // 10 kB chunk of 30,000 and 10,000 characters gives 7.5 and 2.5 kB. If all lengths are 0 the
    // weights become NaN, which the filter below drops.
    const perByte = kilobytes(chunk.code) / modules.reduce((sum, [, { renderedLength }]) => sum + renderedLength, 0)
    return modules.map(([id, { renderedLength }]) => ({ name: shorten(id), weight: renderedLength * perByte }))
  })
  return rows
    .filter(({ weight }) => weight >= 0.01)
    .sort((first, second) => second.weight - first.weight)
    .map(({ name, weight }) => `${weight.toFixed(2).padStart(6)} kB  ${name}  <- ${shorten(importers.get(name) ?? '')}`)
}

export function checkWeight(weight: number, firstRequestWeight = 0): string[] {
  const problems: string[] = []
  if (weight > FIRST_SCRIPT_BUDGET)
    problems.push(
      `The first script weighs ${weight.toFixed(1)} kB, and may weigh ${FIRST_SCRIPT_BUDGET}. ` +
        'Put what the first screen does not need behind an import(). ' +
        '"START_REPORT=1 npm run build" lists its modules, each with an importer.',
    )
  if (firstRequestWeight > FIRST_REQUEST_BUDGET)
    problems.push(
      `The first request waits for ${firstRequestWeight.toFixed(1)} kB of script, and may wait for ${FIRST_REQUEST_BUDGET}. ` +
        'See EARLY_MODULES in build/chunks/startChunks.ts.',
    )
  return problems
}

/** A name that matches nothing switches its rule off without a word. */
export function checkNames(names: readonly string[], moduleIds: readonly string[], file: string): string[] {
  return [...new Set(names)]
    .filter((name) => !moduleIds.some((id) => id.endsWith(name)))
    .map((name) => `${file} names "${name}", which is not in the build. Write the file's present name there.`)
}

/** One chunk of a circle runs before another that it needs, and fails with "… is not a function". */
export function checkCircles(bundle: Bundle, importsOf: ImportsOf): string[] {
  const chunks = new Map(chunksOf(bundle).map((chunk) => [chunk.fileName, chunk]))
  // An import that is not a chunk of this bundle, such as an external, gives no node.
  const importedBy = (chunk: Chunk) => chunk.imports.flatMap((fileName) => chunks.get(fileName) ?? [])

  function describeStep(from: Chunk, to = from): string {
    const reasons = from.moduleIds.flatMap((id) =>
      importsOf(id).flatMap((imported) =>
        to.moduleIds.includes(imported) ? `${shorten(id)} imports ${shorten(imported)}` : [],
      ),
    )
    return `  "${from.name}" -> "${to.name}": ${reasons[0] ?? 'through a file that only re-exports'}`
  }

  // The remainder leads the last chunk back to the first: in a circle of two, index 1 gives 2 % 2
  // = 0.
  return findCircles([...chunks.values()], importedBy).map((circle) =>
    [
      'Chunks import each other in a circle. Cut one of these imports, or mend the group in build/chunks/pageChunks.ts:',
      ...circle.map((chunk, index) => describeStep(chunk, circle[(index + 1) % circle.length])),
    ].join('\n'),
  )
}
