/*
 * Delivers the icon sprite in two parts: its style goes into the page as a hidden svg element, and
 * its symbols reach the app through a virtual module. In a build that module fetches a text asset,
 * and otherwise it holds the markup itself. Both parts come from one sprite, and the loader and
 * the preload link share one derived file name, so they ask for the same file. A second plugin
 * replaces icon name reads in built code.
 */
import { createHash } from 'node:crypto'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { iconDrawings } from '../../src/assets/icons/iconDrawings.ts'
import { createIconSprite } from './createIconSprite.ts'
import { allIconNames, inlineIconNames } from './iconTables.ts'

const SYMBOLS_MODULE = 'virtual:icon-symbols'
/**
 * The leading null character is the bundler convention for virtual modules; it keeps other plugins
 * from treating the id as a file path.
 */
const RESOLVED_SYMBOLS_MODULE = `\0${SYMBOLS_MODULE}`

/** The file lies beside the chunks. */
const renderLoader = (fileName: string) => `const base = import.meta.url
export async function loadIconSymbols() {
  const response = await fetch(new URL('${fileName}', base))
  if (!response.ok) throw new Error('Unable to load ' + response.url)
  return response.text()
}`

/** Makes the icon sprite, serves its symbols to the app, and keeps the name tables out of the bundle. */
export function iconsPlugin(): Plugin[] {
  const ownFolder = resolve(import.meta.dirname, '../../src/assets/icons/own')
  let sprite: ReturnType<typeof createIconSprite> | undefined
  // Made at the first request and kept as long as the plugin, so a drawing edited later does not
  // show until the plugin is created again.
  const getSprite = () => (sprite ??= createIconSprite(allIconNames, iconDrawings, ownFolder))
  // The name follows from the markup, so changed symbols get a new address and a cached older file
  // is not taken for them.
  const getFileName = () => `icons-${createHash('sha256').update(getSprite().markup).digest('hex').slice(0, 8)}.txt`

  return [
    {
      name: 'mirk:icon-sprite',
      resolveId: (id) => (id === SYMBOLS_MODULE ? RESOLVED_SYMBOLS_MODULE : undefined),
      load(id) {
        if (id !== RESOLVED_SYMBOLS_MODULE) return undefined
        const { markup } = getSprite()
        // Outside a build there is no bundle to emit an asset into, so the symbols are written
        // into the module as a string.
        if (this.environment.mode !== 'build')
          return `export const loadIconSymbols = async () => ${JSON.stringify(markup)}`
        this.emitFile({ type: 'asset', fileName: `assets/${getFileName()}`, source: markup })
        return renderLoader(getFileName())
      },
      // The sandbox page draws nothing.
      transformIndexHtml: (_html, { path, bundle }) =>
        path === '/sandbox.html'
          ? []
          : [
              {
                tag: 'svg',
                attrs: { id: 'icon-sprite', style: 'display:none' },
                children: getSprite().style,
                injectTo: 'body',
              },
              // Apart from the page, whose end the first module waits for, and ahead of the start-up requests.
              ...(bundle && path === '/index.html'
                ? [
                    {
                      tag: 'link',
                      attrs: {
                        rel: 'preload',
                        as: 'fetch',
                        crossorigin: true,
                        href: `./assets/${getFileName()}`,
                      },
                      injectTo: 'body' as const,
                    },
                  ]
                : []),
            ],
    },
    {
      name: 'mirk:inline-icon-names',
      apply: 'build',
      enforce: 'post',
      transform: {
        filter: { id: { exclude: /node_modules/ }, code: 'IconName' },
        // A null map tells the bundler to keep the existing one, which fits because the
        // replacements are padded to the same length.
        handler: (code) => ({ code: inlineIconNames(code), map: null }),
      },
    },
  ]
}
