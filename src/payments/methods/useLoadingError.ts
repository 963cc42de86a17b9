import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import type { AppRouter } from '@/routing/AppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { RouteName } from '@/vocabulary/routes/routeNames'

export const LOADING_ERROR_ID = 'payments-loading-error'

/** Call it before the load: a visitor who has gone elsewhere by the time that fails is not told, nor led home. */
export function useLoadingError(router: AppRouter) {
  const routerStore = useRouterStore()
  const getDestination = () => routerStore.nextRouteName ?? routerStore.currentRouteName
  const destination = getDestination()

  /** Closing the dialog leads home, unless `onClose` is given. */
  function showLoadingError(failure: unknown, onClose = (): unknown => router.push({ name: RouteName.HOME })): void {
    const error = toAbstractError(failure)
    reportQuietly(error)
    if (error instanceof GqlApiSessionExpiredError || getDestination() !== destination) return
    useDialogs()
      // A prefetcher and its page may both fail: under one id, one tap closes both.
      .showDialog({
        id: LOADING_ERROR_ID,
        presetName: PresetName.ALERT_ERROR,
        options: { confirmMessage: error.message, dataTestId: 'loading-error' },
      })
      .subscribe({ [DialogAction.MODAL_CLOSE]: () => void onClose() })
  }

  return { showLoadingError }
}
