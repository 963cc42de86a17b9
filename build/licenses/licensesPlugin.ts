import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { isAppBuild } from '../isAppBuild.ts'

interface IconSetInfo {
  name: string
  author: { name: string; url: string }
  license: { spdx: string }
}

const FILE = 'licenses.md'
const FONT = '@fontsource-variable/inter'
const ICON_SETS = ['tabler', 'mdi', 'circle-flags']

const require = createRequire(import.meta.url)
const read = (path: string) => readFileSync(path, 'utf8').trim()

const describeFont = () => `## ${FONT} (OFL-1.1)\n\n${read(require.resolve(`${FONT}/LICENSE`))}`

/** The sets name their authors and their license, but leave out its text. */
function describeIconSet(set: string): string {
  const { name, author, license }: IconSetInfo = require(`@iconify-json/${set}/info.json`)
  const text = read(resolve(import.meta.dirname, `${license.spdx}.txt`))
  return `## ${name} (${license.spdx})\n\nCopyright (c) ${author.name}, ${author.url}\n\n${text}`
}

/** Puts the notices of all that is bundled into one file. Vite knows the packages with code, and not what is only drawn. */
export function licensesPlugin(): Plugin {
  return {
    name: 'mirk:licenses',
    apply: (config, { command }) => command === 'build' && isAppBuild(config),
    config: () => ({ build: { license: { fileName: FILE } } }),
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const file = bundle[FILE]
        if (file?.type !== 'asset') throw new Error(`The bundler has written no ${FILE}`)
        file.source = [file.source, describeFont(), ...ICON_SETS.map(describeIconSet)].join('\n') + '\n'
      },
    },
  }
}
