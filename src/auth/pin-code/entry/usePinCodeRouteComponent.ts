import { useEventListener } from '@vueuse/core'
import { computed, type EmitFn, onUnmounted, ref } from 'vue'
import { reportForgotClick } from '@/auth/pin-code/pinAnalytics'
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'
import { useI18n } from '@/stores/i18n/useI18n'
import { findTopWindow } from '@/ui-kit/modals/window/openWindows'
import { PIN_LENGTH, PinButtonEvent } from './pinKeys'

export interface PinEntryProps {
  /** Six equal digits are called too simple, not wrong: the PIN is being chosen. */
  enableTweakError?: boolean
  /** The server's refusal. */
  errorMessage?: string
  /** The PIN that this entry must repeat. */
  firstCode?: string
  /** The PIN is being checked. */
  isLoading?: boolean
  /** Offers to restore the PIN. */
  showForgot?: boolean
}

export type PinEntryEvents = {
  'on-change': [pin: string]
  'on-forgot': [pin: string]
  'on-submit': [pin: string]
  reset: []
}

export interface PinEntryRef {
  resetPin: () => void
}

const isPinKey = bindIsEnumValueType(PinButtonEvent)

export function usePinCodeRouteComponent(props: PinEntryProps, emit: EmitFn<PinEntryEvents>) {
  const { $t, $translate } = useI18n()
  const pin = ref('')
  const visible = ref(false)
  const mismatchText = $translate('TOVU_PIN_CODE_DO_NOT_MATCH')
  const tooSimpleText = $translate('TOVU_PIN_CODE_ERROR_NOT_UNIQUE')
  const invalidText = $translate('TOVU_INVALID_PIN_CODE')

  const error = computed(() => {
    if (props.errorMessage) return props.errorMessage
    if (pin.value.length < PIN_LENGTH) return ''
    if (props.firstCode && props.firstCode !== pin.value) return mismatchText.value
    if (new Set(pin.value).size > 1) return ''
    return props.enableTweakError ? tooSimpleText.value : invalidText.value
  })

  function change(next: string) {
    pin.value = next
    emit('on-change', next)
  }

  function type(digit: string) {
    if (error.value) return change(digit)
    if (pin.value.length >= PIN_LENGTH) return
    change(pin.value + digit)
    if (pin.value.length === PIN_LENGTH && !error.value) emit('on-submit', pin.value)
  }

  function handleClick(key: PinButtonEvent) {
    if (key === PinButtonEvent.VISIBILITY) visible.value = !visible.value
    // Retyping the last digit during the check would spend a second attempt.
    else if (props.isLoading) return
    else if (key !== PinButtonEvent.BACKSPACE) type(key)
    else if (pin.value) change(pin.value.slice(0, -1))
  }

  /** For those who have a keyboard, and cannot find the keys on the screen. */
  useEventListener(document, 'keydown', ({ key, ctrlKey, altKey, metaKey }) => {
    const pinKey = key.toUpperCase()
    if (isPinKey(pinKey) && !ctrlKey && !altKey && !metaKey && !findTopWindow()) handleClick(pinKey)
  })

  function onForgot() {
    reportForgotClick($t('TOVU_PIN_CODE_FORGOT'))
    emit('on-forgot', pin.value)
  }

  function resetPin() {
    emit('reset')
    pin.value = ''
  }

  onUnmounted(() => (pin.value = ''))

  return { pin, visible, error, handleClick, onForgot, resetPin }
}
