/*
 * Hands the quick check steps to runSteps, and sets a failing exit code unless that succeeds.
 */
import { runSteps } from './support/runSteps'
import { changedComponents, quickTypes, sourceSteps } from './support/steps'

if (!(await runSteps([...sourceSteps, quickTypes, changedComponents]))) process.exitCode = 1
