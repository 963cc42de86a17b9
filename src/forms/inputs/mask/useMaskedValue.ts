/*
 * Derives a field's visible texts from its stored value and passes its key and input events to the
 * mask's editing functions. Without a mask the texts are the value itself and both event functions
 * give undefined. The caller has to store the result of an edit.
 */
import { computed, type Ref } from 'vue'
import { handleMaskedInput, handleMaskedKeydown } from './maskedEditing'
import { toPattern, type MaskOptions } from './maskPattern'

interface MaskedField {
  inputValue: Readonly<Ref<string>>
  isFocus: Readonly<Ref<boolean>>
  /** Absent for a field without a mask. */
  maskOptions: Readonly<Ref<MaskOptions | undefined>>
}

export function useMaskedValue({ inputValue, isFocus, maskOptions }: MaskedField) {
  /** The field's visible text. */
  const formattedValue = computed(() =>
    maskOptions.value ? toPattern(inputValue.value, { pattern: maskOptions.value.pattern }) : inputValue.value,
  )

  /** That text, completed with the placeholder. */
  const maskedValue = computed(() => {
    if (!maskOptions.value) return inputValue.value
    const { placeholder = '' } = maskOptions.value
    // A template fills in from where the text ends: with "99 99" and "AB CD", the digits 123 give
    // "12 3" and then "D".
    if (placeholder.length > 1) return formattedValue.value + placeholder.slice(formattedValue.value.length)
    return toPattern(inputValue.value, maskOptions.value)
  })

  const isMaskedPlaceholderHidden = computed(() => !isFocus.value && !inputValue.value)

  function getMaskedInputResult(event: Event) {
    const options = maskOptions.value
    // By now the element holds the new text, so the old one is taken from the stored value.
    return options && handleMaskedInput({ event, currentValue: formattedValue.value, maskOptions: options })
  }

  function getMaskedKeydownResult(event: KeyboardEvent) {
    const options = maskOptions.value
    return options && handleMaskedKeydown({ event, currentValue: formattedValue.value, maskOptions: options })
  }

  return {
    formattedValue,
    maskedValue,
    isMaskedPlaceholderHidden,
    getMaskedInputResult,
    getMaskedKeydownResult,
  }
}
