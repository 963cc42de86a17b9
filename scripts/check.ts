import { runSteps } from './support/runSteps'
import { quickTypes, sourceSteps } from './support/steps'

if (!(await runSteps([...sourceSteps, quickTypes]))) process.exitCode = 1
