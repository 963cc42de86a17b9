/*
 * Adds to the shared runner button a click handler that keeps the click from the elements around
 * it. The slip is served first, and click-runner is emitted even when the slip takes nothing.
 */
import type { EmitFn } from 'vue'
import type { RunnerEvents, RunnerProps } from '@/sportline/presentation/runners/runnerProps'
import { useRunnerButton } from '@/sportline/presentation/runners/useRunnerButton'

export function usePrimaryMarketRunner(props: RunnerProps, emit: EmitFn<RunnerEvents>, autoId: string) {
  const button = useRunnerButton(props, { autoId })

  function onClick(event: MouseEvent) {
    // The banner or tile around the runner is itself a link.
    event.stopPropagation()
    event.preventDefault()
    button.addToSlip({ event })
    emit('click-runner', event)
  }

  return { ...button, onClick }
}
