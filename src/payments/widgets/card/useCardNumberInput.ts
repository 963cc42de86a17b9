import { computed, ref, watch } from 'vue'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { getCardNumberLength, getCardType, PaymentsCardTypes } from '@/payments/core/cards/cardBrands'
import { paymentsCreditCardLogoMapper } from '@/payments/core/cards/paymentsCreditCardLogoMapper'
import { useThemeStore } from '@/stores/theme/useThemeStore'

export interface CardNumberInputProps extends BaseInputProps, InputHintProps {
  /** The logo of the saved card whose number is shown. */
  selectedCardTypeLogo?: { name: string }
}

const SHOWN_DIGITS = 4

const inGroupsOfFour = (pattern: string) => pattern.replace(/.{4}(?!$)/g, '$& ')

export function useCardNumberInput(props: CardNumberInputProps, emitInput: (event: InputValueEvent) => void) {
  const themeStore = useThemeStore()
  const cardType = ref<PaymentsCardTypes | null>(null)

  /** A disabled field shows a saved card: bullets, and its last digits. */
  const maskOptions = computed<MaskOptions>(() => {
    const hidden = (props.value ?? '').slice(0, -SHOWN_DIGITS).replace(/[\d*]/g, '•')
    const slots = props.disabled ? SHOWN_DIGITS : getCardNumberLength(cardType.value).maxLength
    return { pattern: inGroupsOfFour((props.disabled ? hidden : '') + '9'.repeat(slots)), placeholder: '' }
  })

  function onInput(event: InputValueEvent) {
    cardType.value = getCardType(event.target.value)
    emitInput(event)
  }

  // The form empties the field after a refusal, and so does the clear button; neither is an input.
  watch(
    () => props.value,
    (value) => value || (cardType.value = null),
  )

  return {
    cardType,
    maskOptions,
    shownValue: computed(() => (props.disabled ? props.value?.slice(-SHOWN_DIGITS) : props.value)),
    logoProps: computed(() => cardType.value && paymentsCreditCardLogoMapper(cardType.value, themeStore.theme)),
    onInput,
  }
}
