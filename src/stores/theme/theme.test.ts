/*
 * Tests the theme store and the modal header's colour store in an app set up with a test backend
 * and a stubbed phone theme. `launch` prepares device storage, collects the analytics goals and
 * creates the theme store; the tests then compare the shown theme with what reached the device,
 * the server and the analytics.
 */
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { AnalyticsBusEvent } from '@/kernel/bus/AnalyticsBusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { Theme } from '@/kernel/enums/Theme'
import type { SystemThemePlugin } from '@/platform/plugins/screenPlugins'
import { useCookies } from '@/stores/cookies/useCookies'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useCustomModalHeaderColorType } from './useCustomModalHeaderColorType'
import { useThemeColorStore } from './useThemeColorStore'
import { useThemeStore } from './useThemeStore'

async function launch(stored: Record<string, string> = {}) {
  // As the tests below show, the answer `false` leads to the light theme, and a failure to the
  // dark one.
  const getTheme = vi.fn<SystemThemePlugin['getTheme']>((success) => success(false))
  const { backend } = await setUpApp({ plugins: { systemTheme: { getTheme } } })
  // Must precede `useThemeStore()`, which reads the stored theme as it is created.
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value)
  const goals: unknown[] = []
  useEventsBus().initialize()
  useEventsBus().on(AnalyticsBusEvent.ANALYTICS_YANDEX_REACH_GOAL, ({ data }) => goals.push(data))
  return { backend, getTheme, goals, store: useThemeStore() }
}

// An unknown name falls back to the default. MIDNIGHT is shown from storage, but `restoreTheme`
// accepts only DARK and LIGHT, so it is neither sent as a header nor saved as the first theme.
test.each<[Record<string, string>, Theme, string | undefined]>([
  [{}, Theme.DARK, undefined],
  [{ theme: 'garbage' }, Theme.DARK, undefined],
  [{ theme: 'MIDNIGHT' }, Theme.MIDNIGHT, undefined],
  [{ theme: 'light' }, Theme.LIGHT, 'LIGHT'],
])('a launch with %j shows %s', async (stored, theme, applied) => {
  const { backend, store } = await launch(stored)
  await store.recalculateTheme()
  // Sends a request whose headers can be examined.
  await useCookies().getAll()
  expect(store.theme).toBe(theme)
  expect(localStorage.getItem('firstTheme') ?? undefined).toBe(applied)
  expect(backend.requests().at(-1)?.headers['x-app-theme']).toBe(applied)
})

test("the automatic theme asks the phone once, until it is recalculated, and reports the device's first theme", async () => {
  const { getTheme, goals, store } = await launch({ isAutoTheme: 'true' })
  await eventually(() => expect(store.theme).toBe(Theme.LIGHT))
  // Reuses the phone's answer cached by the restore at creation, so the phone is not asked again.
  await store.changeTheme(Theme.AUTO)
  expect(getTheme).toHaveBeenCalledOnce()

  getTheme.mockImplementation((_success, failure) => failure('unavailable'))
  await store.recalculateTheme()
  // The first theme is already stored, so the dark result neither replaces it nor reports a second
  // goal.
  expect(store).toMatchObject({ theme: Theme.DARK, firstTheme: Theme.LIGHT, isAuto: true })
  expect(goals).toEqual([{ ab_test_light_mode: { light: { visit: 'light' } } }])
})

test("the phone's late answer does not undo a newer choice", async () => {
  const { getTheme, store } = await launch()
  // The phone stays silent, which leaves the automatic choice waiting while the next one
  // completes.
  getTheme.mockImplementation(() => {})
  const automatic = store.changeTheme(Theme.AUTO)
  await store.changeTheme(Theme.LIGHT)
  // By now `choices` is 2 and the waiting call holds 1, so its answer is dropped.
  getTheme.mock.calls[0]?.[0](true)
  await automatic
  expect(store).toMatchObject({ theme: Theme.LIGHT, isAuto: false })
})

test('a toggled theme goes to the server once, and a failed save keeps the choice on the device', async () => {
  const { backend, goals, store } = await launch()
  store.toggleTheme()
  // `toggleTheme` returns no promise, so the test polls for the saved cookie.
  await eventually(async () => expect(await useCookies().get('theme')).toBe('LIGHT'))
  // Choosing the same theme again must add no save to the two below.
  await store.changeTheme(Theme.LIGHT)
  expect(backend.inputsOf('setCoookie')).toEqual([
    { cookie: { name: 'isAutoTheme', value: 'false', httpOnly: true } },
    { cookie: { name: 'theme', value: 'LIGHT', httpOnly: true } },
  ])
  expect(goals).toEqual([{ clickCounter: { changeMode: 'light-dark' } }])

  backend.addFault({ operation: 'setCoookie', error: { errorCode: 'BROKEN' } })
  await expect(store.changeTheme(Theme.DARK)).rejects.toMatchObject({ silent: true })
  // `select` sets the theme before it saves, so the rejection does not roll the choice back.
  expect([store.theme, localStorage.getItem('theme')]).toEqual(['DARK', 'DARK'])
})

test('one screen at a time colours the modal header', async () => {
  await setUpApp()
  const colors = useThemeColorStore()
  const type = ref('primary')
  const screen = await mountKeptAlive(() => useCustomModalHeaderColorType(type))
  type.value = 'secondary'
  await nextTick()
  expect(colors.customModalHeaderType).toBe('secondary')
  // The refusal names the kind of source already registered, not the kind being asked for.
  expect(() => colors.startCustomHeaderColorWatcher(() => 'red')).toThrow('header color type change handler already')

  await screen.park()
  colors.startCustomHeaderColorWatcher(() => 'red')
  // The parked screen has already given up its place, so its end must not clear the new owner's
  // colour.
  screen.unmount()
  expect(colors).toMatchObject({ customModalHeaderType: 'custom', customHeaderColor: 'red' })
})
