import {
  getClipboardText,
  getDigits,
  getInputElement,
  getTextSelection,
  writeText,
} from '@/forms/inputs/core/textEditing'
import { getMaskCapacity, getSlotCaretPositions, toDigitIndex, toPattern, type MaskOptions } from './maskPattern'

export interface MaskedEditResult {
  /** The digits alone. */
  nextValue: string
  isFilled: boolean
}

interface DigitsEdit {
  oldValue: string
  positionStart: number
  positionEnd: number
  pattern: string
  /** The inserted text; null for a deletion. */
  data: string | null
}

interface MaskedEdit {
  target: HTMLInputElement
  selectionStart: number
  selectionEnd: number
  /** The inserted text; null for a deletion. */
  data: string | null
  /** The text that the field held before the edit. */
  currentValue: string
  maskOptions: MaskOptions
}

interface MaskedEvent<EventType extends Event> {
  event: EventType
  currentValue: string
  maskOptions: MaskOptions
}

/** Gives the digits after an edit, and the caret's position in the formatted text. */
export function editMaskedDigits({ oldValue, positionStart, positionEnd, pattern, data }: DigitsEdit) {
  const digits = getDigits(oldValue)
  const start = toDigitIndex(positionStart, pattern)
  const selectedCount = toDigitIndex(positionEnd, pattern) - start
  // A deletion that covers no digit, as of a literal, takes the next one.
  const removedCount = selectedCount || (data === null ? 1 : 0)
  const before = digits.slice(0, start)
  const after = digits.slice(start + removedCount)

  const inserted = getDigits(data ?? '')
  if (!inserted) return { position: positionStart, value: before + after }

  const slots = getSlotCaretPositions(pattern)
  const head = (before + inserted).slice(0, slots.length)
  return { position: slots[head.length - 1] ?? 0, value: (head + after).slice(0, slots.length) }
}

/** Writes the edited text and its caret into the element. Gives nothing when the edit changed nothing. */
export function applyMaskedEdit(edit: MaskedEdit): MaskedEditResult | undefined {
  const { target, selectionStart, selectionEnd, data, currentValue } = edit
  const { pattern } = edit.maskOptions
  // A read-only field still gets its key and paste events.
  if (target.readOnly) return undefined

  const { position, value } = editMaskedDigits({
    oldValue: currentValue,
    positionStart: selectionStart,
    positionEnd: selectionEnd,
    pattern,
    data,
  })
  const nextValue = value.slice(0, getMaskCapacity(pattern))
  const text = toPattern(nextValue, { pattern })
  writeText(target, text, Math.min(position, text.length))

  if (currentValue && currentValue === text) return undefined
  return { nextValue, isFilled: text.length >= pattern.length }
}

function moveCaretBeforeDigits(target: HTMLInputElement, count: number, pattern: string): void {
  const digitsBefore = getDigits(target.value).length - count
  writeText(target, target.value, getSlotCaretPositions(pattern)[digitsBefore - 1] ?? 0)
}

/** Takes over deletions, and a digit typed over a selection. Plain typing arrives as an input event. */
export function handleMaskedKeydown({ event, ...field }: MaskedEvent<KeyboardEvent>): MaskedEditResult | undefined {
  const target = getInputElement(event)
  if (!target) return undefined
  const { start, end } = getTextSelection(target)
  const isDeletion = event.key === 'Backspace' || event.key === 'Delete'
  const isDigitOverSelection = start !== end && /^\d$/.test(event.key)
  if (!isDeletion && !isDigitOverSelection) return undefined

  event.preventDefault()
  const selectionStart = event.key === 'Backspace' && start === end ? start - 1 : start
  if (selectionStart < 0) return undefined
  return applyMaskedEdit({ ...field, target, selectionStart, selectionEnd: end, data: isDeletion ? null : event.key })
}

/** Runs after the browser has changed the element's text. */
export function handleMaskedInput({ event, ...field }: MaskedEvent<Event>): MaskedEditResult | undefined {
  const target = getInputElement(event)
  if (!target) return undefined
  const data = event instanceof InputEvent ? event.data : null
  const caret = getTextSelection(target).end
  // Autofill and the deletions of a virtual keyboard don't tell what changed, so the field is read anew.
  if (!data) {
    const digitsAfterCaret = getDigits(target.value.slice(caret)).length
    const edit = applyMaskedEdit({
      ...field,
      target,
      selectionStart: 0,
      selectionEnd: 0,
      data: target.value,
      currentValue: '',
    })
    // The next digit belongs where this one was deleted, not at the end.
    if (edit) moveCaretBeforeDigits(target, digitsAfterCaret, field.maskOptions.pattern)
    return edit
  }

  const selectionStart = Math.max(0, caret - data.length)
  // A virtual keyboard types over a selection without naming a key; the text after the caret tells where it ended.
  const replacedEnd = field.currentValue.length - (target.value.length - caret)
  const selectionEnd = getDigits(data) ? Math.max(selectionStart, replacedEnd) : selectionStart
  return applyMaskedEdit({ ...field, target, selectionStart, selectionEnd, data })
}

export function handleMaskedPaste({ event, ...field }: MaskedEvent<ClipboardEvent>): MaskedEditResult | undefined {
  event.preventDefault()
  const target = getInputElement(event)
  if (!target) return undefined
  const { start, end } = getTextSelection(target)
  return applyMaskedEdit({ ...field, target, selectionStart: start, selectionEnd: end, data: getClipboardText(event) })
}
