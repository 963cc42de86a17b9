import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { fetchSiteConfigSettings } from '@/api/connection/fetchSiteConfigSettings'
import type { SiteConfig, SiteConfigAnswer, SiteConfigBlock } from '@/api/site-config/siteConfig'
import { Deferred } from '@/kernel/async/Deferred'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { toBooleanOrText } from '@/kernel/text/conversions'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { DEFAULT_MODULE_TIMEOUT, useModuleTimersStore } from '@/stores/sync/useModuleTimersStore'
import { useSyncState } from '@/stores/sync/useSyncState'
import { exposeSiteConfig } from './exposeSiteConfig'
import { getCaptchaDefaultSettings } from './getCaptchaDefaultSettings'
import { mergeSiteConfig, withoutCustomerUpdate } from './mergeSiteConfig'

/**
 * The server's switches and settings, each `undefined` until it is set. Read them straight from the store:
 * `storeToRefs` would wrap all of its some three hundred members on every call.
 */
export const useSiteConfigStore = defineStore('site-config', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const timers = useModuleTimersStore()
  const config = shallowRef<SiteConfig>(Object.freeze({ captcha: getCaptchaDefaultSettings() }))
  const isLoaded = ref(false)
  const ready = new Deferred<void>()
  const unlessOvertaken = createOvertakingGuard()

  const exposed = exposeSiteConfig(config)
  const errorHandlerSettings = computed(() => config.value.errorHandler?.settings)
  // Digits stay text, since a release "1.10" is not 1.1; but the text "false" would read as on.
  const sentryOptions = computed<Record<string, string | boolean>>(() =>
    Object.fromEntries(
      errorHandlerSettings.value?.params?.flatMap(({ key, value = '' }) =>
        key ? [[key, toBooleanOrText(value)]] : [],
      ) ?? [],
    ),
  )

  function applyTimerPeriods(settings: SiteConfigBlock<'settings'>) {
    const { modulesDefaultUpdateInterval = DEFAULT_MODULE_TIMEOUT, modulesCustomUpdateInterval } = settings
    timers.setDefaultTimeout(modulesDefaultUpdateInterval)
    if (!modulesCustomUpdateInterval) return
    timers.setModuleTimeouts(
      Object.fromEntries(modulesCustomUpdateInterval.map(({ name, interval }) => [name, interval])),
    )
  }

  function handleSiteConfigSettings(answer: SiteConfigAnswer) {
    const held = config.value
    config.value = mergeSiteConfig(held, isLoggedIn.value ? answer : withoutCustomerUpdate(answer))

    const { settings } = config.value
    if (settings && settings !== held.settings) applyTimerPeriods(settings)
    isLoaded.value = true
    ready.resolve()
  }

  async function updateSiteConfigSettings({ silent }: { silent?: boolean } = {}) {
    // A late answer from before a login would bring the guest's switches back.
    const answer = await unlessOvertaken(fetchSiteConfigSettings({ silent }))
    if (answer) handleSiteConfigSettings(answer)
  }

  useSyncState((silent) => updateSiteConfigSettings({ silent }), 'site-config')

  return {
    ...exposed,
    captcha: exposed.captchaBlock,
    payments: exposed.paymentsBlock,
    webSockets: exposed.webSocketsBlock,
    apkCustomerUpdateData: exposed.mobileAppUpdateConfigCustomerSpecific,
    errorHandlerSettings,
    sentryOptions,
    isLoaded,
    /** Settles once a configuration has been applied. */
    whenReady: ready.promise,
    handleSiteConfigSettings,
    updateSiteConfigSettings,
  }
})
