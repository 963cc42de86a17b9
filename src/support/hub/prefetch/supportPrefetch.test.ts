/*
 * Walks the real support routes through a table of site settings, and checks where each visit ends
 * and what it leaves in the history. The pages outside support are blank, since only their
 * addresses matter.
 */
import { HelpButtonMode, HelpChatType } from '@/api/enums/support'
import { expect, test } from 'vitest'
import { setUpApp } from '@testing/setUpApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { logIn } from '@testing/customerApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { SupportModule } from '@/support/SupportModule'
import { RouteName } from '@/vocabulary/routes/routeNames'

const { INTERCOM, SLOTSENSE, NONE } = HelpChatType
const { EXT_CHAT } = HelpButtonMode

// Each row patches the default support settings, so an empty `support` means the defaults. The
// same address can end differently: '/support/chat' leaves a customer on '/start' but takes a
// guest to '/login'.
test.each([
  { support: {}, isGuest: false, path: '/support/chat', ends: '/start' },
  { support: {}, isGuest: true, path: '/support/chat', ends: '/login' },
  { support: { helpChatType: NONE }, isGuest: true, path: '/support/chat?betId=4', ends: '/support?betId=4' },
  { support: { helpChatType: INTERCOM }, isGuest: true, path: '/support/chat', ends: '/start' },
  { support: { helpChatType: INTERCOM, helpButtonMode: EXT_CHAT }, isGuest: true, path: '/support', ends: '/start' },
  { support: { helpChatType: SLOTSENSE }, isGuest: true, path: '/feedback', ends: '/login' },
  { support: { helpChatType: SLOTSENSE }, isGuest: false, path: '/feedback', ends: '/start' },
  { support: { isHelpEmailEnabled: false }, isGuest: true, path: '/feedback', ends: '/404' },
  { support: {}, isGuest: true, path: '/callback', ends: '/login' },
  { support: { isCallCenterWorking: false }, isGuest: false, path: '/callback', ends: '/404' },
  { support: { isOldFaqEnabled: false }, isGuest: true, path: '/faq', ends: '/support' },
])('$path ends on $ends with $support (guest: $isGuest)', async ({ support, isGuest, path, ends }) => {
  const { backend, app } = await setUpApp()
  // Patched before the boot answers are fed, so that the app starts with the settings of the row.
  backend.patchSiteConfig({ support })
  await feedBootAnswers()
  if (!isGuest) await logIn()
  const router = await setUpRouter(app, (routes) => {
    new SupportModule().addRoutes(routes)
    const pages = { start: '/start', [RouteName.LOGIN]: '/login', [RouteName.ERROR_NOT_FOUND_404]: '/404' }
    for (const [name, address] of Object.entries(pages)) routes.addRoute({ name, path: address, component: blankPage })
  })

  // Gives the visit a named page to stay on; as a first address it would be treated differently.
  await router.push('/start')
  await router.push(path)
  expect(router.currentRoute.value.fullPath).toBe(ends)
  // Staying on '/start' must add no entry, so the one before it is still '/'. Any other ending is
  // one new entry after '/start', with no trace of the address that redirected.
  expect(router.getPrevHistoryUrl()).toBe(ends === '/start' ? '/' : '/start')
})
