import { computed, toValue, type ComputedRef, type MaybeRefOrGetter } from 'vue'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export enum FlagValue {
  /** The technical language, which belongs to no country. */
  TECH = 'ln',
}

/** Whether a language shows the globe in place of a flag. */
export function useIsGlobeIcon(value: MaybeRefOrGetter<string>): ComputedRef<boolean> {
  const siteConfig = useSiteConfigStore()
  return computed(() => toValue(value).toLowerCase() === FlagValue.TECH || !siteConfig.isLanguageSelectorFlagsEnabled)
}
