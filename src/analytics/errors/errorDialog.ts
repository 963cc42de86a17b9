/*
 * Shows an error as a dialog and settles what follows when it is closed. showErrorDialog derives
 * the text and an id from the error, opens the dialog, and subscribes to its closing only if that
 * has to lead somewhere: to the login after an expired session, or to the transaction list from
 * the details page. An expired session gets its own wording and a fixed id.
 */
import { watch } from 'vue'
import { pushDL } from '@/analytics/service/dataLayer'
import { clickMap } from '@/analytics/service/goals'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { hashString } from '@/kernel/values/hashString'
import type { AppRouter } from '@/routing/AppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import type { TranslationFunction } from '@/stores/i18n/translator'
import { useI18n } from '@/stores/i18n/useI18n'
import { TargetParamEnter } from '@/vocabulary/analytics/clickMapTargets'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getErrorCode } from './errorFacts'

export const AccessDeniedModalId = 'access-denied-modal'

/**
 * Just the two router methods used here, so a caller can pass in a small object of its own.
 */
export type ErrorRouter = Pick<AppRouter, 'push' | 'getName'>

export function generateDialogOptions(error: Error, $t: TranslationFunction): DialogOptions {
  // Other errors show their own message, and the rest is left to the dialog preset.
  if (!(error instanceof GqlApiSessionExpiredError)) return { confirmMessage: error.message }
  return {
    iconName: CommonIconName.CLOCK,
    title: $t('TOVU_ACCESS_DENIED_ERROR_TITLE'),
    confirmMessage: $t('TOVU_ACCESS_DENIED_ERROR_DESCRIPTION'),
    buttons: [{ label: $t('TOVU_ACCESS_DENIED_ERROR_BUTTON') }],
    width: ModalWidth.MEDIUM,
    isTopBarHidden: false,
  }
}

/** Equal errors share an id, so that one tap dismisses them all. */
export function getModalId(error: Error, { confirmMessage }: DialogOptions): string {
  // The id ignores the message, which lets showErrorDialog recognise this dialog by its id alone.
  if (error instanceof GqlApiSessionExpiredError) return AccessDeniedModalId
  // Code and text both count: code LIMIT with the text "No" hashes "GlobalErrorLIMIT-No", so the
  // same code with another text gets a dialog of its own.
  return hashString(`GlobalError${getErrorCode(error)}-${confirmMessage}`)
}

/**
 * Both analytics records are made before the navigation starts, while the route is still the one
 * on which the dialog was closed.
 */
function offerLogin(router: ErrorRouter): void {
  clickMap({ enter: TargetParamEnter.SESSION_EXPIRED })
  pushDL(CommonEvent.CTA_BUTTON, {
    click_text: 'LOGIN',
    event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
    event_label: 'Session expired',
  })
  void router.push({ name: RouteName.LOGIN })
}

export function showErrorDialog(error: Error, router: ErrorRouter): void {
  const options = generateDialogOptions(error, useI18n().$t)
  const id = getModalId(error, options)
  const { showDialog, closeDialog } = useDialogs()

  // The customer can come back in without this dialog, as soon as another origin has their session.
  if (id === AccessDeniedModalId) watch(useIsLoggedIn().isLoggedIn, () => closeDialog(id), { once: true })

  const dialog = showDialog({ id, presetName: PresetName.ALERT_ERROR, options: { ...options, dataTestId: id } })
  const isSessionOver = ApiErrorCode.API_SESSION_EXPIRED.equals(getErrorCode(error))
  // The details page has nothing to show after a failure.
  const isPageEmpty = router.getName() === RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS
  // Both facts are taken when the dialog opens, so a change of route while it is open does not
  // alter what closing it does. With neither true, closing leaves the customer where they are.
  if (!isSessionOver && !isPageEmpty) return
  dialog.subscribe({
    [DialogAction.MODAL_CLOSE]() {
      if (isSessionOver) offerLogin(router)
      if (isPageEmpty) void router.push({ name: RouteName.CUSTOMER_TRANSACTIONS_HISTORY })
    },
  })
}
