import { computed, watch } from 'vue'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { getMetaInfoWithBalanceCheck, getMultiSinglesMetaInfo } from '@/slip/core/multi-singles/getMultiSinglesMetaInfo'
import {
  mapSingles,
  type MultiSinglesMetaInfo,
  type MultiSinglesMetaRecord,
  validateMultiSinglesMetaStake,
} from '@/slip/core/multi-singles/multiSinglesMetaInfo'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import type { SlipStaking } from '@/slip/core/saved-slip/slipSnapshot'
import { useDefaultBetValue } from '@/slip/core/stake/stakeSettings'
import { getSafeStakeValue, toStakeText } from '@/slip/core/stake/stakeValue'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SlipAmounts } from './deriveSlipAmounts'
import type { BetQuestion } from './deriveSlipChanges'
import type { SlipState } from './slipState'

const isEmpty = (metaInfo: MultiSinglesMetaInfo) => Object.keys(metaInfo).length === 0

export type SlipStakes = ReturnType<typeof useSlipStakes>

/**
 * Decides what stands staked. Only the customer raises a stake: whatever else changes takes it along as it is, lowers
 * it, or leaves it out of range, so that the main button asks. A stake that is only on offer starts within the limits.
 */
export function useSlipStakes(state: SlipState, amounts: SlipAmounts) {
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const wallet = useSlipWalletStore()
  const payer = useSlipPayerStore()
  const customer = useCustomerDataStore()
  const currency = useCurrencyStore()
  const formatMoney = useFormatMoney()
  const { isLoggedIn } = useIsLoggedIn()
  const { defaultBetValue } = useDefaultBetValue()

  /** The selections that the common stake was for, as one bet. */
  let idsOfOneBet: readonly string[] = []

  const getBalance = () => (isLoggedIn.value ? wallet.currentBalance : null)

  /** Takes over an amount that the customer knows. */
  function keepStake(value: number) {
    stakeInput.safeSetStakeValue({ value })
    stakeInput.setIsStakeChosen(true)
  }

  function lowerStake(highest: number) {
    stakeInput.safeSetStakeValue({ value: Math.min(stakeInput.safeStakeValue, highest) })
  }

  function startStake(value?: number | null) {
    stakeInput.safeSetStakeValue({ value, minStake: amounts.minStake.value, maxStake: amounts.maxStake.value })
    stakeInput.setIsStakeChosen(false)
    state.isNewBet.value = false
  }

  function autofixCurrentStakeValue() {
    const { safeStakeValue: value, isStakeChosen } = stakeInput
    const isStarting = !isStakeChosen && (value === 0 || state.isNewBet.value)
    state.isNewBet.value = false
    // Never to a freebet's amount: when the freebet goes, the customer's own money would be staked at it.
    if (isStarting) startStake(value || defaultBetValue.value)
    else stakeInput.safeSetStakeValue({ value, maxStake: amounts.maxStake.value })
  }

  const withStake = (record: MultiSinglesMetaRecord, stakeValue: string) =>
    validateMultiSinglesMetaStake({
      // An offer of 0 would be taken for none yet.
      record: { ...record, stakeValue, stakeWasEdited: record.stakeWasEdited || getSafeStakeValue(stakeValue) === 0 },
      formatMoney,
    })

  /** Gives a selection that was in the slip before the stake that it had, in place of the default one. */
  function keepSingleStake(id: string, record: MultiSinglesMetaRecord, earlier?: MultiSinglesMetaRecord) {
    if (record.stakeWasEdited) return record
    if (earlier) return getSafeStakeValue(earlier.stakeValue) > 0 ? withStake(record, earlier.stakeValue) : record
    if (!idsOfOneBet.includes(id)) return record
    const common = stakeInput.safeStakeValue
    const isAlone = idsOfOneBet.length === 1
    return withStake(record, toStakeText(isAlone ? common : Math.min(common, getSafeStakeValue(record.stakeValue))))
  }

  /** One stake for all must make none of them dearer. */
  function shareLowestStake() {
    const stakes = Object.values(multiSingles.multiSinglesMetaInfo).map(({ stakeValue }) => stakeValue)
    if (multiSingles.sameStakeForSingles && stakes.length > 0) keepStake(Math.min(...stakes.map(getSafeStakeValue)))
  }

  function refreshSinglesStakes() {
    const ids = state.allEntries.value.map(getSlipEntryId)
    const held = multiSingles.multiSinglesMetaInfo
    const known = { ...state.parkedStakes.value, ...held }
    const previousValue = Object.fromEntries(ids.flatMap((id) => (known[id] ? [[id, known[id]]] : [])))
    const metaInfo = getMultiSinglesMetaInfo({
      previousValue,
      batchedSlipInfo: state.batchedSlipInfo.value,
      betsInfo: state.betsInfo.value,
      defaultBetAmount: defaultBetValue.value,
      priceChangePolicy: customer.priceChangePolicy,
      balance: getBalance(),
      formatMoney,
    })
    const areSeveral = !isEmpty(metaInfo)
    const [lastId, ...otherIds] = ids
    const lastSingle = lastId && otherIds.length === 0 ? held[lastId] : undefined

    multiSingles.setMultiSinglesMetaInfo(
      mapSingles(metaInfo, (record, id) => keepSingleStake(id, record, previousValue[id])),
    )
    idsOfOneBet = areSeveral ? [] : ids
    state.parkedStakes.value = areSeveral || otherIds.length === 0 ? {} : previousValue
    // The last single is now the one bet that the common stake is for.
    if (lastSingle) {
      keepStake(getSafeStakeValue(lastSingle.stakeValue))
      state.isLastLeftOut.value = !!lastSingle.isLeftOut
    }
    const haveReturned = isEmpty(held) && !isEmpty(previousValue)
    if (haveReturned) shareLowestStake()
    spreadCommonStake()
  }

  /** With one stake for all, each single carries it as well. So a change of that setting changes no stake. */
  function spreadCommonStake() {
    const metaInfo = multiSingles.multiSinglesMetaInfo
    if (!multiSingles.sameStakeForSingles || isEmpty(metaInfo)) return
    const text = stakeInput.stakeInputValue
    multiSingles.setMultiSinglesMetaInfo(mapSingles(metaInfo, (record) => withStake(record, text)))
  }

  watch(() => stakeInput.stakeInputValue, spreadCommonStake, { flush: 'sync' })
  // The setting can come with a login, or from another device.
  watch(() => multiSingles.sameStakeForSingles, shareLowestStake, { flush: 'sync' })

  /** For selections that the server has moved to another line. Both lists are in the same order. */
  function handOverStakes(fromIds: readonly string[], toIds: readonly string[]) {
    const handOver = (held: MultiSinglesMetaInfo) =>
      Object.fromEntries(
        toIds.flatMap((id, index) => {
          const record = held[id] ?? held[fromIds[index] ?? '']
          return record ? [[id, record] as const] : []
        }),
      )
    multiSingles.setMultiSinglesMetaInfo(handOver(multiSingles.multiSinglesMetaInfo))
    state.parkedStakes.value = handOver(state.parkedStakes.value)
    idsOfOneBet = idsOfOneBet.map((id) => toIds[fromIds.indexOf(id)] ?? id)
  }

  /** The server has refused a combination, so that its one stake would be paid several times. */
  function noteForcedSingles() {
    const wasOneBet = isEmpty(multiSingles.multiSinglesMetaInfo)
    const isCostlier = idsOfOneBet.length > 1 || (multiSingles.sameStakeForSingles && stakeInput.isStakeChosen)
    if (!wasOneBet || !isCostlier) return
    state.parkedStakes.value = {}
    state.areSinglesForced.value = true
  }

  const singlesAndStakes = computed(() =>
    state.combinedEntriesInfo.value.map(({ id, metaInfo }) => `${id} ${metaInfo?.stakeValue}`).join(),
  )

  /** What the total leaves out now must not come back into it unasked. */
  function noteLeftOut({ isTotalAgreed = false } = {}) {
    const counted = amounts.multiSinglesAvailableForBet.value
    const missingIds = state.combinedEntriesInfo.value
      .filter((single) => !counted.includes(single) && getSafeStakeValue(single.metaInfo?.stakeValue) > 0)
      .map(({ id }) => id)
    multiSingles.setMultiSinglesMetaInfo(
      mapSingles(multiSingles.multiSinglesMetaInfo, (record, id) => ({
        ...record,
        isLeftOut: missingIds.includes(id) || (!isTotalAgreed && record.isLeftOut),
      })),
    )
  }

  function agreeToTotal() {
    state.isLastLeftOut.value = false
    noteLeftOut({ isTotalAgreed: true })
  }

  /** For a single that the customer has put back into the total. */
  function agreeToSingle(id: string) {
    const metaInfo = multiSingles.multiSinglesMetaInfo
    const record = metaInfo[id]
    if (record) multiSingles.setMultiSinglesMetaInfo({ ...metaInfo, [id]: { ...record, isLeftOut: false } })
  }

  // Singles also change by themselves, so this is no answer to an open question.
  watch(singlesAndStakes, () => noteLeftOut())
  // The press may fail, and the next one must not cost more.
  watch(state.isUnderPlacement, (isUnder) => isUnder && agreeToTotal(), { flush: 'sync' })
  watch(
    () => amounts.multiSinglesAvailableForBet.value.some(({ metaInfo }) => metaInfo?.isLeftOut),
    (hasRisen) => (state.hasTotalRisen.value = hasRisen),
  )

  /** For a bet that the customer makes again. */
  function forgetChanges() {
    state.lostSelections.value = []
    state.areSinglesForced.value = false
    agreeToTotal()
  }

  /** A yes to one question must not pass for a yes to another, which the customer has not read. */
  const agreeTo: Record<Exclude<BetQuestion, 'tax'>, () => void> = {
    selections: () => void (state.lostSelections.value = []),
    payer: payer.agreeToPayer,
    singles: () => void (state.areSinglesForced.value = false),
    total: agreeToTotal,
  }
  const answerBetQuestion = (question: keyof typeof agreeTo) => agreeTo[question]()

  /** For an empty slip. */
  function forgetStakes() {
    idsOfOneBet = []
    state.parkedStakes.value = {}
    state.isNewBet.value = true
    stakeInput.safeSetStakeValue()
    stakeInput.setIsStakeChosen(false)
    forgetChanges()
    payer.agreeToPayer()
  }

  /** The stake of the next bet. With `isNewBet` false the slip still holds the same one, and its stake can only fall. */
  function resetStakeToDefault({ isNewBet = true } = {}) {
    if (isNewBet) startStake(defaultBetValue.value)
    else lowerStake(defaultBetValue.value)
  }

  /** A slip that comes back still asks what it asked before, and knows the stakes that are set aside. */
  function resumeDecisions(earlier: SlipStaking) {
    if (earlier.hasBonusStake) payer.missBonus()
    state.lostSelections.value = earlier.lostSelections ?? []
    state.areSinglesForced.value = earlier.areSinglesForced ?? false
    state.isLastLeftOut.value = earlier.isLastLeftOut ?? false
    state.parkedStakes.value = earlier.parkedStakes ?? {}
  }

  /** For a slip that comes back from the device. Whoever is logged in by now may want one stake for all singles. */
  function resumeStaking(earlier: SlipStaking) {
    keepStake(getSafeStakeValue(earlier.stakeInputValue))
    resumeDecisions(earlier)
    multiSingles.setMultiSinglesMetaInfo(earlier.multiSinglesMetaInfo)
    shareLowestStake()
  }

  /** For a slip that comes back from the server, which keeps it without its stakes. */
  function keepBelow(earlier: SlipStaking) {
    const common = getSafeStakeValue(earlier.stakeInputValue)
    const singles = earlier.multiSinglesMetaInfo
    const getHighest = (id: string) => (singles[id] ? getSafeStakeValue(singles[id].stakeValue) : common)
    const lower = ({ stakeValue }: MultiSinglesMetaRecord, id: string) =>
      toStakeText(Math.min(getSafeStakeValue(stakeValue), getHighest(id)))
    const metaInfo = multiSingles.multiSinglesMetaInfo
    multiSingles.setMultiSinglesMetaInfo(
      mapSingles(metaInfo, (record, id) =>
        withStake({ ...record, isLeftOut: singles[id]?.isLeftOut }, lower(record, id)),
      ),
    )
    // Singles of which one is left, or which have become one bet.
    const ids = isEmpty(metaInfo) ? state.allEntries.value.map(getSlipEntryId) : []
    keepStake(Math.min(stakeInput.safeStakeValue, ...(ids.length > 0 ? ids.map(getHighest) : [common])))
    resumeDecisions(earlier)
    if (ids.some((id) => singles[id]?.isLeftOut)) state.isLastLeftOut.value = true
    shareLowestStake()
  }

  /** Whoever comes next has typed none of it. What a bonus paid for must not come out of their balance. */
  function disownStakes() {
    const hadBonus = payer.isBonusAgreed
    const highest = hadBonus ? 0 : defaultBetValue.value
    const lower = (text: string) => toStakeText(Math.min(getSafeStakeValue(text), highest))
    multiSingles.setMultiSinglesMetaInfo(
      mapSingles(multiSingles.multiSinglesMetaInfo, (record) => withStake(record, lower(record.stakeValue))),
    )
    state.parkedStakes.value = {}
    state.stakedBy.value = ''
    payer.forgetPayer()
    if (state.allEntries.value.length === 0) return
    lowerStake(highest)
    if (hadBonus) stakeInput.setIsStakeChosen(true)
  }

  /** A session can end while the app is closed, and another customer log in. What a guest has typed is theirs. */
  function noteCustomer() {
    if (!customer.login) return
    if (state.stakedBy.value && state.stakedBy.value !== customer.login) disownStakes()
    state.stakedBy.value = customer.login
  }

  /** What was typed in one currency stands for nothing in another. An offer begins anew. */
  function dropForeignStakes() {
    const offer = toStakeText(defaultBetValue.value)
    multiSingles.setMultiSinglesMetaInfo(
      mapSingles(multiSingles.multiSinglesMetaInfo, (record) => withStake(record, record.stakeWasEdited ? '0' : offer)),
    )
    state.parkedStakes.value = {}
    if (stakeInput.isStakeChosen) keepStake(0)
    else if (state.allEntries.value.length > 0) startStake(defaultBetValue.value)
  }

  /** The currency comes with a login or a logout, and a guest's with the country. */
  function noteCurrency() {
    const { knownCurrency } = currency
    if (!knownCurrency) return
    if (state.stakedIn.value && state.stakedIn.value !== knownCurrency) dropForeignStakes()
    state.stakedIn.value = knownCurrency
  }

  onLogout(disownStakes)
  watch(() => customer.login, noteCustomer, { flush: 'sync', immediate: true })
  watch(() => currency.knownCurrency, noteCurrency, { immediate: true })

  /** For a selection that is about to be replaced. If it is the only one, the slip is empty in between. */
  function keepStakeWhile(change: () => void) {
    const { safeStakeValue, isStakeChosen } = stakeInput
    const { isBonusAgreed } = payer
    change()
    if (state.allEntries.value.length > 0) return
    if (isBonusAgreed || isStakeChosen) keepStake(isBonusAgreed ? 0 : safeStakeValue)
  }

  function checkMultiSinglesStakeOverBalance() {
    multiSingles.setMultiSinglesMetaInfo(
      getMetaInfoWithBalanceCheck({
        balance: getBalance(),
        currentMetaInfo: multiSingles.multiSinglesMetaInfo,
        multiSinglesAvailableForBet: amounts.multiSinglesAvailableForBet.value,
        lastModifiedId: multiSingles.lastModifiedId,
      }),
    )
    multiSingles.setLastModifiedMultiSingleId(null)
  }

  const isTotalOverBalance = () => amounts.multiSinglesTotalPrice.value > (getBalance() ?? Infinity)
  watch([isTotalOverBalance, amounts.multiSinglesTotalPrice], ([isOver], [wasOver]) => {
    if (isOver || wasOver) checkMultiSinglesStakeOverBalance()
  })

  return {
    refreshSinglesStakes,
    handOverStakes,
    noteForcedSingles,
    agreeToSingle,
    forgetChanges,
    answerBetQuestion,
    forgetStakes,
    keepStakeWhile,
    resumeStaking,
    keepBelow,
    noteCustomer,
    noteCurrency,
    checkMultiSinglesStakeOverBalance,
    resetStakeToDefault,
    autofixCurrentStakeValue,
  }
}
