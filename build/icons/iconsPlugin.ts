import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { iconDrawings } from '../../src/assets/icons/iconDrawings.ts'
import { createIconSprite } from './createIconSprite.ts'
import { allIconNames, inlineIconNames } from './iconTables.ts'

const REFERENCES_MODULE = 'virtual:icon-references'
const RESOLVED_REFERENCES_MODULE = `\0${REFERENCES_MODULE}`
const SYMBOLS_ID = 'icon-symbols'

// The page holds every id already, as "icon-<name>-<hash>". Listed again they would be 7 kB of the first script.
const READ_REFERENCES_FROM_PAGE = `export default Object.fromEntries(
  Array.from(
    document.getElementById('${SYMBOLS_ID}').textContent.matchAll(/<symbol id="(icon-([^"]+)-\\w+)"/g),
    ([, id, name]) => [name, '#' + id],
  ),
)`

/** Puts the icon sprite into the page, serves the references to its symbols, and keeps the name tables out of the bundle. */
export function iconsPlugin(): Plugin[] {
  const ownFolder = resolve(import.meta.dirname, '../../src/assets/icons/own')
  let sprite: ReturnType<typeof createIconSprite> | undefined
  const getSprite = () => (sprite ??= createIconSprite(allIconNames, iconDrawings, ownFolder))

  return [
    {
      name: 'mirk:icon-sprite',
      resolveId: (id) => (id === REFERENCES_MODULE ? RESOLVED_REFERENCES_MODULE : undefined),
      load(id) {
        if (id !== RESOLVED_REFERENCES_MODULE) return undefined
        // Unit tests have no page.
        const isBuild = this.environment.mode === 'build'
        return isBuild ? READ_REFERENCES_FROM_PAGE : `export default ${JSON.stringify(getSprite().references)}`
      },
      // The sandbox page draws nothing. At the end of the body the sprite does not hold back the splash.
      transformIndexHtml: (_html, { path }) =>
        path === '/sandbox.html'
          ? []
          : [
              {
                tag: 'svg',
                attrs: { id: 'icon-sprite', style: 'display:none' },
                children: getSprite().style,
                injectTo: 'body',
              },
              // As text: the start waits for the page's last element, and the drawings have 1,700.
              {
                tag: 'script',
                attrs: { id: SYMBOLS_ID, type: 'text/plain' },
                children: getSprite().markup,
                injectTo: 'body',
              },
            ],
    },
    {
      name: 'mirk:inline-icon-names',
      apply: 'build',
      enforce: 'post',
      transform: {
        filter: { id: { exclude: /node_modules/ }, code: 'IconName' },
        handler: (code) => ({ code: inlineIconNames(code), map: null }),
      },
    },
  ]
}
