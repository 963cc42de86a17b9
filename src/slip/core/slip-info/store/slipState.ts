import { computed, ref, shallowRef, watch } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import type { BatchedSlipInfo, SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { StoredSlipAddGtmData } from '@/slip/core/analytics/addSource'
import type { SelectedComboDays } from '@/slip/core/analytics/deletePayloads'
import { useIsBetBuilderUiEnabled } from '@/slip/core/bet-builder/useIsBetBuilderUiEnabled'
import { useBetBuilderInfoSet } from '@/slip/core/bet-builder/useSuitableBetBuilderStore'
import { getUniqueSlipEntriesArray } from '@/slip/core/entries/entryLists'
import { isBetBuilderEntry } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { getCombinedSlipEntryInfo } from '@/slip/core/list/combinedSlipEntry'
import type { MultiSinglesMetaInfo } from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import type { PriceTerm } from '@/slip/core/prices/agreedTerms'
import type { BetsInfo } from '@/slip/core/slip-info/betsInfo'
import { getAllBatchedEntries, getCombiSlipInfo } from '@/slip/core/slip-info/slipRecords'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'

export type SlipState = ReturnType<typeof createSlipState>

function omitKeys<Value>(record: Readonly<Record<string, Value>>, keys: readonly string[]): Record<string, Value> {
  return Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key)))
}

function getNextSelectedComboDaysObjectOnRemove(combos: SelectedComboDays, ids: readonly string[]): SelectedComboDays {
  return Object.fromEntries(
    Object.entries(combos).flatMap(([comboId, entryIds]) => {
      const kept = entryIds.filter((id) => !ids.includes(id))
      return kept.length > 0 ? [[comboId, kept]] : []
    }),
  )
}

/** The one state that all modules of the slip information store work on. */
export function createSlipState() {
  const selection = useSlipSelectedEntriesStore()
  const multiSingles = useMultiSinglesStore()
  const betBuilderInfoSet = useBetBuilderInfoSet()
  const customer = useCustomerDataStore()
  const bus = useEventsBus()
  const { isBetBuilderUiEnabled } = useIsBetBuilderUiEnabled()

  const batchedSlipInfo = shallowRef<BatchedSlipInfo | null>(null)
  const betsInfo = shallowRef<BetsInfo>({})
  /** What the customer has agreed to beside the odds of the selections. */
  const agreedTerms = shallowRef<readonly PriceTerm[]>([])
  /** Added here, and not yet part of an answer. */
  const slipEntryCache = shallowRef<readonly SlipEntry[]>([])
  /** The last answer was about other entries than the selected ones. */
  const awaitingMatchingAnswer = ref(false)
  /** The combination has changed, and its odds and limits are still those of the earlier one. */
  const isRepricing = ref(false)
  const betMode = ref(SlipTypeId.SINGLE)
  /** The customer chose the mode, so several singles stay singles. */
  const isBetModeChosen = ref(false)
  /** Asked for and not answered yet. It outlives its round, so that a retry or the next change asks for it too. */
  const wantedSlipType = ref<string | null>(null)
  const selectedSystemValue = ref<string | null>(null)
  const customWarningMessage = ref('')
  /** Server time of the first attempt of a placement whose outcome is still open. */
  const lastBetTimeStamp = ref<number | null>(null)
  /** Whose stamp that is. */
  const lastBetLogin = ref('')
  /** The stamp that an unconfirmed adding has set aside. If the adding is cancelled, the slip is the old one again. */
  const stampBeforeAdding = ref<number | null>(null)
  /** The same for the daily combo, which an adding ends. */
  const comboBeforeAdding = ref<number | null>(null)
  const bookingCode = ref<string | null>(null)
  const currentComboDaysId = ref<number | null>(null)
  const allSelectedComboDays = shallowRef<SelectedComboDays>({})
  const storedSlipAddGtmData = shallowRef<StoredSlipAddGtmData>({})
  const isRestoringSavedSlip = ref(false)
  /** The customer is putting another bet together, so a stake that is only on offer may start anew. */
  const isNewBet = ref(true)
  /** The login of whoever has decided on the stakes. Empty for a guest. */
  const stakedBy = ref('')
  /** The currency of their amounts. */
  const stakedIn = ref('')
  /** The stakes of singles that are being bet on as a combination for now. */
  const parkedStakes = shallowRef<MultiSinglesMetaInfo>({})
  /** The names of selections that have left a combination by themselves. */
  const lostSelections = shallowRef<readonly string[]>([])
  /** The server has taken a combination apart, and each selection now costs a stake. */
  const areSinglesForced = ref(false)
  /** Singles that the total had left out can be bet on again. */
  const hasTotalRisen = ref(false)
  /** The one bet that is left is a single that the agreed total had left out. */
  const isLastLeftOut = ref(false)
  /** The slip is being placed, or shown as placed. */
  const isUnderPlacement = ref(false)
  const postponedChanges: (() => void)[] = []
  let changeCount = 0

  const selectedIds = computed(() => selection.selectedEntriesIds)
  const records = computed(() => batchedSlipInfo.value?.slipEntries ?? [])
  const slipEntries = computed(() => getAllBatchedEntries(records.value))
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

  /** For a change that the customer did not make in the slip. Its round would save a placed slip for a second bet. */
  function outsidePlacement(change: () => void) {
    if (isUnderPlacement.value) postponedChanges.push(change)
    else change()
  }

  watch(isUnderPlacement, () => postponedChanges.splice(0).forEach(outsidePlacement))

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
    allSelectedComboDays.value = getNextSelectedComboDaysObjectOnRemove(allSelectedComboDays.value, ids)
    multiSingles.setMultiSinglesMetaInfo(omitKeys(multiSingles.multiSinglesMetaInfo, ids))
    setSelectedIds(selectedIds.value.filter((id) => !ids.includes(id)))
  }

  return {
    batchedSlipInfo,
    betsInfo,
    agreedTerms,
    slipEntryCache,
    awaitingMatchingAnswer,
    isRepricing,
    betMode,
    isBetModeChosen,
    wantedSlipType,
    selectedSystemValue,
    customWarningMessage,
    lastBetTimeStamp,
    lastBetLogin,
    stampBeforeAdding,
    comboBeforeAdding,
    bookingCode,
    currentComboDaysId,
    allSelectedComboDays,
    storedSlipAddGtmData,
    isRestoringSavedSlip,
    isNewBet,
    stakedBy,
    stakedIn,
    parkedStakes,
    lostSelections,
    areSinglesForced,
    hasTotalRisen,
    isLastLeftOut,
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
      () =>
        awaitingMatchingAnswer.value || isRepricing.value || slipEntryCache.value.length > 0 || !!wantedSlipType.value,
    ),
    slipType: computed(() => combiOrFirstSlip.value?.slipType ?? null),
    slipEventsCount: computed(() => allEntries.value.length),
    isMultiSinglesMode: computed(() => betMode.value === SlipTypeId.SINGLE && selectedIds.value.length > 1),
    markLocalChange,
    noteLocalChanges,
    outsidePlacement,
    setRecords,
    setSelectedIds,
    forgetEntries,
  }
}
