/*
 * Checks the slip's settings before and after a change of the site config, reading the same
 * computed values twice to show that they follow the update.
 */
import { expect, test } from 'vitest'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { setUpApp } from '@testing/setUpApp'
import { useSlipSiteConfigSettings } from './useSlipSiteConfigSettings'

test('the settings have defaults, follow a reload, and take a period of 0 as unset', async () => {
  const { backend } = await setUpApp()
  const settings = useSlipSiteConfigSettings()
  const read = () => [
    settings.isSlipSavingOnBackendFeatureEnabled.value,
    settings.slipEventsUpdateInterval.value,
    settings.slipDeleteClosedEventTimeout.value,
  ]
  expect(read()).toEqual([false, 3000, 1_200_000])

  backend.patchSiteConfig({
    slip: { forgottenCouponEnabled: true },
    sportLine: { slipEventsUpdateInterval: 0, deleteClosedEventTimeout: 5000 },
  })
  await useSiteConfigStore().updateSiteConfigSettings()
  // The 0 falls back to the default of 3000 ms, while 5000 replaces the 20 minutes.
  expect(read()).toEqual([true, 3000, 5000])
})
