/*
 * Gathers what a text field needs: its stored value, its element attributes and its event
 * handlers. Typed or pasted text goes through the mask, through a digits or regexp helper, or
 * stays as it is, and the result reaches `commit` as a next value with a mark that tells whether
 * the field is filled. In the other direction, watchers bring a changed `value` prop or mask
 * pattern into the same stored value.
 */
import { computed, watch, type EmitFn } from 'vue'
import { useInputFilledEmit } from '@/forms/inputs/core/inputEmitters'
import { handleDigitsInput, handleDigitsPaste } from '@/forms/inputs/core/digitsEditing'
import { InputMode, TextInputTypes } from '@/forms/inputs/core/inputTypes'
import { getDigits } from '@/forms/inputs/core/textEditing'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import { handleMaskedPaste } from '@/forms/inputs/mask/maskedEditing'
import { DEFAULT_MASK_PLACEHOLDER, getMaskCapacity, type MaskOptions } from '@/forms/inputs/mask/maskPattern'
import { useMaskedField } from '@/forms/inputs/mask/useMaskedField'
import { getTargetValue } from '@/kernel/dom/elements'
import { createTextFilter, handleRegexpInput, handleRegexpPaste } from './textFilter'
import type { TextInputEvents, TextInputProps } from './textInputProps'

/**
 * A type without an entry, like an absent type, ends up with the TEXT mode in `inputMode`.
 */
const KEYBOARDS: Partial<Record<TextInputTypes, InputMode>> = {
  [TextInputTypes.TEL]: InputMode.TEL,
  [TextInputTypes.NUMBER]: InputMode.NUMERIC,
  [TextInputTypes.EMAIL]: InputMode.EMAIL,
}

export function useTextInput(props: TextInputProps, emit: EmitFn<TextInputEvents>) {
  const core = useInputCore(props, emit, false)
  const { inputValue, setInputValue } = core
  const { emitFilled } = useInputFilledEmit(emit)

  // Brings both forms of the prop to one shape, so that the code below can read `pattern` and
  // `placeholder` directly. An empty placeholder gets the default too.
  const maskOptions = computed<MaskOptions | undefined>(() => {
    if (!props.mask) return undefined
    const mask: MaskOptions = typeof props.mask === 'string' ? { pattern: props.mask } : props.mask
    return { ...mask, placeholder: mask.placeholder || DEFAULT_MASK_PLACEHOLDER }
  })
  const { commit, commitKeydown, ...masked } = useMaskedField(core, maskOptions, emitFilled)
  const filter = computed(() => createTextFilter(props.regexp))

  // A number element has no caret to place, and drops leading zeros.
  const elementType = computed(() => (props.type === TextInputTypes.NUMBER ? TextInputTypes.TEL : props.type))
  const inputMode = computed(() => (props.type && KEYBOARDS[props.type]) || InputMode.TEXT)
  // The larger limit wins, so that a pattern longer than `maxSymbols` still fits with its
  // separators: 4 symbols and a pattern of 10 characters give 10. With neither, the 0 becomes
  // undefined, since a `maxlength` of 0 would block typing.
  const maxLength = computed(() => Math.max(props.maxSymbols ?? 0, maskOptions.value?.pattern.length ?? 0) || undefined)

  watch(
    () => props.value,
    (value) => {
      // What is typed stands until the field is left: to rewrite it disturbs the keyboards that compose words.
      if (props.rewrite && value === core.getValue()) return
      setInputValue(maskOptions.value ? getDigits(String(value ?? '')) : value)
    },
    { immediate: true },
  )

  // A shorter mask cuts the value.
  watch(
    () => maskOptions.value?.pattern,
    (pattern) => {
      // Without a pattern `slice` gets undefined and keeps the whole value, so removing the mask
      // cuts nothing. With a capacity of 4, "123456" becomes "1234", and the cut is not reported
      // as a filling.
      const nextValue = inputValue.value.slice(0, pattern ? getMaskCapacity(pattern) : undefined)
      if (nextValue !== inputValue.value) commit({ nextValue, isFilled: false })
    },
  )

  // A limit that is absent or 0 is never reached. With 6, "12345" is still short and "123456"
  // reaches it.
  const reachesLimit = (text: string) => !!props.maxSymbols && text.length >= props.maxSymbols

  function onKeydown(event: KeyboardEvent) {
    emit('keydown', event)
    commitKeydown(event)
  }

  function getInputText(event: Event): string {
    if (props.isCode) return handleDigitsInput(event, inputValue.value)
    return filter.value ? handleRegexpInput(event, inputValue.value, filter.value) : getTargetValue(event)
  }

  function onInput(event: Event) {
    // The masked result already carries its own `isFilled`, so `maxSymbols` plays no part here.
    if (maskOptions.value) return commit(masked.getMaskedInputResult(event))
    const nextValue = getInputText(event)
    commit({ nextValue, isFilled: reachesLimit(nextValue) })
  }

  // With no mask, code or filter nothing is done: the browser inserts the text itself, and the
  // input event that follows brings it to `onInput`.
  function onPaste(event: ClipboardEvent) {
    const currentValue = inputValue.value
    if (maskOptions.value) {
      commit(handleMaskedPaste({ event, currentValue, maskOptions: maskOptions.value }))
    } else if (props.isCode || filter.value) {
      const nextValue = filter.value
        ? handleRegexpPaste(event, currentValue, filter.value)
        : handleDigitsPaste(event, currentValue)
      // Pasting the same full text again changes nothing, and so does not count as filling the
      // field a second time.
      commit({ nextValue, isFilled: nextValue !== currentValue && reachesLimit(nextValue) })
    }
  }

  function onChange() {
    // With `rewrite` the watcher above may have skipped the stored value, so it is settled here,
    // before the change is emitted.
    setInputValue(core.getValue())
    core.emitChange()
  }

  function onClear() {
    core.clearValue()
    emit('clear')
  }

  // Later entries win over earlier ones of the same name, so the handlers of this function must
  // stay below both spreads.
  return {
    ...core,
    ...masked,
    maskOptions,
    elementType,
    inputMode,
    maxLength,
    onKeydown,
    onInput,
    onPaste,
    onChange,
    onClear,
  }
}
