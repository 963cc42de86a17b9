import { ref, type EmitFn } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import type { VSwitchEvents, VSwitchProps } from './switchProps'

export function useVSwitch(props: VSwitchProps, emit: EmitFn<VSwitchEvents>) {
  const isHover = ref(false)
  // The page repeats a click on a label as a click on its input, within the same task.
  let isRepeatExpected = false

  function onClick(event: MouseEvent) {
    const isOnInput = event.target instanceof HTMLInputElement
    if (isOnInput && isRepeatExpected) {
      isRepeatExpected = false
      event.stopPropagation()
      return
    }

    if (props.readonly || props.disabled) {
      event.preventDefault()
    } else if (!isOnInput) {
      isRepeatExpected = true
      Timer.setTimeout(() => (isRepeatExpected = false), 0)
    }
    emit('click', event)
  }

  return { isHover, onClick }
}
