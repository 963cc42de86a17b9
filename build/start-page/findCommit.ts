import { spawnSync } from 'node:child_process'
import type { Settings } from './startupConfig'

/** Eight hex digits; zeros where nothing tells the commit. */
export function findCommit(settings: Settings, cwd: string): string {
  const commit = settings.MIRK_COMMIT ?? spawnSync('git', ['rev-parse', 'HEAD'], { cwd, encoding: 'utf8' }).stdout
  return /^[\da-f]{8}/.exec(commit ?? '')?.[0] ?? '00000000'
}
