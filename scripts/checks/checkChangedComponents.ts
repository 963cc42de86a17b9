// Checks the types of the components that differ from the last commit, and of what these import.
import { execFileSync, spawnSync } from 'node:child_process'
import { mkdirSync, writeFileSync } from 'node:fs'
import { vueTypes } from '../support/steps'

const CONFIG = '.cache/changedComponents.json'

/** What templates know without an import. */
const GLOBALS = ['src/shell/start/plugins/configureUiApp.ts', 'src/routing/records/routeRecords.ts']

const list = (...command: string[]) =>
  execFileSync('git', [...command, '--', '*.vue'], { encoding: 'utf8', stdio: 'pipe' })
    .split('\n')
    .filter(Boolean)

function findChanged(): string[] {
  try {
    return [
      ...list('diff', 'HEAD', '--name-only', '--diff-filter=d'),
      ...list('ls-files', '--others', '--exclude-standard'),
    ]
  } catch {
    console.log('Without a Git history, the components were not checked. "npm test" checks them all.')
    return []
  }
}

const changed = findChanged()
if (changed.length > 0) {
  const config = {
    extends: '../tsconfig.json',
    include: ['../src/**/*.d.ts'],
    files: [...GLOBALS, ...changed].map((path) => `../${path}`),
    // The next run checks only what has changed since.
    compilerOptions: { incremental: true },
  }
  mkdirSync('.cache', { recursive: true })
  writeFileSync(CONFIG, JSON.stringify(config))
  process.exitCode = spawnSync(process.execPath, vueTypes(CONFIG), { stdio: 'inherit' }).status ?? 1
}
