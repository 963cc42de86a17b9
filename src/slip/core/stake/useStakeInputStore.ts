import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import {
  getKeyboardPayloadFromEvent,
  getModifiedStakeInputValue,
  type KeyboardAction,
  KeyboardInputType,
} from './stakeEditing'
import { useStakeInputValidationTimeout } from './stakeSettings'
import { getSafeStakeValue, getSafeStakeValueString, type StakeLimits, toStakeText } from './stakeValue'

const ERROR_DELAY_AFTER_BLUR_MS = 200

/** The slip's common stake, as the text that the customer edits. */
export const useStakeInputStore = defineStore('stake-input-store', () => {
  const { stakeInputValidationTimeout } = useStakeInputValidationTimeout()

  const stakeInputValue = ref('0')
  /** The amount whose fast-bet chip is shown as chosen. */
  const selectedFastMoneyValue = ref<number | null>(null)
  const isStakeInputFocused = ref(false)
  /** The customer has typed or chosen the stake, so it is theirs to raise. Until then it is only on offer. */
  const isStakeChosen = ref(false)
  /** False while the customer types: half an amount is not a mistake. */
  const isReadyToDisplayErrors = ref(true)
  /** The text was set by the slip and not typed, so typing replaces it. */
  const clearValueOnFocus = ref(true)
  let errorTimer: number | undefined

  const safeStakeValue = computed(() => getSafeStakeValue(stakeInputValue.value))
  const isMobileKeyboardShown = computed(() => isStakeInputFocused.value)

  function postponeErrors(delay = stakeInputValidationTimeout.value) {
    isReadyToDisplayErrors.value = false
    Timer.clearTimeout(errorTimer)
    errorTimer = Timer.setTimeout(() => (isReadyToDisplayErrors.value = true), delay)
  }

  function presetStake(text: string, fastMoneyValue: number | null = null) {
    stakeInputValue.value = text
    selectedFastMoneyValue.value = fastMoneyValue
    clearValueOnFocus.value = true
  }

  function stakeInputFocus() {
    postponeErrors()
    isStakeInputFocused.value = true
  }

  function stakeInputBlur() {
    isStakeInputFocused.value = false
    if (!isReadyToDisplayErrors.value) postponeErrors(ERROR_DELAY_AFTER_BLUR_MS)
    if (!stakeInputValue.value) presetStake('0')
  }

  function hideKeyboard() {
    isReadyToDisplayErrors.value = true
    stakeInputBlur()
  }

  function handleStakeInput(text: string) {
    postponeErrors()
    clearValueOnFocus.value = false
    isStakeChosen.value = true
    stakeInputValue.value = text
    selectedFastMoneyValue.value = null
  }

  function press(action: KeyboardAction) {
    handleStakeInput(getModifiedStakeInputValue(stakeInputValue.value, action))
  }

  function handleKeyboardStakeInput(event: { key?: string }) {
    const action = getKeyboardPayloadFromEvent(event, isStakeInputFocused.value, clearValueOnFocus.value)
    if (action) press(action)
  }

  function numberInput(digit: string) {
    press({ action: KeyboardInputType.NUMBER, value: digit, removeCurrentValue: clearValueOnFocus.value })
  }

  function decimalSeparatorClick() {
    press({ action: KeyboardInputType.DECIMAL, removeCurrentValue: clearValueOnFocus.value })
  }

  function backspace() {
    press({ action: KeyboardInputType.BACKSPACE })
  }

  /** Sets the stake within the limits. A chosen fast bet stays chosen while it is the stake. */
  function safeSetStakeValue(stake: StakeLimits & { value?: number | null; isChosen?: boolean } = {}) {
    isStakeChosen.value = stake.isChosen ?? isStakeChosen.value
    const text = getSafeStakeValueString(stake)
    // It may be half an amount: after "0.", the next digit must not begin a new one.
    if (isStakeInputFocused.value && Number(text) === safeStakeValue.value) return
    presetStake(text, Number(text) === selectedFastMoneyValue.value ? selectedFastMoneyValue.value : null)
  }

  /** Puts the stake on the limit that it has crossed. */
  function fixStakeRange({ minStake, maxStake, stakeBelowMinimum }: StakeLimits & { stakeBelowMinimum: boolean }) {
    const limit = (stakeBelowMinimum && minStake) || maxStake
    isStakeChosen.value = true
    presetStake(limit ? toStakeText(limit) : stakeInputValue.value)
  }

  function selectFastBet(amount: number) {
    isStakeChosen.value = true
    presetStake(toStakeText(amount), amount)
  }

  return {
    stakeInputValue,
    clearValueOnFocus,
    selectedFastMoneyValue,
    isStakeInputFocused,
    isStakeChosen,
    isReadyToDisplayErrors,
    safeStakeValue,
    isMobileKeyboardShown,
    stakeInputFocus,
    stakeInputBlur,
    hideKeyboard,
    handleStakeInput,
    handleKeyboardStakeInput,
    numberInput,
    decimalSeparatorClick,
    backspace,
    safeSetStakeValue,
    fixStakeRange,
    selectFastBet,
    setStakeInputIsFocused: (isFocused: boolean) => void (isStakeInputFocused.value = isFocused),
    setSelectedFastMoneyValue: (amount: number | null) => void (selectedFastMoneyValue.value = amount),
  }
})
