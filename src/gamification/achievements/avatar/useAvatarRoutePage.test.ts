/*
 * Checks what the avatar page saves when it closes, once by leaving and once after a logout. It
 * mounts the composable in a component that renders nothing, picks one open and one locked item,
 * and reads what reached the backend.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useAchievementsStore } from '@/gamification/achievements/store/useAchievementsStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { logIn, logOut } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useAvatarRoutePage } from './useAvatarRoutePage'

// The composable asks for a router during setup, but these cases never navigate, so the stub
// returns nothing.
vi.mock(import('@/routing/useAppRouter'), async (original) => ({
  ...(await original()),
  useAppRouter: vi.fn<() => never>(),
}))

test.each([
  { closedBy: 'leaving', saves: [{ avatarId: 1, backgroundId: 3 }] },
  { closedBy: 'a logout', saves: [] },
])('closed by $closedBy, the page saves $saves', async ({ closedBy, saves }) => {
  const { backend } = await setUpApp()
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()
  const page = mount(defineComponent({ setup: useAvatarRoutePage, render: () => null }))
  await eventually(() => expect(page.vm.status).toBe('ready'))
  page.vm.handleChangeBackground(3)
  // Avatar 9 is locked, so it goes to lockedData and avatar 1 stays active. That is why leaving
  // saves the pair 1 and 3, and not 9 and 3.
  page.vm.handleChangeAvatar(9)
  expect(page.vm.lockedData?.data.name).toBe('Crown')

  if (closedBy === 'a logout') await logOut()
  const save = vi.spyOn(useAchievementsStore(), 'setAvatarAndBackground')
  page.unmount()
  // The page does not wait for its save when it unmounts, so the promises that the spy recorded
  // are awaited before the backend is read.
  await Promise.all(save.mock.results.map(({ value }) => value))
  expect(backend.inputsOf('doAchievementModifyAvatar')).toEqual(saves)
})
