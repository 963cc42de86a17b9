import { mergeWith } from 'lodash-es'
import type { SiteConfig } from '@/api/site-config/siteConfig'
import type { Call } from '@backend/core/sessions'
import { defineState } from '@backend/core/world'

export type DeepPatch<Value> = Value extends readonly unknown[]
  ? Value
  : Value extends object
    ? { [Key in keyof Value]?: DeepPatch<Value[Key]> | null }
    : Value

export type SiteConfigPatch = DeepPatch<SiteConfig>

export const useSiteConfigPatches = defineState((): SiteConfigPatch[] => [])

/** Records merge field by field; a list replaces a list, and null removes. */
export function applyPatches<Target extends object>(target: Target, patches: readonly unknown[]): Target {
  return mergeWith(target, ...patches, (_held: unknown, given: unknown) => (Array.isArray(given) ? given : undefined))
}

/** The defaults of all subjects under the patches of a test. */
export function readSiteConfig(call: Call): SiteConfig {
  const defaults = call.subjects.map(({ siteConfig }) =>
    typeof siteConfig === 'function' ? siteConfig(call) : siteConfig,
  )
  return applyPatches<SiteConfig>({}, [...defaults, ...useSiteConfigPatches(call)])
}
