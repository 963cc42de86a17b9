import { computed, reactive, ref, type EmitFn } from 'vue'
import { getClipboardText, getInputElement, writeText } from '@/forms/inputs/core/textEditing'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import { DEFAULT_MASK_PLACEHOLDER, getMaskCapacity, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useMaskedField } from '@/forms/inputs/mask/useMaskedField'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { getInternationalDigits, isDiallingCodeBegun, splitInternationalDigits } from './internationalNumber'
import { getNationalDigits, handleDigitsInput, handlePhonePaste } from './phoneEditing'
import type { ForeignNumberEvents, PhoneInputEvents, PhoneInputProps } from './phoneInputProps'

const COUNTRY_PATTERNS: Record<string, string | undefined> = { RU: '(999) 999-99-99' }
const COUNTRY_PLACEHOLDERS: Record<string, string | undefined> = { AU: '4XXXXXXXX', NZ: '2XXXXXXXX' }

export function usePhoneInput(props: PhoneInputProps, emit: EmitFn<PhoneInputEvents & ForeignNumberEvents>) {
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
  /** "+4" on the way to "+44". It is no part of the value. */
  const begunCode = ref('')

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

  const cutToMask = (digits: string) => digits.slice(0, maskOptions.value && getMaskCapacity(maskOptions.value.pattern))

  const showMask = computed(() => !isUntouched.value && !!maskOptions.value && !begunCode.value)
  const shownValue = computed(
    () => (props.disabled && props.disablePlaceholder) || begunCode.value || masked.formattedValue.value,
  )
  const shownPlaceholder = computed(() => COUNTRY_PLACEHOLDERS[props.countryCode ?? ''] ?? props.placeholder ?? '')
  const hasError = computed(() => !!(props.error ?? props.errorRight))
  const showStaticPrefix = computed(() => !!props.isStaticPrefix && (isFocus.value || !isEmpty.value))
  const hasIconPrefix = computed(() => !!props.prefixIconName || showStaticPrefix.value)
  const hasIconSuffix = computed(() => !!props.suffixIconName || showClearButton.value)

  function onFocus() {
    if (props.isStaticPrefix) isUntouched.value = false
    core.onFocus()
  }

  function takeInternationalNumber(element: HTMLInputElement, digits: string, codes: readonly string[]) {
    const number = splitInternationalDigits(digits, codes)
    if (number) begunCode.value = ''
    else if (isDiallingCodeBegun(digits, codes)) begunCode.value = `+${digits}`

    if (number && number.prefix !== props.prefix) emit('foreign-number', number)
    else if (number) commit({ nextValue: cutToMask(number.suffix), isFilled: false })
    // Digits behind a dialling code that cannot be used must not pass for a national number, so they go.
    writeText(element, shownValue.value, shownValue.value.length)
  }

  /** True when the text begins with a dialling code that is not the field's own, or is still being typed. */
  function divertInternationalNumber(event: Event, text: string): boolean {
    const { prefix, diallingCodes } = props
    const element = getInputElement(event)
    const digits = getInternationalDigits(text)
    if (!element || element.readOnly || digits === undefined || !diallingCodes) return false
    if (prefix && digits.startsWith(prefix) && !begunCode.value) return false
    takeInternationalNumber(element, digits, diallingCodes)
    return true
  }

  function onInput(event: Event) {
    isUntouched.value = false
    const text = getInputElement(event)?.value ?? ''
    const data = event instanceof InputEvent ? event.data : null
    // A keyboard that types a suggestion, or a number that is filled in. A plus typed into a number is a slip.
    const inserted = data && data.length > 1 ? data : text
    const isWhole = inserted !== text || !(event instanceof InputEvent)
    if ((isWhole || (isEmpty.value && text.startsWith('+'))) && divertInternationalNumber(event, inserted)) return
    begunCode.value = ''
    if (maskOptions.value) return commit(masked.getMaskedInputResult(event))
    const nextValue = handleDigitsInput(event, inputValue.value, undefined, props.prefix)
    if (nextValue === inputValue.value) return
    commit({ nextValue, isFilled: !!props.maxSymbols && nextValue.length >= props.maxSymbols })
  }

  function onPaste(event: ClipboardEvent) {
    if (divertInternationalNumber(event, getClipboardText(event))) return event.preventDefault()
    const currentValue = masked.formattedValue.value
    commit(handlePhonePaste({ event, currentValue, maskOptions: maskOptions.value, prefix: props.prefix }))
  }

  function onKeydown(event: KeyboardEvent) {
    if (!begunCode.value) commitKeydown(event)
  }

  function onBlur() {
    begunCode.value = ''
    core.onBlur()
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
      blur: onBlur,
      keydown: onKeydown,
      change: core.emitChange,
      input: onInput,
      paste: onPaste,
    },
  }
}
