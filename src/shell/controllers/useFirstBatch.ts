import { effectScope, nextTick, onMounted } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'

export interface AppControllerProps {
  /** The controller is the one mounted at start, not one that follows a login or logout. */
  isAppInit: boolean
}

export interface AppControllerEmits {
  /** The first batch has failed; "loaded" follows all the same. */
  (event: 'load-error', error: unknown): void
  (event: 'loaded'): void
}

interface FirstBatch extends AppControllerProps {
  /** Starts the requests. */
  load?(): Promise<unknown>
  /** Follows "loaded", also after a failure. The watchers that it starts end with the controller. */
  afterLoad(hasFailed: boolean): void
}

/** Sends a controller's first requests once the page has been painted, and reports how they ended. */
export function useFirstBatch({ isAppInit, load, afterLoad }: FirstBatch, emit: AppControllerEmits): void {
  const scope = effectScope()

  onMounted(async () => {
    await nextTick()
    await nextAnimationFrame()
    // A login or logout may have brought the other controller meanwhile.
    if (!scope.active) return
    let hasFailed = false
    try {
      await Promise.all([load?.(), isAppInit && useGraphqlClient()?.flush({ inParallel: true })])
    } catch (error) {
      hasFailed = true
      emit('load-error', error)
    }
    emit('loaded')
    if (scope.active) scope.run(() => afterLoad(hasFailed))
  })
}
