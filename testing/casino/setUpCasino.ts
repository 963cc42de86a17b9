/*
 * Sets up an application whose casino, quick bets, deposit and login routes lead to blank pages,
 * for tests of stores and navigation without the real pages. The optional login comes last, after
 * the boot answers and the routes. The returned `hold` and `refuse` each arm the back end for one
 * request of the named operation.
 */
import { expect } from 'vitest'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { type AppSetUp, setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'

/**
 * Game and lobby paths cannot be confused: '/casino/a/play/b' has four segments, and the lobby's
 * path takes three at most.
 */
const PAGES = {
  [CasinoRouteName.CASINO_GAME]: '/casino/:groupUrl/play/:gameUrl',
  [CasinoRouteName.CASINO_LIVE_GAME]: '/live-casino/:groupUrl/play/:gameUrl',
  [CasinoRouteName.CASINO_LOBBY]: '/casino/:groupUrl?/:categoryUrl?',
  [CasinoRouteName.CASINO_LIVE_LOBBY]: '/live-casino/:groupUrl?/:categoryUrl?',
  [RouteName.QUICK_BETS_DETAILS]: '/quick-bets/:groupUrl/play/:gameUrl',
  [RouteName.QUICK_BETS]: '/quick-bets/:groupUrl?/:categoryUrl?',
  [RouteName.DEPOSITS]: '/deposits',
  [RouteName.LOGIN]: '/login',
}

/** An application with the site configuration, and the casino's routes as blank pages. */
export async function setUpCasino({ isLoggedIn, ...options }: AppSetUp & { isLoggedIn?: boolean } = {}) {
  const { backend, app } = await setUpApp(options)
  useMockedTheme()
  await feedBootAnswers()
  const router = await setUpRouter(app, (target) => {
    for (const [name, path] of Object.entries(PAGES)) target.addDefaultRoute({ name, path, component: blankPage })
  })
  if (isLoggedIn) await logIn()

  /** Starts a request whose answer waits for `backend.release()`. */
  async function hold<Result>(operation: string, start: () => Result): Promise<{ result: Result }> {
    // The fault must be in place before `start` runs, or the request could be answered at once.
    backend.addFault({ operation, hold: true, times: 1 })
    const result = start()
    // Expects exactly one held request, so release one before holding the next.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // Wrapped in an object, because an async function waits for a promise it returns: a bare
    // `result` would keep `hold` from ending before the release.
    return { result }
  }
  const refuse = (operation: string) => backend.addFault({ operation, times: 1, error: { errorCode: 'REFUSED' } })

  return { backend, router, hold, refuse }
}
