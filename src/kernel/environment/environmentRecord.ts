/** The build's switches, by upper-case name. */
export type EnvironmentRecord = Record<string, string | undefined>

export const envPrefix = 'UI_APP_'
export const ENABLED = 'enabled'

let record: EnvironmentRecord = {}

/** Empty until the start sequence has run `installEnvironmentPlugin`. */
export function getEnvironmentRecord(): EnvironmentRecord {
  return record
}

export function setEnvironmentRecord(next: EnvironmentRecord): void {
  record = next
}

export function isPrerendering(): boolean {
  return record.UI_APP_PRERENDER === '1'
}

/** Lets a record of known names be read by any name. */
export function unTypeEnv(typed: Readonly<Record<string, string>>): EnvironmentRecord {
  return typed
}
