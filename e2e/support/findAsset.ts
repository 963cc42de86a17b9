import { readdirSync, readFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import { outputFolders } from '../../build/outputFolders'

/** The address of the built file that holds this text, for journeys that delay or lose it. */
export function findAsset(extension: '.js' | '.css', text: string): string {
  const folder = join(outputFolders.app, 'assets')
  const name = readdirSync(folder).find(
    (file) => extname(file) === extension && readFileSync(join(folder, file), 'utf8').includes(text),
  )
  if (!name) throw new Error(`No ${extension} file of the build holds "${text}"`)
  return `**/${name}`
}
