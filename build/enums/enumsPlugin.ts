import { existsSync, readFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import type { Plugin } from 'vite'
import { compactEnums } from './compactEnums.ts'
import { type Enums, inlineEnumMembers, readEnums } from './inlineEnums.ts'

const NO_ENUMS: Enums = new Map()

/**
 * Each file is compiled by itself, so one use of an enum would bring all its members into the script, and the enums of
 * analytics and the API have hundreds. With the texts written in place, only an enum that is used whole stays.
 */
export function enumsPlugin(sourceFolder: string): Plugin {
  const enumsByFile = new Map<string, Enums>()

  function enumsAt(importPath: string, importer: string): Enums {
    if (!/^[@.]\//.test(importPath)) return NO_ENUMS
    const file = resolve(importPath.startsWith('@') ? sourceFolder : dirname(importer), `${importPath.slice(2)}.ts`)
    const read = () => readEnums(readFileSync(file, 'utf8'), (path) => enumsAt(path, file))
    const enums = enumsByFile.get(file) ?? (existsSync(file) ? read() : NO_ENUMS)
    enumsByFile.set(file, enums)
    return enums
  }

  return {
    name: 'mirk:inline-enums',
    apply: 'build',
    enforce: 'post',
    transform: {
      filter: { id: { include: /\.(ts|vue)$/, exclude: /node_modules/ } },
      handler: (code, id) => ({ code: compactEnums(inlineEnumMembers(code, (path) => enumsAt(path, id))), map: null }),
    },
  }
}
