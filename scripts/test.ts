import { runSteps } from './support/runSteps'
import { buildApp, buildTestPages, fullTypes, installBrowser, journeys, sourceSteps, unitTests } from './support/steps'

const steps = [...sourceSteps, fullTypes, unitTests, buildApp, buildTestPages, installBrowser, journeys]
if (!(await runSteps(steps))) process.exitCode = 1
