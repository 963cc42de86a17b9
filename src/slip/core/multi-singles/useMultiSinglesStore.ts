/*
 * Holds the stake records of the singles and tracks which input has the focus, which one shows the
 * chips and whose errors are held back. Typing, keypad presses and chips all end in one update
 * function, which replaces the whole map and remembers the id. Focus and blur work as a pair
 * around two ids: one is cleared at once, the other only after a delay. Closing the slip, or an
 * entry that becomes unavailable, runs the same blur path.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { SlipEntry } from '@/api/types/bets/slip'
import { Timer } from '@/kernel/time/Timer'
import { getModifiedStakeInputValue, type KeyboardAction } from '@/slip/core/stake/stakeEditing'
import { useStakeInputValidationTimeout } from '@/slip/core/stake/stakeSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { MultiSinglesMetaInfo } from './multiSinglesMetaInfo'
import {
  getUpdatedMultiSinglesStakeValue,
  isFocusedIdBecameUnavailable,
  modifyMetaInfoRecordOnBlur,
  type SingleStakeChange,
} from './singleStakeEditing'
import { useIsMultiSinglesEnabled } from './useIsMultiSinglesEnabled'

/** A tap on a fast-bet chip first takes the focus from the input; the chips must outlast that. */
const CHIPS_LINGER_MS = 200

/** The own stakes of several singles, and which of their inputs is being edited. */
export const useMultiSinglesStore = defineStore('multi-singles-store', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const customer = useCustomerDataStore()
  const formatMoney = useFormatMoney()
  const { stakeInputValidationTimeout } = useStakeInputValidationTimeout()
  const { isMultiSinglesEnabled } = useIsMultiSinglesEnabled()

  // Shallow, so only a new map object is noticed. A record changed in place would not reach the
  // views.
  const multiSinglesMetaInfo = shallowRef<MultiSinglesMetaInfo>({})
  const localSameStakeForSingles = ref(false)
  const lastModifiedId = ref<string | null>(null)
  const focusedItemId = ref<string | null>(null)
  /** The single under which the fast-bet chips show. */
  const lastFocusedItemId = ref<string | null>(null)
  /** The single that is being typed into, whose errors wait. */
  const hideInputErrorsId = ref<string | null>(null)
  let blurTimer: number | undefined
  let errorTimer: number | undefined

  // The local choice counts for a guest only. After login the customer's own setting takes over,
  // whatever was chosen before.
  const sameStakeForSingles = computed(() =>
    isLoggedIn.value ? customer.sameStakeForSingleByDefault : localSameStakeForSingles.value,
  )

  function setMultiSinglesMetaInfo(metaInfo: MultiSinglesMetaInfo) {
    multiSinglesMetaInfo.value = metaInfo
  }

  function setLocalSameStakeForSingles(isSame: boolean) {
    localSameStakeForSingles.value = isSame
    // With one common stake no single keeps an input of its own in focus, so the chips go at once,
    // without the delay of a blur.
    if (!isSame) return
    focusedItemId.value = null
    lastFocusedItemId.value = null
  }

  function postponeErrors(id: string) {
    hideInputErrorsId.value = id
    // Every key restarts the wait, so errors appear only after a pause in typing as long as the
    // configured timeout.
    Timer.clearTimeout(errorTimer)
    errorTimer = Timer.setTimeout(() => (hideInputErrorsId.value = null), stakeInputValidationTimeout.value)
  }

  function updateStakeValueInMultiSingles(change: SingleStakeChange) {
    if (change.isFastBetValue) hideInputErrorsId.value = null
    else postponeErrors(change.id)
    const currentMetaInfo = multiSinglesMetaInfo.value
    setMultiSinglesMetaInfo(getUpdatedMultiSinglesStakeValue({ ...change, currentMetaInfo, formatMoney }))
    lastModifiedId.value = change.id
  }

  /** A key of the slip's keypad, pressed for one single. */
  function handleSinglesMobileInput({ id, action, value }: { id: string } & Pick<KeyboardAction, 'action' | 'value'>) {
    postponeErrors(id)
    const record = multiSinglesMetaInfo.value[id]
    if (!record) return
    // After a chip the flag is true, so the first key replaces the amount. That edit sets the flag
    // to false, and the next key works on the text typed so far.
    const press = { action, value, removeCurrentValue: record.clearValueOnFocus }
    updateStakeValueInMultiSingles({ id, value: getModifiedStakeInputValue(record.stakeValue, press) })
  }

  function onMultiSinglesInputFocus(id: string) {
    // Moving from one input to another blurs the first and starts its timer. Left running, it
    // would remove the chips from under the new input 200 ms later.
    Timer.clearTimeout(blurTimer)
    lastFocusedItemId.value = id
    focusedItemId.value = id
  }

  function onMultiSinglesInputBlur(id: string) {
    // The browser reports the blur before the next focus, so an input that takes over sets its own
    // id after this.
    focusedItemId.value = null
    hideInputErrorsId.value = null
    Timer.clearTimeout(blurTimer)
    blurTimer = Timer.setTimeout(() => (lastFocusedItemId.value = null), CHIPS_LINGER_MS)
    setMultiSinglesMetaInfo(modifyMetaInfoRecordOnBlur(id, multiSinglesMetaInfo.value))
  }

  function clearFocusOnUnavailableEvents(entries: readonly SlipEntry[]) {
    const id = focusedItemId.value
    // Goes through the blur handler instead of just clearing the id, so an empty stake still
    // becomes 0 and the chips leave after their delay.
    if (id && isFocusedIdBecameUnavailable(id, entries)) onMultiSinglesInputBlur(id)
  }

  function resetMultiSinglesFocusOnClose() {
    if (focusedItemId.value) onMultiSinglesInputBlur(focusedItemId.value)
  }

  return {
    multiSinglesMetaInfo,
    lastModifiedId,
    focusedItemId,
    lastFocusedItemId,
    hideInputErrorsId,
    sameStakeForSingles,
    isMultiSinglesEnabled,
    setMultiSinglesMetaInfo,
    setLastModifiedMultiSingleId: (id: string | null) => void (lastModifiedId.value = id),
    setLocalSameStakeForSingles,
    updateStakeValueInMultiSingles,
    handleSinglesMobileInput,
    onMultiSinglesInputFocus,
    onMultiSinglesInputBlur,
    clearFocusOnUnavailableEvents,
    resetMultiSinglesFocusOnClose,
  }
})
