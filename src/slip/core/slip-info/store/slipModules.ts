/*
 * Gathers the results of the module factories into one type, from which a module takes by `Pick`
 * just the parts it reads, as `deriveSlipList` does. Each field is a `ReturnType`, so a change in
 * what a factory returns reaches its readers without an edit here. The imports are type-only and
 * vanish at runtime, which lets a factory name this type without an import cycle.
 */
import type { usePriceAgreement } from './usePriceAgreement'
import type { useSlipWager } from './useSlipWager'
import type { deriveSlipModes } from './deriveSlipModes'
import type { deriveSlipAmounts } from './deriveSlipAmounts'
import type { useSlipStakes } from '@/slip/core/slip-info/stakes/useSlipStakes'
import type { useBetQuestions } from '@/slip/core/slip-info/stakes/useBetQuestions'
import type { deriveSlipChanges } from './deriveSlipChanges'
import type { useSlipSaving } from './useSlipSaving'
import type { useSlipReports } from './useSlipReports'
import type { useMarketWatch } from './useMarketWatch'
import type { useSlipRequests } from './useSlipRequests'
import type { useSlipAnswers } from './useSlipAnswers'
import type { useBackgroundUpdates } from './useBackgroundUpdates'
import type { useSyncFailures } from './useSyncFailures'
import type { useSyncRounds } from './useSyncRounds'
import type { useSlipRemoving } from './useSlipRemoving'

/** The parts of the slip information store, in the order in which it makes them. */
export interface SlipModules {
  prices: ReturnType<typeof usePriceAgreement>
  wager: ReturnType<typeof useSlipWager>
  modes: ReturnType<typeof deriveSlipModes>
  amounts: ReturnType<typeof deriveSlipAmounts>
  /**
   * Made from `amounts`, so it cannot come before that.
   */
  stakes: ReturnType<typeof useSlipStakes>
  questions: ReturnType<typeof useBetQuestions>
  /**
   * Reads `prices` and `questions`, which must exist by then.
   */
  changes: ReturnType<typeof deriveSlipChanges>
  saving: ReturnType<typeof useSlipSaving>
  reports: ReturnType<typeof useSlipReports>
  markets: ReturnType<typeof useMarketWatch>
  requests: ReturnType<typeof useSlipRequests>
  answers: ReturnType<typeof useSlipAnswers>
  updates: ReturnType<typeof useBackgroundUpdates>
  failures: ReturnType<typeof useSyncFailures>
  rounds: ReturnType<typeof useSyncRounds>
  removing: ReturnType<typeof useSlipRemoving>
}
