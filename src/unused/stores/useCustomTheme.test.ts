/*
 * Checks how two reasons compete for the theme, and what parking a kept-alive screen does.
 */
import { expect, test } from 'vitest'
import { Theme } from '@/kernel/enums/Theme'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useCustomTheme } from './useCustomTheme'

test('the earliest reason forces the theme, for as long as its screen is shown', async () => {
  await setUpApp()
  const store = useThemeStore()
  const screen = await mountKeptAlive(() => useCustomTheme('screen', Theme.LIGHT))
  // The later reason waits behind the screen's LIGHT and takes effect once the park has withdrawn
  // that.
  store.setCustomTheme({ reason: 'route', value: Theme.MIDNIGHT })
  expect(store.theme).toBe(Theme.LIGHT)
  await screen.park()
  expect(store.theme).toBe(Theme.MIDNIGHT)
  // Without a value the reason is withdrawn, and DARK returns.
  store.setCustomTheme({ reason: 'route' })
  expect(store).toMatchObject({ theme: Theme.DARK, hasCustomTheme: false })
})
