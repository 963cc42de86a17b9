/*
 * Hands the kit's settings down the component tree with provide and inject, and falls back to 500
 * ms where none are provided. Call both functions during `setup`; a nested provider replaces the
 * whole object.
 */
import { inject, provide, toRef, toValue, type MaybeRefOrGetter } from 'vue'

export interface ComponentSettings {
  defaultLoaderDelayInMs: MaybeRefOrGetter<number>
}

const SETTINGS_KEY = 'components::settings'
const DEFAULT_SETTINGS: ComponentSettings = { defaultLoaderDelayInMs: 500 }

export function provideComponentSettings(settings: ComponentSettings): void {
  provide(SETTINGS_KEY, settings)
}

/** The nearest provided settings of the kit, each as a live value. */
export function useComponentSettings() {
  const settings = inject(SETTINGS_KEY, DEFAULT_SETTINGS)
  return { defaultLoaderDelayInMs: toRef(() => toValue(settings.defaultLoaderDelayInMs)) }
}
