import type { Ref } from 'vue'
import type { useInputCore } from '@/forms/inputs/core/useInputCore'
import type { MaskedEditResult } from './maskedEditing'
import type { MaskOptions } from './maskPattern'
import { useMaskedValue } from './useMaskedValue'

/** Stores and reports the edits of a field that may have a mask. */
export function useMaskedField(
  { inputValue, isFocus, setInputValue, emitInput }: ReturnType<typeof useInputCore>,
  maskOptions: Readonly<Ref<MaskOptions | undefined>>,
  emitFilled: () => void,
) {
  const masked = useMaskedValue({ inputValue, isFocus, maskOptions })

  function commit(edit: MaskedEditResult | undefined) {
    if (!edit) return
    setInputValue(edit.nextValue)
    emitInput()
    if (edit.isFilled) emitFilled()
  }

  /** A key that the mask takes over never reports the field as filled. */
  function commitKeydown(event: KeyboardEvent) {
    const edit = masked.getMaskedKeydownResult(event)
    commit(edit && { ...edit, isFilled: false })
  }

  return { ...masked, commit, commitKeydown }
}
