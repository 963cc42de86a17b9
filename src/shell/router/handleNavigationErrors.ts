import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { pushLocationHash, reloadLocation } from '@/kernel/dom/pageNavigation'
import { ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { noop } from '@/kernel/values/functions'
import type { AppRouter } from '@/routing/AppRouter'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'

// The browser remembers a failed import until the page is loaded anew.
function reloadAt(fullPath: string): void {
  pushLocationHash(fullPath)
  reloadLocation()
}

/** Sees to it that no failed navigation goes unnoticed. Its promise, where there is one, rejects as well. */
export function handleNavigationErrors(router: AppRouter): void {
  router.onError((error: unknown, to) => {
    if (error instanceof ModalOpenedRouteError) return

    if (error instanceof ChunkLoadError) {
      useSnackbarsStore()
        .showConnectionError()
        .then(({ mayReload }) => mayReload && reloadAt(to.fullPath), noop)
    } else if (router.isPopStateDetected()) {
      // A back or forward has no caller to hand the error to.
      useEventsBus().emit(BusEvent.HANDLE_ERROR, { error: normalizeError(error) })
    }
  })
}
