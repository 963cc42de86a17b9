/*
 * Checks that a slow lobby visit, once overtaken, neither becomes the active lobby nor requests
 * its games. The backend holds the categories request of a provider's page while the router moves
 * on, and lets it finish only afterwards.
 */
import { expect, test } from 'vitest'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { setUpCasino } from '@testing/casino/setUpCasino'
import { eventually } from '@testing/eventually'
import { blankPage } from '@testing/routing/setUpRouter'

async function setUp() {
  const casino = await setUpCasino()
  casino.router.addDefaultRoute({
    name: CasinoRouteName.CASINO_LOBBY,
    path: '/casino/:groupUrl?/:categoryUrl?',
    component: blankPage,
    prefetch: () => import('./CasinoLobbyPagePrefetch'),
  })
  await casino.router.push('/casino/all/new')
  return { ...casino, store: useLobbyStore() }
}

// The popular case has the same route name as the overtaken visit, so the name check cannot stop
// that visit and the latest guard must. The login case runs no lobby prefetch, so there the
// differing name does it.
test.each([
  { next: '/casino/all/popular', isOtherCategory: true },
  { next: '/login', isOtherCategory: false },
  { next: '/casino/all/new', isOtherCategory: false },
])('a visit that is overtaken by one to $next activates nothing', async ({ next, isOtherCategory }) => {
  const { backend, router, store, hold } = await setUp()
  const shown = store.activeCategoryId
  await eventually(() => expect(backend.inputsOf('getLobbyPhone')).toHaveLength(1))
  const { result: overtaken } = await hold('getEgsCategories', () => router.push('/casino/owlglass/popular'))

  await router.push(next)
  backend.release()
  await overtaken

  // The group stays undefined because "all" in the address stands for no group.
  expect([store.activeGroupId, store.activeCategoryId !== shown]).toEqual([undefined, isOtherCategory])
  expect(JSON.stringify(backend.inputsOf('getLobbyPhone'))).not.toContain('owlglass')
})
