/*
 * Selects the bet slip in two forms: the customer's own, as SlipInfo, and a shared one, as
 * BetSlipResponse. SlipInfoFields joins the totals, entries, slip types, free bets, wager and
 * trace into one answer. The totals are a fragment on the same type, so a query can ask for them
 * without the entries.
 */
import type { Fragment } from '@/api/documents/buildDocument'

/**
 * Odds come as a value and as a `Str` twin, each with and without the accumulator boost. A change
 * to one pair usually concerns the other.
 */
export const topLevelSlipInfoFields: Fragment = {
  name: 'TopLevelSlipInfoFields',
  on: 'SlipInfo',
  select: `
    status maxSlipSize maxSystemSize maxBankers minStake maxStake totalOdds totalOddsStr
    totalOddsWithoutAccumulatorBoost totalOddsWithoutAccumulatorBoostStr accumulatorBoost taxPercent message slipType
    isCustomBoost
  `,
}

/**
 * SharedSlipEntryFragment makes nearly the same selection on another type, so a new field may be
 * needed in both.
 */
export const slipEntriesFragment: Fragment = {
  name: 'SlipEntries',
  on: 'SlipEntry',
  select: `
    event eventName competitors market runner runnerName marketName odds oddsStr banker marketStatus betline
    zeroMargin isPrimaryMarket runnerTags marketTypeIdentifier marketTypeTag sportName regionName leagueName
    currentSpecifiers originalSpecifiers kickoff betBuilderOdds betBuilderOddsStr ts
  `,
}

export const slipTypesFragment: Fragment = {
  name: 'SlipTypes',
  on: 'SlipType',
  select: 'code typeId shortName',
}

export const freeBetsFragment: Fragment = {
  name: 'FreeBets',
  on: 'FreeBet',
  select: `
    name amount oddsValid freeBetId campaignId campaignType promoActionUrl promoActionTermsPage promoActionCategoryId
    transferType expiredAt
  `,
}

/**
 * Close to FreeBets but not interchangeable: the terms are `campaignTerms` here and
 * `promoActionTermsPage` there, and the stake is bounded by `minStake` and `maxStake` instead of
 * one `amount`.
 */
export const sportWagerFragment: Fragment = {
  name: 'SportWager',
  on: 'SportWager',
  select: `
    bonusId campaignId campaignType campaignName minStake maxStake availableBalance progressPercent oddsValid
    promoActionUrl promoActionCategoryId campaignTerms expiredAt
  `,
}

export const slipInfoTraceFragment: Fragment = {
  name: 'SlipInfoTrace',
  on: 'SlipInfoTrace',
  select: `
    lines { timestamp error contents { typeId data name } }
  `,
}

/**
 * The spread of TopLevelSlipInfoFields puts the totals beside `entries`, not under a key of their
 * own.
 */
export const slipInfoFields: Fragment = {
  name: 'SlipInfoFields',
  on: 'SlipInfo',
  select: `
    ...TopLevelSlipInfoFields
    entries { ...SlipEntries }
    slipTypes { ...SlipTypes }
    freeBets { ...FreeBets }
    wager { ...SportWager }
    suitableBBSelectionsLoaded
    suitableBBSelections { eventId marketId selectionId }
    trace { ...SlipInfoTrace }
  `,
  fragments: [
    topLevelSlipInfoFields,
    slipEntriesFragment,
    slipTypesFragment,
    freeBetsFragment,
    sportWagerFragment,
    slipInfoTraceFragment,
  ],
}

/**
 * Differs from SlipEntries in two points: the flag is `primaryMarket` instead of
 * `isPrimaryMarket`, and `competitorsWithLogo` adds objects beside the plain `competitors`. Code
 * that turns a shared entry into a slip entry has to map the flag.
 */
export const sharedSlipEntryFragment: Fragment = {
  name: 'SharedSlipEntryFragment',
  on: 'SharedSlipEntry',
  select: `
    ts event market runner odds oddsStr banker marketStatus betline zeroMargin competitors
    competitorsWithLogo { id name logo logoSource }
    eventName runnerName marketName primaryMarket runnerTags marketTypeIdentifier marketTypeTag sportName regionName
    leagueName originalSpecifiers currentSpecifiers kickoff betBuilderOdds betBuilderOddsStr
  `,
}

/**
 * The entries come under `slipEntries`, not `entries` as in SlipInfoFields.
 */
export const sharedSlipFragment: Fragment = {
  name: 'SharedSlip',
  on: 'BetSlipResponse',
  select: 'slipEntries { ...SharedSlipEntryFragment } slipType slipSize',
  fragments: [sharedSlipEntryFragment],
}
