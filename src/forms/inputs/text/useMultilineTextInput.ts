/*
 * Runs a textarea that grows with its content and can count its characters. Input and change
 * events both pass through takeText, which ignores unchanged text, measures the content, stores
 * the text and then reports it. The measured rows are held between rowsMin and rowsMax.
 */
import { computed, ref, watch, type EmitFn } from 'vue'
import type { BaseInputEvents } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps, InputIconProps } from '@/forms/inputs/core/inputProps'
import { useInputCore } from '@/forms/inputs/core/useInputCore'
import type { InputHintProps } from '@/forms/inputs/frame/hintProps'
import { useInputFrame } from '@/forms/inputs/frame/useInputFrame'
import { getStyleNumberValue } from '@/kernel/dom/cssValues'
import { getTargetValue } from '@/kernel/dom/elements'
import { useAutofocus } from '@/kernel/dom/focus'

export interface MultilineTextInputProps
  extends BaseInputProps, InputHintProps, Pick<InputIconProps, 'suffixIconName' | 'clickableIcon'> {
  /** The most characters; also shows a counter. 0 is no limit. */
  maxLength?: number
  /** The height of the empty field, in lines. */
  rowsMin?: number
  /** The height at which the field starts to scroll; 0 is no limit. */
  rowsMax?: number
}

function countContentRows(element: HTMLTextAreaElement): number {
  const style = getComputedStyle(element)
  const lineHeight = getStyleNumberValue(style, 'lineHeight')
  // An empty field is one row, and so is one whose line height gives no usable number to divide
  // by.
  if (!element.value || !lineHeight) return 1
  const padding = getStyleNumberValue(style, 'paddingTop') + getStyleNumberValue(style, 'paddingBottom')
  // scrollHeight includes the padding: 76 pixels less 16 of padding, at 20 a line, make 3 rows.
  return Math.floor((element.scrollHeight - padding) / lineHeight)
}

export function useMultilineTextInput(props: MultilineTextInputProps, emit: EmitFn<BaseInputEvents>) {
  const core = useInputCore(props, emit)
  const { focusable, focus } = useAutofocus<HTMLTextAreaElement>(props)
  const { frameProps: plainFrame, hasError } = useInputFrame(props, core)

  const frameProps = computed(() =>
    props.maxLength
      ? { ...plainFrame.value, hintRight: `${core.inputValue.value.length}/${props.maxLength}` }
      : plainFrame.value,
  )

  const contentRows = ref(1)
  // The upper limit is applied last, so with rowsMin 5 and rowsMax 3 the field has 3 rows.
  const rows = computed(() => Math.min(Math.max(contentRows.value, props.rowsMin || 1), props.rowsMax || Infinity))

  function measure() {
    if (focusable.value) contentRows.value = countContentRows(focusable.value)
  }

  // Waits until the element is rendered, as its height cannot be measured earlier.
  watch(focusable, measure, { flush: 'post' })

  function takeText(event: Event, report: () => void) {
    const text = getTargetValue(event)
    // A change event that repeats the text of the last input event ends here, without a second
    // report.
    if (text === core.inputValue.value) return
    measure()
    core.setInputValue(text)
    report()
  }

  return {
    ...core,
    focusable,
    focus,
    frameProps,
    hasError,
    rows,
    onInput: (event: Event) => takeText(event, core.emitInput),
    onChange: (event: Event) => takeText(event, core.emitChange),
  }
}
