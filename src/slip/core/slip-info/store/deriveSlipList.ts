/*
 * Builds the rows of the coupon from the combined entries in two steps. `allFlatEvents` maps each
 * entry to one row, the answered ones first and then those still in the cache, and `betEvents`
 * gathers the rows of a bet builder into groups where that applies. Both pass their previous value
 * to `reuseUnchanged`, which is what keeps the identity of rows. The flags and amounts on a row
 * come from the other modules, so a change in the balance or in the accepted prices can renew rows
 * whose entry stayed the same.
 */
import { computed } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { sumAmounts } from '@/kernel/values/decimals'
import { groupBetBuilderItems, isBetBuilderGroupObject } from '@/slip/core/bet-builder/groupBetBuilderItems'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { isLiveEventSlipEntry } from '@/slip/core/entries/entryLists'
import type { CombinedSlipEntry } from '@/slip/core/list/combinedSlipEntry'
import type { SlipListBettingItem, SlipListGroup } from '@/slip/core/list/slipListBettingItem'
import {
  combineSlipListGroup,
  mapCombinedSlipEntryToExtendedSlipListBettingItemProps,
  type SlipListBettingItemOptions,
} from '@/slip/core/list/slipListMapping'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { BET_BUILDER, type BrokenTerm } from '@/slip/core/prices/agreedTerms'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { SlipModules } from './slipModules'
import type { SlipState } from './slipState'

type SlipListRow = SlipListBettingItem | SlipListGroup

/**
 * A group is matched to its broken term by the id of its first item, which is enough because the
 * term lists the ids of the whole group. Without a broken term `originalOdds` is cleared, and the
 * direction of change is the one that `combineSlipListGroup` gave.
 */
function getGroupedBetEvents(items: readonly SlipListBettingItem[], brokenTerms: readonly BrokenTerm[]): SlipListRow[] {
  return groupBetBuilderItems(items).map((row) => {
    if (!isBetBuilderGroupObject(row)) return row
    const group = combineSlipListGroup(row)
    const broken = brokenTerms.find(({ kind, ids }) => kind === BET_BUILDER && ids.includes(row.items[0]?.id ?? ''))
    // The earlier odds of one selection say nothing beside those of the whole.
    return { ...group, originalOdds: broken?.oddsStr, oddChangeVariant: broken?.change ?? group.oddChangeVariant }
  })
}

/** The rows of the coupon. A row that did not change keeps its identity, and so is not drawn again. */
export function deriveSlipList(
  state: SlipState,
  modules: Pick<SlipModules, 'changes' | 'prices' | 'modes' | 'amounts' | 'updates'>,
) {
  const { changes, prices, modes, amounts, updates } = modules
  const multiSingles = useMultiSinglesStore()
  const wallet = useSlipWalletStore()
  const stream = useSlipStreamModeStore()
  const { isZeroMarginEnabled } = useSlipSiteConfigSettings()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()

  /** Where all are live, the mark would tell nothing. */
  const isLiveMarked = computed(() => !state.allEntries.value.every(isLiveEventSlipEntry))
  // Applies to all rows at once. With `maxBankers` at 2 and two bankers set it turns true; a
  // record without that number sets no limit.
  const areBankersDisabled = computed(
    () =>
      changes.mustAcceptChanges.value ||
      modes.bankerCount.value >= (state.combiOrFirstSlip.value?.maxBankers ?? Infinity),
  )
  // What is left after the singles that would be placed now: a balance of 50 and singles for 30
  // leave 20. It can fall below zero.
  const restOfBalance = computed(() => sumAmounts([wallet.currentBalance, -amounts.multiSinglesTotalPrice.value]))

  // `options` is spread last, so a caller can override what is set here for every row. Only live
  // entries are marked as old, since `areOddsOld` says nothing about the others.
  function toItem(entry: CombinedSlipEntry, options: SlipListBettingItemOptions) {
    return mapCombinedSlipEntryToExtendedSlipListBettingItemProps(entry, {
      isLive: isLiveMarked.value && isLiveEventSlipEntry(entry),
      isOld: updates.areOddsOld.value && isLiveEventSlipEntry(entry),
      isZeroMarginEnabled: isZeroMarginEnabled.value,
      restOfBalance: restOfBalance.value,
      autoAcceptTotalHandicapChanges: state.autoAcceptTotalHandicapChanges.value,
      ...options,
    })
  }

  function toSyncedItem(entry: CombinedSlipEntry) {
    const isOneOfSingles = state.isMultiSinglesMode.value
    const isReplaced = !!entry.oldRunnerName && !state.autoAcceptTotalHandicapChanges.value
    // Such a single stays out of the bet until its new price or line is accepted. A replaced line
    // counts even if the price suits the policy, unless the customer accepts new lines
    // automatically.
    const isLeftOut = isOneOfSingles && (!entry.matchedPriceChangePolicy || isReplaced)
    // The total on the accept button is left undefined when the stake has an error, because
    // accepting the price would not yet make that single placeable. Errors wait while
    // `hideInputErrorsId` names this entry.
    return toItem(entry, {
      disableBankers: areBankersDisabled.value,
      showAcceptButton: isLeftOut,
      acceptedTotal: isLeftOut && !entry.metaInfo?.error ? amounts.getTotalWith(entry) : undefined,
      isReadyToDisplayStakeErrors:
        isOneOfSingles && !multiSingles.sameStakeForSingles && multiSingles.hideInputErrorsId !== entry.id,
    })
  }

  // On the first run `previous` is undefined. Cached entries have no answer yet, so their bankers
  // are off and they offer nothing to accept.
  const allFlatEvents = computed<readonly SlipListBettingItem[]>((previous) =>
    reuseUnchanged<readonly SlipListBettingItem[]>(previous, [
      ...state.combinedEntriesInfo.value.map(toSyncedItem),
      ...state.cachedEntriesInfo.value.map((entry) => toItem(entry, { disableBankers: true })),
    ]),
  )

  // Grouping makes new objects on each run, so it needs a `reuseUnchanged` of its own. Without
  // grouping the flat list is returned as it is, already compared.
  const betEvents = computed<readonly SlipListRow[]>((previous) => {
    const isGrouped = isBetBuilderUiEnabled.value && state.betMode.value === SlipTypeId.EXPRESS && !stream.isStreamMode
    return isGrouped
      ? reuseUnchanged<readonly SlipListRow[]>(
          previous,
          getGroupedBetEvents(allFlatEvents.value, prices.brokenTerms.value),
        )
      : allFlatEvents.value
  })

  return { allFlatEvents, betEvents }
}
