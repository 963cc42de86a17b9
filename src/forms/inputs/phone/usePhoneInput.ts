import { computed, reactive, ref, type EmitFn } from 'vue'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import { DEFAULT_MASK_PLACEHOLDER, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useMaskedField } from '@/forms/inputs/mask/useMaskedField'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { getNationalDigits, handleDigitsInput, handlePhonePaste } from './phoneEditing'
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
    if (!pattern) return undefined
    const readDigits = (text: string) => getNationalDigits(text, props.prefix, pattern)
    return { pattern, placeholder: placeholder || DEFAULT_MASK_PLACEHOLDER, readDigits }
  })
  const { commit, commitKeydown, ...masked } = useMaskedField(core, maskOptions, () => emit('filled'))

  const showMask = computed(() => !isUntouched.value && !!maskOptions.value)
  const shownValue = computed(() => (props.disabled && props.disablePlaceholder) || masked.formattedValue.value)
  const shownPlaceholder = computed(() => COUNTRY_PLACEHOLDERS[props.countryCode ?? ''] ?? props.placeholder ?? '')
  const hasError = computed(() => !!(props.error ?? props.errorRight))
  const showStaticPrefix = computed(() => !!props.isStaticPrefix && (isFocus.value || !isEmpty.value))
  const hasIconPrefix = computed(() => !!props.prefixIconName || showStaticPrefix.value)
  const hasIconSuffix = computed(() => !!props.suffixIconName || showClearButton.value)

  function onFocus() {
    if (props.isStaticPrefix) isUntouched.value = false
    core.onFocus()
  }

  function onInput(event: Event) {
    isUntouched.value = false
    if (maskOptions.value) return commit(masked.getMaskedInputResult(event))
    const nextValue = handleDigitsInput(event, inputValue.value, undefined, props.prefix)
    if (nextValue === inputValue.value) return
    commit({ nextValue, isFilled: !!props.maxSymbols && nextValue.length >= props.maxSymbols })
  }

  function onPaste(event: ClipboardEvent) {
    const currentValue = masked.formattedValue.value
    commit(handlePhonePaste({ event, currentValue, maskOptions: maskOptions.value, prefix: props.prefix }))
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
      keydown: commitKeydown,
      change: core.emitChange,
      input: onInput,
      paste: onPaste,
    },
  }
}
