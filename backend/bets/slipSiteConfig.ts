/*
 * Holds the slip's share of the site configuration and reads it back with the world's patches
 * applied. Pricing code goes through readSlipConfig rather than the constant, so that client and
 * back end follow the same switches.
 */
import type { SiteConfig } from '@/api/site-config/siteConfig'
import type { World } from '@backend/core/world'
import { applyPatches, type SiteConfigPatch, useSiteConfigPatches } from '@backend/system/siteConfigPatch'

const CURRENCIES = ['USD', 'CAD', 'EUR']

/**
 * These boosts are whole factors, while WIN_BOOST_STEPS gives the added part alone: at a count of
 * 5, 1.1 here matches 0.1 there. A change to one table usually concerns the other.
 */
export const ODDS_BOOST_STEPS = [
  { count: 4, boost: 1.05 },
  { count: 5, boost: 1.1 },
  { count: 7, boost: 1.15 },
  { count: 10, boost: 1.25 },
]

export const WIN_BOOST_STEPS = [
  { count: 4, boost: 0.05 },
  { count: 5, boost: 0.1 },
  { count: 7, boost: 0.15 },
  { count: 10, boost: 0.25 },
]

export const slipSiteConfig: SiteConfigPatch = {
  slip: {
    accumulatorBoostEnabled: true,
    accumulatorBoostMinOdds: 1.3,
    accumulatorBoostPerOutcomeCount: ODDS_BOOST_STEPS,
    fastBets: { values: CURRENCIES.map((currency) => ({ currency, values: [5, 10, 25] })) },
    standardBetLimits: CURRENCIES.map((currency) => ({ currency, min: 1, max: 1000 })),
    outrightNameSplittingEnabled: true,
    totalHandicapReplaceEnabled: true,
    sportBonusWalletEnabled: true,
    sharedBetSlipCodeInputEnabled: true,
    sharedBetSlipBookingCodeEnabled: true,
    sharedBetSlipLinkEnabled: true,
    customerBetShareEnabled: true,
  },
  sportLine: { betBuilderUiEnabled: true },
}

/** The bookmaker prices by the same settings that it gives the client, a test's patches included. */
export function readSlipConfig(world: World): NonNullable<SiteConfig['slip']> {
  // Callers get an empty object when no slip section results, so they must supply a default for a
  // missing setting, as getBatchSlipInfo does with odds of 1.
  return applyPatches<SiteConfig>({}, [slipSiteConfig, ...useSiteConfigPatches(world)]).slip ?? {}
}
