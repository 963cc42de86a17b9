/*
 * Shows the reminder for one route and turns its first button into a cancellation of all requested
 * withdrawals. A run of show raises isVisible, pauses, asks, and on a yes waits for the
 * cancellation to end. Each run holds a guard that hide or a newer run revokes, so an outdated run
 * neither opens the dialog after its pause nor lowers a flag that now belongs to another.
 */
import { ref } from 'vue'
import { WithdrawalCancelSource } from '@/api/enums/payments'
import { sleep } from '@/kernel/async/sleep'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useRouterStore } from '@/routing/useRouterStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { JumbotronIconKind, ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import type { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useWithdrawalCancellation } from './useWithdrawalCancellation'

export const MODAL_SHOW_DELAY_MS = 500
/**
 * A fixed id, so that hide can close the dialog that show opened.
 */
const POPUP_ID = 'withdrawal-cancellation-popup'

export type PopupRoute = ReturnType<typeof usePaymentsConfig>['paymentsWithdrawalCancelPopupRoutes']['value'][number]

/** The reminder's dialog. `onCancelled` runs when the customer has taken the money back through it. */
export function useCancellationPopup(onCancelled: () => void) {
  const { $t } = useI18n()
  const { closeDialog } = useDialogs()
  const routerStore = useRouterStore()
  const fullscreen = useAppFullscreenStore()
  const cancellation = useWithdrawalCancellation()
  const showing = createLatestGuard()
  /** Also while it is about to be shown, and while its cancellation runs. */
  const isVisible = ref(false)

  function getOptions({ vizSubject, vizMessage, vizButton }: PopupRoute) {
    const translate = (key?: string | null) => (key ? $t(key) : '')
    return {
      title: translate(vizSubject),
      confirmMessage: translate(vizMessage),
      width: ModalWidth.SMALL,
      iconName: CommonIconName.CLOCK,
      iconKind: JumbotronIconKind.ALERT,
      isCentered: false,
      buttons: [{ label: translate(vizButton) }, { label: $t('TOVU_BACK_LABEL') }],
    }
  }

  function confirm({ routeName, showAreYouSureModal }: PopupRoute) {
    const { showWithdrawalCancellationConfirmModal: ask, handleCancelWithdrawal } = cancellation
    // With showAreYouSureModal a second question, which names the amount, comes before the
    // cancellation; without it the request goes out at once. Both functions take the same data.
    return (showAreYouSureModal ? ask : handleCancelWithdrawal)({
      isFullWithdrawal: true,
      resetCallback: onCancelled,
      cancelSource: WithdrawalCancelSource.WITHDRAWAL_CANCELLATION_MODAL,
      routeName: routeName ?? undefined,
      isRedirectToProfileNeeded: routerStore.currentRouteName === RouteName.WITHDRAWALS_DETAILS,
    })
  }

  async function show(route: PopupRoute): Promise<void> {
    const isWanted = showing.start()
    isVisible.value = true
    if (fullscreen.isAppInFullscreenMode) void fullscreen.exitFromFullscreen()
    cancellation.sendAnalyticsWhenPopupSetVisible({})
    // The server names these texts, so they are asked for on first use, and arrive during the pause.
    getOptions(route)
    await sleep(MODAL_SHOW_DELAY_MS)
    // A hide during the 500 ms pause ends the run here, and has already lowered isVisible itself.
    if (!isWanted()) return

    if (await askToConfirm(getOptions(route), POPUP_ID)) await confirm(route)
    // After a refusal or a failed cancellation the run is still wanted and lowers the flag here.
    // After a success, onCancelled may have hidden the popup already.
    if (isWanted()) isVisible.value = false
  }

  function hide() {
    // During the pause there is no dialog to close yet, so only revoking the guard keeps it from
    // opening.
    showing.cancel()
    isVisible.value = false
    closeDialog(POPUP_ID)
  }

  return { isVisible, show, hide }
}
