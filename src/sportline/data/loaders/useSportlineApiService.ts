/*
 * Puts all loaders together into one service. A single change-tag controller is handed to the four
 * groups, so requests refused at the same time wait for one renewal, whichever group sent them.
 * `createSportlineApiService` itself touches no store; the stores come in through
 * `useSportlineApiServiceSettings`.
 */
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { createCatalogLoaders } from './createCatalogLoaders'
import { createEventLoaders } from './createEventLoaders'
import { createHeadlineLoader } from './createHeadlineLoader'
import { createListLoaders } from './createListLoaders'
import type { LoaderSettings } from './loaderContext'
import { type CTagSource, useCTagController } from './useCTagController'

export interface SportlineApiServiceSettings extends CTagSource {
  settings: LoaderSettings
}

export function useSportlineApiServiceSettings(): SportlineApiServiceSettings {
  const root = useRootStore()
  // `cTag` is a getter, so each attempt reads the current tag. A plain string would stay at the
  // old tag even after a renewal.
  return { cTag: () => root.cTag, setCTag: root.setCTag, settings: useSportlineSettingsStore() }
}

export function createSportlineApiService({ settings, ...cTagSource }: SportlineApiServiceSettings) {
  const context = { settings, ...useCTagController(cTagSource) }
  return {
    ...createListLoaders(context),
    ...createEventLoaders(context),
    ...createCatalogLoaders(context),
    ...createHeadlineLoader(context),
  }
}

export type SportlineApiService = ReturnType<typeof createSportlineApiService>

/**
 * Running loads and a pending renewal live inside the service, so only callers that get the same
 * instance can share them.
 */
const serviceKey = defineScoped('sportline/api-service', () =>
  createSportlineApiService(useSportlineApiServiceSettings()),
)

/** The one way in which stores and pages load the line: it adds the flags, renews the change tag and shares loads. */
export function useSportlineApiService(): SportlineApiService {
  return useScoped(serviceKey)
}
