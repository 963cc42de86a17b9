/*
 * Reports changes of a runner's selection as events. The watcher is not immediate, so the starting
 * state emits nothing.
 */
import { type EmitFn, type Ref, watch } from 'vue'
import type { RunnerEvents } from './runnerProps'

export function useRunnerEmitSelected(
  { isSelected }: { isSelected: Readonly<Ref<boolean>> },
  emit: EmitFn<RunnerEvents>,
) {
  watch(isSelected, (selected) => (selected ? emit('runner-select') : emit('runner-deselect')))
}
