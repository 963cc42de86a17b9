import { computed, type ComputedRef, type Ref } from 'vue'
import { settingBlocks, siteConfigShape, type SiteConfig } from '@/api/site-config/siteConfig'
import type { SiteConfigSettings as Settings } from '@/api/site-config/siteConfigSettings'

type ExposedSiteConfig = { [Name in keyof Required<Settings>]: ComputedRef<Settings[Name]> } & {
  [Name in keyof Required<SiteConfig> as `${Name}Block`]: ComputedRef<SiteConfig[Name]>
}

/** One read-only value for each block (`sportLineBlock`) and for each single setting (`isFortuneWheelEnabled`). */
export function exposeSiteConfig(config: Readonly<Ref<SiteConfig>>): ExposedSiteConfig {
  const blocks: Readonly<Ref<Record<string, Record<string, unknown> | undefined>>> = config
  const exposed: Record<string, ComputedRef<unknown>> = {}

  for (const block of Object.keys(siteConfigShape)) exposed[`${block}Block`] = computed(() => blocks.value[block])
  for (const [block, shape] of Object.entries(settingBlocks)) {
    for (const name of Object.keys(shape)) exposed[name] = computed(() => blocks.value[block]?.[name])
  }
  // Built from the very shapes that the type is derived from.
  return exposed as ExposedSiteConfig
}
