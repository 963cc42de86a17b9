import { nextTick, onBeforeMount, ref, watch } from 'vue'
import { useSlidingSelection } from '@/kernel/observers/useSlidingSelection'
import type { VSwitcherProps } from './switcherProps'

export function useVSwitcher(props: VSwitcherProps) {
  const findActiveIndex = () => Math.max(props.options?.findIndex(({ id }) => id === props.activeId) ?? 0, 0)
  // The marker moves on the tap, without waiting for the owner to pass the choice back.
  const innerActiveIndex = ref(findActiveIndex())
  const { container, positionCalculated, selectionStyle, recalculate, beforeMount } =
    useSlidingSelection(innerActiveIndex)

  function select(index: number) {
    innerActiveIndex.value = index
    recalculate()
  }

  function hasDivider(index: number): boolean {
    return !!props.showDivider && index > 0 && index !== innerActiveIndex.value && index - 1 !== innerActiveIndex.value
  }

  onBeforeMount(beforeMount)
  // The chosen option also moves when another comes or goes before it, as a stream does when it starts.
  watch([() => props.activeId, findActiveIndex], ([, index]) => select(index))
  watch(
    () => props.options,
    () => nextTick(recalculate),
    { deep: true },
  )

  return { container, positionCalculated, selectionStyle, innerActiveIndex, select, hasDivider }
}
