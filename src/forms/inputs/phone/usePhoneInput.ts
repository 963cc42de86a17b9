/*
 * Turns what is typed, pasted or filled into a phone field into a national number, apart from its
 * dialling code. An input or paste goes first to takeNewNumber, which rereads a number that is
 * just begun or comes whole; an edit within a number goes on to the mask or to plain digit
 * handling. takeNumber cuts off a trunk code but remembers it in trunkCode, so that the watcher
 * can reread the number when the prefix or pattern changes. Text that is no number yet waits in
 * begunText and is shown in place of the value.
 */
import { computed, reactive, ref, watch, type EmitFn } from 'vue'
import { handleDigitsInput } from '@/forms/inputs/core/digitsEditing'
import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  replaceSelection,
  restoreText,
} from '@/forms/inputs/core/textEditing'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import { DEFAULT_MASK_PLACEHOLDER, getMaskCapacity, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useMaskedField } from '@/forms/inputs/mask/useMaskedField'
import { PhoneSubfields } from '@/forms/schema/phoneValue'
import { getInternationalDigits, isDiallingCodeBegun, splitInternationalDigits } from './internationalNumber'
import { getTrunkCode, handlePhonePaste } from './phoneEditing'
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
  // Holds the mask back until the first input event, or the first focus with a static prefix.
  const isUntouched = ref(true)
  /** What may still become a number, as "0" or "+4". It is no part of the value. */
  const begunText = ref('')
  /** What was left out before the number. With another country chosen it may belong to it. */
  let trunkCode = ''

  const maskOptions = computed<MaskOptions | undefined>(() => {
    if (props.disabled) return undefined
    // A mask without a pattern counts as none, and the country's pattern is used with the default
    // placeholder. With neither, the result is undefined and the digits go unmasked.
    const { pattern, placeholder }: Partial<MaskOptions> = props.mask?.pattern
      ? props.mask
      : { pattern: COUNTRY_PATTERNS[props.countryCode ?? ''] }
    return pattern ? { pattern, placeholder: placeholder || DEFAULT_MASK_PLACEHOLDER } : undefined
  })
  const { commit, commitKeydown, ...masked } = useMaskedField(core, maskOptions, () => emit('filled'))

  const showMask = computed(() => !isUntouched.value && !!maskOptions.value && !begunText.value)
  const shownValue = computed(
    () => (props.disabled && props.disablePlaceholder) || begunText.value || masked.formattedValue.value,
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

  /** Takes the digits of a whole number. */
  function takeNumber(digits: string, canFill = true) {
    // Undefined without a mask, and slice then keeps all the digits.
    const capacity = maskOptions.value && getMaskCapacity(maskOptions.value.pattern)
    // With prefix "7", "89001234567" gives the trunk code "8" and the value "9001234567".
    trunkCode = getTrunkCode(digits, props.prefix, capacity)
    const nextValue = digits.slice(trunkCode.length).slice(0, capacity)
    // With prefix "44" a lone "0" leaves no value, so it stays visible as begun text; "07" then
    // becomes the value "7".
    begunText.value = nextValue ? '' : trunkCode
    const isFilled = canFill && nextValue.length >= (capacity ?? (props.maxSymbols || Infinity))
    if (nextValue !== inputValue.value) commit({ nextValue, isFilled })
  }

  function takeInternationalNumber(digits: string) {
    const { prefix, diallingCodes = [] } = props
    // The field's own code wins over a longer one: with prefix "1", "12425550100" keeps the suffix
    // "2425550100" even if "1242" is among the codes.
    const number = splitInternationalDigits(digits, prefix && digits.startsWith(prefix) ? [prefix] : diallingCodes)
    if (number && number.prefix === prefix) return takeNumber(number.suffix)
    // Digits behind a dialling code that cannot be used must not pass for a national number, so they go.
    if (!number && !isDiallingCodeBegun(digits, diallingCodes)) return
    // Empties the value and the trunk code. It also resets begunText, so it has to run before the
    // new begun text is set.
    takeNumber('')
    if (number) emit('foreign-number', number)
    else begunText.value = `+${digits}`
  }

  /** Takes the number that an edit begins anew, by its first digits or as a whole. False for an edit within a number. */
  function takeNewNumber(element: HTMLInputElement, text: string, inserted: string | null): boolean {
    // One digit still counts as a start, because with prefix "39" a first "0" is already the value
    // and a second one makes the international "00".
    const isStart = isEmpty.value || (trunkCode + inputValue.value).length < 2
    const isWhole = !!inserted && (inserted === text || (inserted.length > 1 && (isStart || inserted.includes('+'))))
    if (!isStart && !isWhole) return false
    // A whole number replaces what the field held instead of being merged into it.
    const number = isWhole ? inserted : text
    const international = getInternationalDigits(number)
    if (international === undefined) takeNumber(getDigits(number))
    else takeInternationalNumber(international)
    // Runs even when nothing was committed, since the element may still show a dropped zero or
    // refused digits.
    restoreText(element, shownValue.value)
    return true
  }

  function onInput(event: Event) {
    isUntouched.value = false
    const element = getInputElement(event)
    if (!element) return
    // A browser that fills the field in does not tell what it has inserted.
    const inserted = event instanceof InputEvent ? event.data : element.value
    if (takeNewNumber(element, element.value, inserted)) return
    if (maskOptions.value) return commit(masked.getMaskedInputResult(event))
    const nextValue = handleDigitsInput(event, inputValue.value)
    if (nextValue === inputValue.value) return
    commit({ nextValue, isFilled: !!props.maxSymbols && nextValue.length >= props.maxSymbols })
  }

  function onPaste(event: ClipboardEvent) {
    const element = getInputElement(event)
    const pasted = getClipboardText(event)
    if (!element || element.readOnly) return event.preventDefault()
    const text = replaceSelection(element.value, getTextSelection(element), pasted)
    // The number has been taken by now, so the browser must not insert the text a second time.
    if (takeNewNumber(element, text, pasted)) return event.preventDefault()
    const currentValue = masked.formattedValue.value
    commit(handlePhonePaste({ event, currentValue, maskOptions: maskOptions.value }))
  }

  function onKeydown(event: KeyboardEvent) {
    // Begun text is not in the value that the mask edits by key, so the browser edits it and the
    // result arrives through onInput.
    if (!begunText.value) commitKeydown(event)
  }

  function onBlur() {
    begunText.value = ''
    core.onBlur()
  }

  // Puts the trunk code back before rereading: "7700900123" entered as "07700900123" under "44"
  // regains its zero under "39". Passing false keeps a change of country from reporting the field
  // as filled.
  watch(
    () => [props.prefix, maskOptions.value?.pattern],
    () => isEmpty.value || takeNumber(trunkCode + inputValue.value, false),
  )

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
