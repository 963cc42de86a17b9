import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'
import { renderStartupConfig, type Settings } from '../../build/start-page/startupConfig'

/** Packaging settings that a test has set. */
export const useStartupOverrides = defineState((): Settings => ({}))

/** A start-up record that points at this back end. It takes the place of the one in the build. */
export function renderStartupRecord(call: Call): string {
  const ofSubjects = call.subjects.map((subject) => subject.startupSettings?.(call))
  return renderStartupConfig(Object.assign({ MIRK_API_ORIGIN: call.origin }, ...ofSubjects, useStartupOverrides(call)))
}
