/*
 * Turns business events into SDK events and decides whether each may go out. The functions from
 * `useAppsflyer` pick an event name and hand it with their values to `track`, which checks the
 * login, the customer's flag and the site's list before it calls `trackAppsflyerEvent`.
 */
import type { TrackedDeposit } from '@/stores/analytics/storeAnalytics'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { trackAppsflyerEvent } from './appsflyer'

/**
 * The values are both what the SDK receives and what the site's list is compared with, letter for
 * letter.
 */
export enum AppsflyerEventName {
  Registration = 'af_complete_registration',
  FirstDeposit = 'af_first_deposit',
  Deposit = 'af_deposit',
  SportBet = 'af_sport_bet',
  OpenGame = 'af_egs_launch',
  DepositQual = 'af_deposit_qual',
}

export interface TrackedGame {
  login: string
  game?: string
  /** The name of the game's group. */
  provider?: string
}

export interface TrackedSportBet {
  login: string
  betId?: number | string
  price?: number
  odds?: number | string
  count?: number
  place?: string
  currency?: string
  /** The distinct sports of the bet, joined with ",". */
  sportName?: string
}

export interface TrackedRegistration {
  login: string
  /** "phone" or "email". */
  method: string
  country?: string
}

async function track(name: AppsflyerEventName, values: object): Promise<void> {
  // Read anew for each event, so a login or a changed setting counts from the next event on. A
  // site without a list gives undefined here, and nothing is sent.
  const isAllowed =
    useIsLoggedIn().isLoggedIn.value &&
    useCustomerDataStore().isAppsFlyerEnabled &&
    useSiteConfigStore().appsFlyerSupportedSdkEvents?.includes(name)
  if (isAllowed) await trackAppsflyerEvent(name, values)
}

/** The business events of install attribution. Each goes out only where both the account and the site allow it. */
export function useAppsflyer() {
  return {
    // A first deposit goes out under its own name only, so a site that lists just `af_deposit`
    // does not get it.
    trackDeposit: (deposit: TrackedDeposit) =>
      track(deposit.isFirstDeposit ? AppsflyerEventName.FirstDeposit : AppsflyerEventName.Deposit, deposit),
    trackOpenGame: (game: TrackedGame) => track(AppsflyerEventName.OpenGame, game),
    trackSportBet: (bet: TrackedSportBet) => track(AppsflyerEventName.SportBet, bet),
    trackDepositQualified: (customer: { login: string }) => track(AppsflyerEventName.DepositQual, customer),
    trackRegistration: (registration: TrackedRegistration) => track(AppsflyerEventName.Registration, registration),
  }
}
