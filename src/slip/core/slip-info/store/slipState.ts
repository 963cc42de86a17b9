import { computed, ref, shallowRef } from 'vue'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { isMatchedArrays } from '@/kernel/values/equality'
import { filterRecord, omitKeys } from '@/kernel/values/reshapeRecord'
import type { StoredSlipAddGtmData } from '@/slip/core/analytics/addSource'
import type { SelectedComboDays } from '@/slip/core/analytics/deletePayloads'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { useBetBuilderInfoSet } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { getUniqueSlipEntriesArray } from '@/slip/core/entries/entryLists'
import { isBetBuilderEntry, isEntryWithPausedMarket } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { getCombinedSlipEntryInfo } from '@/slip/core/list/combinedSlipEntry'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import type { PriceTerm } from '@/slip/core/prices/agreedTerms'
import type { UnconfirmedChanges } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { getAllBatchedEntries, getCombiSlipInfo } from '@/slip/core/slip-info/slipRecords'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

export type SlipState = ReturnType<typeof createSlipState>

/** The one state that all modules of the slip information store work on. */
export function createSlipState() {
  const selection = useSlipSelectedEntriesStore()
  const multiSingles = useMultiSinglesStore()
  const betBuilderInfoSet = useBetBuilderInfoSet()
  const customer = useCustomerDataStore()
  const bus = useEventsBus()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()
  const { totalHandicapReplaceEnabled } = useSlipSiteConfigSettings()

  const batchedSlipInfo = shallowRef<BatchedSlipInfo | null>(null)
  const betsInfo = shallowRef<BetsInfo>({})
  /** What the customer has agreed to beside the odds of the selections. */
  const agreedTerms = shallowRef<readonly PriceTerm[]>([])
  /** Added here, and not yet part of an answer. */
  const slipEntryCache = shallowRef<readonly SlipEntry[]>([])
  /** The records are still those of an earlier combination, and so are its odds and limits. */
  const awaitingMatchingAnswer = ref(false)
  const betMode = ref(SlipTypeId.SINGLE)
  /** The customer chose the mode, so several singles stay singles. */
  const isBetModeChosen = ref(false)
  /** Asked for and not answered yet. It outlives its round, so that a retry or the next change asks for it too. */
  const wantedSlipType = ref<string | null>(null)
  const selectedSystemValue = ref<string | null>(null)
  const customWarningMessage = ref('')
  /** Server time of the first attempt of a placement whose outcome is still open. */
  const lastBetTimeStamp = ref<number | null>(null)
  const bookingCode = ref<string | null>(null)
  /** Each combo with all its entries, until the last of them has left the slip. */
  const allSelectedComboDays = shallowRef<SelectedComboDays>({})
  const storedSlipAddGtmData = shallowRef<StoredSlipAddGtmData>({})
  const isRestoringSavedSlip = ref(false)
  /** What has changed the bet by itself. The slip asks about it before it bets. */
  const unconfirmed = shallowRef<UnconfirmedChanges>({})
  /** The slip is being placed, or shown as placed. */
  const isUnderPlacement = ref(false)
  let changeCount = 0

  const selectedIds = computed(() => selection.selectedEntriesIds)
  const records = computed(() => batchedSlipInfo.value?.slipEntries ?? [])
  const slipEntries = computed(() => getAllBatchedEntries(records.value))
  /** The daily combo that the slip holds whole, and nothing else. Only so does the operator boost it. */
  const currentComboDaysId = computed(() => {
    const combos = Object.entries(allSelectedComboDays.value)
    const whole = combos.find(([, entryIds]) => isMatchedArrays(entryIds, selectedIds.value))
    return whole ? Number(whole[0]) : null
  })
  const isMultiSinglesMode = computed(() => betMode.value === SlipTypeId.SINGLE && selectedIds.value.length > 1)
  const allEntries = computed(() => getUniqueSlipEntriesArray([...slipEntries.value, ...slipEntryCache.value]))
  const combiOrFirstSlip = computed(() => getCombiSlipInfo(batchedSlipInfo.value))

  const entryContext = () => ({
    betsInfo: betsInfo.value,
    multiSinglesMetaInfo: multiSingles.multiSinglesMetaInfo,
    priceChangePolicy: customer.priceChangePolicy,
  })
  const combinedEntriesInfo = computed(() => getCombinedSlipEntryInfo({ ...entryContext(), input: slipEntries.value }))
  const cachedEntriesInfo = computed(() =>
    getCombinedSlipEntryInfo({
      ...entryContext(),
      input: slipEntryCache.value,
      prevBbInfoSetsForCache: betBuilderInfoSet.value,
    }),
  )
  const hasBetBuilderOdds = (entries: readonly SlipEntry[]) =>
    isBetBuilderUiEnabled.value && entries.some(isBetBuilderEntry)
  const hasConfirmedBetBuilder = computed(() => hasBetBuilderOdds(slipEntries.value))

  function noteUnconfirmed(changes: UnconfirmedChanges) {
    unconfirmed.value = { ...unconfirmed.value, ...changes }
  }

  /** For selections that have left a combination by themselves. */
  function noteLost(names: readonly string[]) {
    if (names.length > 0) noteUnconfirmed({ lostSelections: [...(unconfirmed.value.lostSelections ?? []), ...names] })
  }

  /** Every answer that is still on its way is out of date from now on, that of a restore too. */
  function markLocalChange() {
    changeCount += 1
    isRestoringSavedSlip.value = false
  }

  /** Gives a test of whether the slip is still as it is now. */
  function noteLocalChanges(): () => boolean {
    const noted = changeCount
    return () => changeCount === noted
  }

  function setRecords(next: readonly SlipInfo[] | null) {
    if (batchedSlipInfo.value && next) batchedSlipInfo.value = { ...batchedSlipInfo.value, slipEntries: next }
  }

  function setSelectedIds(ids: readonly string[]) {
    selection.setSelectedEntriesIds(ids)
    bus.emit(BusEvent.SLIP_SELECTION_CHANGE, { selected: selection.selectedEventsInfo })
  }

  /** Drops all that is kept beside the records. The caller takes the entries out of those in the same step. */
  function forgetEntries(ids: readonly string[]) {
    slipEntryCache.value = slipEntryCache.value.filter((entry) => !ids.includes(getSlipEntryId(entry)))
    betsInfo.value = omitKeys(betsInfo.value, ids)
    storedSlipAddGtmData.value = omitKeys(storedSlipAddGtmData.value, ids)
    multiSingles.setMultiSinglesMetaInfo(omitKeys(multiSingles.multiSinglesMetaInfo, ids))
    const keptIds = selectedIds.value.filter((id) => !ids.includes(id))
    allSelectedComboDays.value = filterRecord(allSelectedComboDays.value, (entryIds) =>
      entryIds.some((id) => keptIds.includes(id)),
    )
    setSelectedIds(keptIds)
  }

  return {
    batchedSlipInfo,
    betsInfo,
    agreedTerms,
    slipEntryCache,
    awaitingMatchingAnswer,
    betMode,
    isBetModeChosen,
    wantedSlipType,
    selectedSystemValue,
    customWarningMessage,
    lastBetTimeStamp,
    bookingCode,
    currentComboDaysId,
    allSelectedComboDays,
    storedSlipAddGtmData,
    isRestoringSavedSlip,
    unconfirmed,
    noteUnconfirmed,
    noteLost,
    isUnderPlacement,
    selectedIds,
    records,
    slipEntries,
    allEntries,
    combiOrFirstSlip,
    combinedEntriesInfo,
    cachedEntriesInfo,
    hasConfirmedBetBuilder,
    haveBetBuilderItems: computed(() => hasConfirmedBetBuilder.value || hasBetBuilderOdds(cachedEntriesInfo.value)),
    /** The records do not yet describe the entries, or the kind of bet, that the customer has chosen. */
    isSyncInProgress: computed(
      () => awaitingMatchingAnswer.value || slipEntryCache.value.length > 0 || !!wantedSlipType.value,
    ),
    slipType: computed(() => combiOrFirstSlip.value?.slipType ?? null),
    slipEventsCount: computed(() => allEntries.value.length),
    isMultiSinglesMode,
    /** The bet has to wait until a market opens again. Of several singles, the others do not. */
    isPaused: computed(() => !isMultiSinglesMode.value && slipEntries.value.some(isEntryWithPausedMarket)),
    totalHandicapReplaceEnabled,
    autoAcceptTotalHandicapChanges: computed(
      () =>
        totalHandicapReplaceEnabled.value &&
        customer.totalHandicapPriceChangePolicy === PriceChangePolicy.ALLOW_CHANGES,
    ),
    markLocalChange,
    noteLocalChanges,
    setRecords,
    setSelectedIds,
    forgetEntries,
  }
}
