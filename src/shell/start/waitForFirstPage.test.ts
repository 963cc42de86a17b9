/*
 * Checks where a start ends when its first page opens, is refused, is overtaken or fails. The
 * address points to the first page before the router is made, and a guard decides that page's
 * fate.
 */
import { expect, test } from 'vitest'
import { installHistory } from '@testing/routing/installHistory'
import { setUpApp } from '@testing/setUpApp'
import { blankPage } from '@testing/routing/setUpRouter'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import { setAppWasLaunched } from '@/native/identity/firstLaunch'
import { createAppRouter } from '@/shell/router/createAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { waitForFirstPage } from './waitForFirstPage'

test.each([
  { first: 'opens', guard: () => true, outcome: 'first' },
  { first: 'refuses to open', guard: () => false, outcome: RouteName.HOME },
  { first: 'is overtaken by a link', guard: () => true, link: '/linked', outcome: 'linked' },
  { first: 'fails', guard: () => Promise.reject(new Error('no data')), outcome: RouteName.HOME },
  {
    first: 'finds no connection',
    // This error is rethrown instead of leading home, since no other page would load either.
    guard: () => Promise.reject(new ApiConnectionError({ message: 'offline' })),
    outcome: 'offline',
  },
])('a start whose first page $first ends with $outcome', async ({ guard, link, outcome }) => {
  const { app } = await setUpApp()
  await setAppWasLaunched()
  installHistory('/#/first')
  const router = createAppRouter()
  for (const name of [RouteName.HOME, 'first', 'linked']) {
    router.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
  }
  // Only the first page is guarded, so the fallback to home and the linked page can open.
  router.beforeEach(({ name }) => name !== 'first' || guard())

  app.use(router)
  // Installing the router has already begun the way to the first page, and this push cancels it.
  if (link) void router.push(link)
  // A success gives the name of the page reached and a failure gives the error's message, so one
  // column of outcomes serves both.
  const result = await waitForFirstPage(router).then(router.getName, (error: Error) => error.message)
  router.options.history.destroy()
  expect(result).toBe(outcome)
})
