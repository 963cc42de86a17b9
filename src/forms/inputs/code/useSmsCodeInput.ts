import { computed, onBeforeUnmount, ref, shallowRef, watch, type EmitFn } from 'vue'
import type { BaseInputEvents, InputFilledEvents, InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'
import { getClipboardText, getDigits, getInputElement } from '@/forms/inputs/core/textEditing'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import { moveCaretToEnd } from '@/kernel/dom/elements'
import { focusInputAtEnd } from '@/kernel/dom/focus'
import { Timer } from '@/kernel/time/Timer'
import { createUniqueId } from '@/kernel/values/identifiers'

const DEFAULT_SIZE = 6
const NO_CELL = -1

export interface SmsCodeInputProps
  extends Pick<BaseInputProps, 'name' | 'value' | 'autofocus' | 'disabled'>, InputHintProps {
  /** The number of digits. */
  size?: number
}

export function getSmsCodeCells(value: string, size = DEFAULT_SIZE): string[] {
  return Array.from({ length: size }, (_, index) => value.charAt(index).trim())
}

export function useSmsCodeInput(props: SmsCodeInputProps, emit: EmitFn<BaseInputEvents & InputFilledEvents>) {
  const uniqueId = computed(() => createUniqueId(props.name ?? ''))
  const group = shallowRef<HTMLElement | null>()
  const cells = shallowRef<string[]>([])
  const focusIndex = ref(NO_CELL)
  let isInside = false
  let blurTimer: number | undefined

  /** An empty cell is a space, so that every digit keeps its place. */
  const code = computed(() => cells.value.map((cell) => cell || ' ').join(''))
  const getRecord = (): InputValueEvent => ({ target: { name: props.name ?? '', value: code.value } })

  watch(
    () => [props.value, props.size],
    () => (cells.value = getSmsCodeCells(String(props.value ?? ''), props.size)),
    { immediate: true },
  )
  onBeforeUnmount(() => Timer.clearTimeout(blurTimer))

  function focusCell(index: number) {
    const field = group.value?.querySelectorAll('input')[index]
    if (!field) return
    field.focus()
    moveCaretToEnd(field)
  }

  function onFocus(index: number) {
    const isEntering = !isInside
    isInside = true
    Timer.clearTimeout(blurTimer)
    focusIndex.value = index
    if (!isEntering) return
    emit('focus', getRecord())
    if (!code.value.trim()) focusCell(0)
  }

  function onBlur() {
    focusIndex.value = NO_CELL
    // The focus of the next cell arrives first and cancels this.
    blurTimer = Timer.setTimeout(() => {
      isInside = false
      emit('blur', getRecord())
    }, 0)
  }

  /** Several digits spread over the following cells. */
  function setCell(index: number, digits: string) {
    const text = digits || ' '
    cells.value = getSmsCodeCells(code.value.slice(0, index) + text + code.value.slice(index + text.length), props.size)
  }

  function enter(index: number, text: string, codeBefore = code.value) {
    const digits = getDigits(text) || (cells.value[index] ?? '')
    setCell(index, digits)

    if (index === cells.value.length - 1 && cells.value.every(Boolean) && code.value !== codeBefore) {
      // A form may submit on "filled", so it must hold the last digit by then.
      emit('change', getRecord())
      emit('filled')
      focusIndex.value = NO_CELL
    }
    emit('input', getRecord())
    if (digits) focusCell(index + 1)
  }

  function erase(index: number) {
    const erasedIndex = cells.value[index] ? index : index - 1
    if (erasedIndex < 0) return
    setCell(erasedIndex, '')
    emit('input', getRecord())
    focusCell(erasedIndex)
    focusIndex.value = erasedIndex
  }

  function onInput(index: number, event: Event) {
    const field = getInputElement(event)
    if (!field) return
    const cell = cells.value[index] ?? ''
    if (event instanceof InputEvent && event.inputType === 'deleteContentBackward') erase(index)
    // What is typed stands beside the cell's old digit, but autofill, whose event names no text, replaces it.
    else
      enter(index, event instanceof InputEvent && field.value.length > 1 ? field.value.replace(cell, '') : field.value)
    // A refused character changes no cell, so no render would remove it.
    field.value = cells.value[index] ?? ''
  }

  function onKeydown(index: number, event: KeyboardEvent) {
    if (event.key === 'Backspace') erase(index)
    else if (event.key === 'ArrowLeft') focusCell(index - 1)
    else if (event.key === 'ArrowRight') focusCell(index + 1)
    else return
    event.preventDefault()
  }

  function onPaste(index: number, event: ClipboardEvent) {
    event.preventDefault()
    // A new code counts as filled also when it ends in the same digit as the one it replaces.
    const codeBefore = code.value
    const text = getClipboardText(event)
    const digits = getDigits(text)
    const room = cells.value.length - index
    // "123 456" and "Code: 123456" hold a whole code.
    const characters = (digits.length === room ? digits : text).split('', room)
    characters.forEach((character, offset) => enter(index + offset, character, codeBefore))
  }

  function getCellListeners(index: number) {
    return {
      focus: () => onFocus(index),
      blur: onBlur,
      input: (event: Event) => onInput(index, event),
      keydown: (event: KeyboardEvent) => onKeydown(index, event),
      paste: (event: ClipboardEvent) => onPaste(index, event),
      mousedown: (event: MouseEvent) => focusInputAtEnd(event, index === focusIndex.value),
    }
  }

  return { uniqueId, group, cells, focusIndex, getCellListeners, focus: () => focusCell(0) }
}
