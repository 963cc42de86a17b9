/*
 * Gathers the files of three folders and a few single files, reads what each brings along and
 * offers, and prints what in src/ nothing needs. All paths are relative to the working directory,
 * so it must run from the project's root. One finding is enough to make the process end with code
 * 1.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { findUnreached, readUnusedFolders } from './findUnreached'
import { readSource } from './readSource'

const FOLDERS = ['src', 'build', 'backend']
const FILES = ['index.html', 'sandbox.html', 'vite.config.ts']

const listFolder = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((path) => `${folder}/${path.replaceAll('\\', '/')}`)

/** Tests use what they like without making it needed. The build reads the scripts of the page head by their names. */
const isWalked = (path: string) => /\.(ts|vue|css|svg)$/.test(path) && !/\.(test|d)\.ts$/.test(path)

const files = [...FILES, ...FOLDERS.flatMap(listFolder).filter(isWalked)]
/**
 * Pictures stay in the set of files, as they can be imported, but bring nothing along themselves.
 */
const sources = files
  .filter((path) => !path.endsWith('.svg'))
  .map((path) => [path, readSource(path, readFileSync(path, 'utf8'))] as const)

const findings = findUnreached({
  files: new Set(files),
  sources: new Map(sources),
  unusedFolders: readUnusedFolders(readFileSync('docs/architecture.md', 'utf8')),
})
for (const finding of findings) console.error(finding)
if (findings.length > 0) {
  console.error('Delete these. What others know by name belongs in src/unused/: see "Unused" in docs/architecture.md.')
  process.exitCode = 1
}
