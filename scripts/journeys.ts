// Builds with Vue's warnings on, away from dist/, and runs the journeys. Arguments go to Playwright.
import { spawnSync } from 'node:child_process'
import { runSteps } from './support/runSteps'
import { buildApp, buildTestPages, installBrowser, PLAYWRIGHT, WITH_WARNINGS } from './support/steps'

process.env.BUILD_DIR ||= '.cache/journeys'

// Vite allows one build a project at a time, but each run writes into a folder of its own.
const buildWithWarnings = { ...buildApp, node: [...buildApp.node, '--bypass-lock'], env: WITH_WARNINGS }

if (!(await runSteps([buildWithWarnings, buildTestPages, installBrowser]))) process.exit(1)
const { status } = spawnSync(process.execPath, [PLAYWRIGHT, 'test', ...process.argv.slice(2)], { stdio: 'inherit' })
process.exitCode = status ?? 1
