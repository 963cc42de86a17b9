/*
 * Collects the operation files of the API, without tests and one derived file, and fails the
 * process if checkQueryTypes finds anything.
 */
import { readdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { checkQueryTypes } from './queryTypes'

/** Its type and its document follow from one description. */
const DERIVED = 'system/siteConfig.ts'

const root = resolve('src/api/operations')
/**
 * Slashes are made uniform first, or the comparison with DERIVED would miss on Windows.
 */
const paths = readdirSync(root, { recursive: true, encoding: 'utf8' })
  .map((path) => path.replaceAll('\\', '/'))
  .filter((path) => /(?<!\.test)\.ts$/.test(path) && path !== DERIVED)
  .map((path) => resolve(root, path))

const findings = await checkQueryTypes(paths)
for (const finding of findings) console.error(finding)
if (findings.length > 0) process.exitCode = 1
