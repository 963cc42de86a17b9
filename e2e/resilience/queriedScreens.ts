import type { Page } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import { SEEDED } from '@backend/history/seedHistory'
import { EVENTS, SELECTIONS } from '@backend/line/fixtures'
import { HARBOUR, slipSheet } from '../slip/slipSheet'

export interface QueriedScreen {
  name: string
  path: string
  /** The batched operations whose results are damaged. The screen must call each of them. */
  operations: string[]
  /** A text that the screen shows on good answers. */
  shows: string
  /** The text of its empty state, which an unreadable answer must not bring. */
  empty?: string
  /** It only decorates with these answers, so `shows` is there whatever they are. */
  isDecoration?: boolean
  /** The demo customer looks at it unless this names another, or is `null` for a guest. */
  customer?: string | null
  prepare?(backend: Backend): unknown
  /** The taps that lead from `path` to the screen. */
  open?(page: Page): Promise<unknown>
}

async function openMyBets(page: Page) {
  const slip = slipSheet(page)
  await slip.tab.click()
  await slip.myBetsTab.click()
}

/** One row a screen: `brokenResults.e2e.ts` opens each on damaged answers. */
// oxfmt-ignore
export const QUERIED_SCREENS: QueriedScreen[] = [
  { name: 'history', path: '/customer/history', operations: ['getCustomerHistoryList'], shows: 'Bank transfer', empty: 'No transactions' },
  { name: 'withdrawal details', path: `/customer/history/transaction/payment/${SEEDED.withdrawal}`, operations: ['getCustomerHistoryItem'], shows: 'Cancel withdrawal' },
  { name: 'event', path: EVENTS.live.path, operations: ['getCustomerStreams', 'getCustomerMarkets', 'getCustomerLeagues', 'getCustomerMatches', 'getBonusWagers'], shows: 'Correct score', isDecoration: true },
  { name: 'home', path: '/', operations: ['getBanners', 'getCustomerStreams', 'getCustomerLeagues', 'getCustomerMatches'], shows: HARBOUR, isDecoration: true },
  { name: 'my bets', path: '/live', operations: ['getPendingBets'], shows: EVENTS.prematch.home, empty: 'No open bets', prepare: (backend) => backend.placeBet({ selections: [SELECTIONS.prematchHome] }), open: openMyBets },
  { name: 'slip', path: '/live', operations: ['getBatchSlipInfo'], shows: 'To win', customer: null, open: (page) => slipSheet(page).runner(HARBOUR).click() },
]
