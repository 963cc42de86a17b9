/*
 * Runs the source checks, type check, unit tests, builds and journeys, and sets exit code 1 if a
 * step fails.
 */
import { runSteps } from './support/runSteps'
import {
  buildApp,
  buildTestPages,
  fullTypes,
  installBrowser,
  journeyFiles,
  journeys,
  sourceSteps,
  unitTests,
} from './support/steps'

const preparation = [buildApp, buildTestPages, installBrowser, journeyFiles]
const steps = [...sourceSteps, fullTypes, unitTests, ...preparation, journeys]
if (!(await runSteps(steps))) process.exitCode = 1
