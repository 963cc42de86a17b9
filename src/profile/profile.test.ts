/*
 * Exercises the profile menu, the settings page, the logout question and the theme list against a
 * simulated backend. Each test starts with the shared setup, which lets it patch the backend
 * before the boot answers are fed, and then drives the real stores, composables or components.
 * Results that depend on requests or navigation are polled for; the others are checked at once.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { PinCodePlace, PinCodeState } from '@/api/enums/auth'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { Theme } from '@/kernel/enums/Theme'
import { IS_CLEAR_PASSWORD_KEY, useAuthStore } from '@/stores/auth/useAuthStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'
import NavList from './navigation/NavList.vue'
import { useUserNavigationStore } from './navigation/useUserNavigationStore'
import { useConfirmLogout } from './settings/logout/useConfirmLogout'
import ThemeList from './settings/theme/ThemeList.vue'
import { useUserSettingsPage } from './settings/useUserSettingsPage'

type Backend = Awaited<ReturnType<typeof setUpApp>>['backend']

const PAGES = [RouteName.PRIVACY, RouteName.TWO_FACTOR_AUTHENTICATION, RouteName.PIN_CODE_PROFILE, RouteName.FAMILY]

/**
 * Starts an app with a session, a loaded user and blank pages for the routes under test. The order
 * counts: the prepare callback runs before the boot answers and the user data are loaded, so its
 * patches are already in them.
 */
async function setUp(prepare?: (backend: Backend) => void) {
  // A fresh array for each setup, so entries pushed by an earlier test cannot satisfy a later
  // check.
  vi.stubGlobal('dataLayer', [])
  const { app, backend } = await setUpApp({ session: true })
  prepare?.(backend)
  await feedBootAnswers()
  useMockedTheme()
  await useUserStore().loadUserData()
  const router = await setUpRouter(app, (router) => {
    for (const name of PAGES) router.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
  })
  return { backend, router }
}

/**
 * Answers whichever dialog is current, so the question must have been opened before this is
 * called.
 */
function answerDialog(action: DialogAction) {
  const dialogs = useDialogsStore()
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', action)
}

test('a menu loses the rows that are ruled out, but keeps their group', async () => {
  await setUp((backend) => {
    backend.patchSiteConfig({ profile: { isProfilePrivacySettingsPageEnabled: false } })
    backend.patchCustomerData({ passwordNotSet: true, g2svFeatureStatus: false })
    backend.setAchievementsAvailable(false)
    // The rows cover different cases: an entry without children, a group whose only child is ruled
    // out, and a group where some rows stay. DEPOSITS is not among the pages registered in the
    // setup.
    backend.setNavigation('PROFILE_NAVIGATION', [
      { id: 'childless', routeName: RouteName.HOME },
      { id: 'emptied', routeName: RouteName.PRIVACY, children: [{ id: 'privacy', routeName: RouteName.PRIVACY }] },
      {
        id: 'mixed',
        children: [
          { id: 'two-factor', routeName: RouteName.TWO_FACTOR_AUTHENTICATION },
          { id: 'no-such-page', routeName: RouteName.DEPOSITS },
          { id: 'theme', routeName: RouteName.THEME_SELECT_MODAL, props: { isThemeSelector: true } },
          { id: 'achievements', props: { checkAchievementsAvailability: true } },
          { id: 'profile-settings-password-change', caption: 'Change password' },
        ],
      },
    ])
  })
  // The entry without a children list is gone, while the emptied group stays with an empty one. In
  // the mixed group two of five rows remain, and the password row changes its caption because no
  // password is set.
  await eventually(() =>
    expect(useUserNavigationStore().userProfileNavigation).toMatchObject([
      { id: 'emptied', children: [] },
      { id: 'mixed', children: [{ id: 'theme' }, { caption: 'Create a password' }] },
    ]),
  )
})

test('the row of the achievements holds its place until the server has ruled them out', async () => {
  const { backend } = await setUp((backend) => {
    const children = [{ id: 'achievements', props: { checkAchievementsAvailability: true } }]
    backend.setNavigation('PROFILE_NAVIGATION', [{ id: 'group', children }])
    backend.setAchievementsAvailable(false)
    // Holding the answer freezes the moment between request and reply, so the state in between can
    // be checked.
    backend.addFault({ operation: 'getAchievementsAvailability', hold: true })
  })
  const navigation = useUserNavigationStore()
  // Waiting for the held request proves that the question has been sent; otherwise the next check
  // could pass before anything was asked.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  expect(navigation.userProfileNavigation).toMatchObject([{ children: [{ id: 'achievements' }] }])

  backend.release()
  await eventually(() => expect(navigation.userProfileNavigation).toMatchObject([{ children: [] }]))
})

test('a row shows its badge or count and opens its page; the benefits row first asks to join', async () => {
  const { router } = await setUp()
  // The first item has both a badge and a suffix label, to show that the badge wins: its text is
  // "New", not "4".
  const items: NavigationItem[] = [
    { id: 'a', routeName: RouteName.PRIVACY, props: { badge: 'New' }, suffix: { component: 'VBadge', label: '4' } },
    { id: 'profile-benefits-program', routeName: RouteName.PRIVACY, suffix: { component: 'span', label: '2' } },
  ]
  const list = mount(NavList, { props: { items } })
  const rows = list.findAll('[role="button"]')
  expect(rows.map((row) => row.text())).toEqual(['New', '2'])

  await rows[0]?.trigger('click')
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.PRIVACY))
  await rows[1]?.trigger('click')
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.FAMILY))
  // Both rows name PRIVACY as their route, but the second led to FAMILY and emitted nothing, so
  // the list reports just the first click.
  expect(list.emitted('click')).toEqual([[items[0]]])
})

// UNKNOWN by itself does not count as a place; one real place beside it is enough for the row to
// appear.
test.each([
  { places: [PinCodePlace.UNKNOWN], isShown: false },
  { places: [PinCodePlace.UNKNOWN, PinCodePlace.LOGIN], isShown: true },
])('with the PIN asked for at $places its row is shown: $isShown', async ({ places, isShown }) => {
  await setUp((backend) => backend.patchSiteConfig({ login: { pinCodeRequestedPlaces: places } }))
  const page = mountKeptAlive(useUserSettingsPage).result
  expect(page.groups.value.some(({ rows }) => rows.some(({ kind }) => kind === 'pin-code'))).toBe(isShown)
  // Stays false even with LOGIN among the places.
  expect(page.showLoginPinCode.value).toBe(false)
})

test.each([
  { status: PinCodeState.SET, wasPinCodeSetOnce: true, step: PinCodeStep.DELETE },
  { status: PinCodeState.RESET, wasPinCodeSetOnce: true, step: PinCodeStep.CREATE },
  { status: PinCodeState.INITIAL, wasPinCodeSetOnce: false, step: PinCodeStep.MODAL_CREATE },
])('the PIN switch leads from $status to $step', async ({ step, ...state }) => {
  const { router } = await setUp((backend) => backend.patchSiteConfig({ login: { pinCodeRequestedPlaces: [] } }))
  // The state is written straight into the store, after the setup, so that loading cannot
  // overwrite it. The expected step has been split off and is not part of it.
  const pin = Object.assign(usePinCodeStore(), state)
  mountKeptAlive(useUserSettingsPage).result.switchPinCode('PIN')
  await eventually(() => expect(router.currentRoute.value.name).toBe(RouteName.PIN_CODE_PROFILE))
  // The origin is remembered as the settings page, although the test never navigated there.
  expect(pin).toMatchObject({ step, routeFrom: { name: RouteName.CUSTOMER_SETTINGS } })
})

test('when hiding the balance fails, the switch shows what the server holds', async () => {
  const { backend } = await setUp()
  const page = mountKeptAlive(useUserSettingsPage).result
  // Added after the setup, so just the later save fails and not the loading before it.
  backend.addFault({ operation: 'setAdditionalPropsUser', error: { errorCode: 'TECH' } })
  await page.onClickChangeHiddenBalance('Hide')
  expect(page.isHiddenBalance.value).toBe(false)
  // The press is reported with the status asked for, even though the save failed and the switch is
  // off.
  expect(dataLayerEntries('systemEvent')).toMatchObject([{ click_text: 'Hide', status: 'On' }])
})

test('the cache is cleared only after the confirmation', async () => {
  await setUp()
  const page = mountKeptAlive(useUserSettingsPage).result
  const kinds = page.groups.value.flatMap(({ rows }) => rows.map(({ kind }) => kind))
  expect(kinds).toContain('cache-clearing')
  localStorage.setItem('kept-so-far', '1')
  // Cancel has to come first: it must leave the stored item in place, which the confirmation then
  // removes. In the other order the item would be gone before the cancel was tested.
  for (const [action, left] of [
    [DialogAction.SECONDARY_CLICK, '1'],
    [DialogAction.CONFIRM, null],
  ] as const) {
    page.onButtonRowClick('cache-clearing', { id: 'cache' })
    answerDialog(action)
    expect(localStorage.getItem('kept-so-far')).toBe(left)
  }
  expect(useDialogsStore().currentDialog?.dialog.dataTestId).toBe('clear-cache-success')
})

test('the logout question is asked once and leaves with its page, and a confirmed one has the password forgotten', async () => {
  await setUp()
  const left = mountKeptAlive(useConfirmLogout)
  left.result.confirmLogout()
  // The second call must not leave another dialog behind; after the unmount there may be none at
  // all.
  left.result.confirmLogout()
  left.unmount()
  expect(useDialogsStore().currentDialog).toBeFalsy()

  // A new mount stands for a new visit, where the question can be asked again.
  mountKeptAlive(useConfirmLogout).result.confirmLogout()
  answerDialog(DialogAction.CONFIRM)
  // Checked without waiting, so the session must end and the flag must be stored in the same run
  // as the answer.
  expect([useAuthStore().isLoggedIn, localStorage.getItem(IS_CLEAR_PASSWORD_KEY)]).toEqual([false, 'true'])
})

test('the theme list has a fixed order, and leaves its input alone', async () => {
  await setUp()
  const theme = [Theme.DARK, Theme.LIGHT, Theme.AUTO].map((theme) => ({
    theme,
    name: theme,
    isActive: false,
    image: '',
  }))
  // Frozen, so sorting the list in place would throw. DARK, LIGHT, AUTO goes in and AUTO, DARK,
  // LIGHT is shown.
  const list = mount(ThemeList, { props: { theme: Object.freeze(theme) } })
  expect(list.findAll('button').map((row) => row.text())).toEqual([Theme.AUTO, Theme.DARK, Theme.LIGHT])
})
