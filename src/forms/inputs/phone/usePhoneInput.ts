import { computed, reactive, ref, watch, type EmitFn } from 'vue'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import type { MaskedEditResult } from '@/forms/inputs/mask/maskedEditing'
import { DEFAULT_MASK_PLACEHOLDER, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useMaskedValue } from '@/forms/inputs/mask/useMaskedValue'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { handleDigitsInput, handlePhonePaste } from './phoneEditing'
import type { PhoneInputEvents, PhoneInputProps } from './phoneInputProps'

const COUNTRY_PATTERNS: Record<string, string | undefined> = { RU: '(999) 999-99-99' }
const COUNTRY_PLACEHOLDERS: Record<string, string | undefined> = { AU: '4XXXXXXXX', NZ: '2XXXXXXXX' }

export function usePhoneInput(props: PhoneInputProps, emit: EmitFn<PhoneInputEvents>) {
  const core = useInputCore(
    reactive({
      name: computed(() => `${props.name}/${PhoneSubfields.SUFFIX}`),
      value: computed(() => props.value),
      readonly: computed(() => props.readonly),
    }),
    emit,
  )
  const { inputValue, isFocus, isEmpty, showClearButton } = core
  const isUntouched = ref(true)

  const maskOptions = computed<MaskOptions | undefined>(() => {
    if (props.disabled) return undefined
    const { pattern, placeholder }: Partial<MaskOptions> = props.mask?.pattern
      ? props.mask
      : { pattern: COUNTRY_PATTERNS[props.countryCode ?? ''] }
    return pattern ? { pattern, placeholder: placeholder || DEFAULT_MASK_PLACEHOLDER } : undefined
  })
  const masked = useMaskedValue({ inputValue, isFocus, maskOptions })

  const showMask = computed(() => !isUntouched.value && !!maskOptions.value)
  const shownValue = computed(() => (props.disabled && props.disablePlaceholder) || masked.formattedValue.value)
  const shownPlaceholder = computed(() => COUNTRY_PLACEHOLDERS[props.countryCode ?? ''] ?? props.placeholder ?? '')
  const hasError = computed(() => !!(props.error ?? props.errorRight))
  const showStaticPrefix = computed(() => !!props.isStaticPrefix && (isFocus.value || !isEmpty.value))
  const hasIconPrefix = computed(() => !!props.prefixIconName || showStaticPrefix.value)
  const hasIconSuffix = computed(() => !!props.suffixIconName || showClearButton.value)

  function commit(edit: MaskedEditResult | undefined) {
    if (!edit) return
    core.setInputValue(edit.nextValue)
    core.emitInput()
    if (edit.isFilled) emit('filled')
  }

  watch([() => props.countryCode, () => props.prefix, () => maskOptions.value?.pattern], () => {
    const nextValue = masked.getValueCutToPattern()
    if (nextValue !== inputValue.value) commit({ nextValue, isFilled: false })
  })

  function onFocus() {
    if (props.isStaticPrefix) isUntouched.value = false
    core.onFocus()
  }

  function onInput(event: Event) {
    isUntouched.value = false
    if (maskOptions.value) return commit(masked.getMaskedInputResult(event))
    const nextValue = handleDigitsInput(event, inputValue.value)
    if (nextValue === inputValue.value) return
    commit({ nextValue, isFilled: !!props.maxSymbols && nextValue.length >= props.maxSymbols })
  }

  function onKeydown(event: KeyboardEvent) {
    const edit = masked.getMaskedKeydownResult(event)
    commit(edit && { ...edit, isFilled: false })
  }

  function onPaste(event: ClipboardEvent) {
    commit(handlePhonePaste({ event, currentValue: masked.formattedValue.value, maskOptions: maskOptions.value }))
  }

  function onPrefixClick() {
    if (!props.disabled) emit('prefix-click')
  }

  return {
    ...core,
    ...masked,
    showMask,
    shownValue,
    shownPlaceholder,
    hasError,
    showStaticPrefix,
    hasIconPrefix,
    hasIconSuffix,
    onPrefixClick,
    listeners: {
      focus: onFocus,
      blur: core.onBlur,
      keydown: onKeydown,
      change: core.emitChange,
      input: onInput,
      paste: onPaste,
    },
  }
}
