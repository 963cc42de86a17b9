import { nextTick, type EmitFn } from 'vue'
import type { VCoreSwitchEvents, VCoreSwitchProps } from './switchProps'

export function useVCoreSwitch(props: VCoreSwitchProps, emit: EmitFn<VCoreSwitchEvents>) {
  function onClick(event: MouseEvent) {
    // A checkbox ignores its "readonly" attribute.
    if (props.readonly) event.preventDefault()
  }

  function onInput({ target }: Event) {
    if (target instanceof HTMLInputElement) emit('input', target.checked)
  }

  async function onChange({ target }: Event) {
    if (!(target instanceof HTMLInputElement)) return
    emit('change', target.checked)

    // When the owner refuses the change nothing renders, and the input would keep the refused state.
    await nextTick()
    target.checked = !!props.checked
  }

  return { onClick, onInput, onChange }
}
