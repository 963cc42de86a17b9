/*
 * Shows the closing dialogs of the rating flow: one for a good rating, one for a poor rating and
 * one for a failed sending. Both thank-you dialogs report the closing click and then go to the
 * home page; the good one also offers sharing through the callback it is given. The failure dialog
 * has no handlers, so closing it does not navigate.
 */
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePageDialog } from '@/stores/dialogs/usePageDialog'
import { useSupportAnalytics } from '@/support/hub/useSupportAnalytics'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import confetti from '@/assets/pictures/confetti.svg'

/**
 * Shared look of both thank-you dialogs. It is spread first, so a dialog can override any part of
 * it.
 */
const CELEBRATION: DialogOptions = { image: { src: confetti, alt: '' }, width: ModalWidth.MEDIUM, fullHeight: true }

/** The dialogs in which the rating ends. */
export function useFeedbackDialogs(share: () => void) {
  const router = useAppRouter()
  const { $t } = useI18n()
  const { showPageDialog } = usePageDialog()
  const { pushSupportAnalyticsCtaButton, pushSupportAnalyticsActionButton } = useSupportAnalytics()

  // A function and not a constant, so the label is translated anew at each use.
  const getCloseLabel = () => $t('TOVU_FEEDBACK_MODAL_CLOSE_BUTTON')
  // Takes the visible label, so analytics reports the text the customer clicked in the current
  // language.
  const clickOn = (label: string) => ({
    click_text: label,
    event_action: EventActionGoogleAnalytics.SUPPORT_FEEDBACK_SUCCESS_CLICK,
  })

  // Common end of both thank-you dialogs. The click is reported before the navigation starts, and
  // the navigation is not awaited.
  function closeFeedbackFinalView() {
    pushSupportAnalyticsActionButton(clickOn(getCloseLabel()))
    void router.push({ name: RouteName.HOME })
  }

  // Confirming reports the click and calls share without navigating from here; only closing goes
  // home directly. The share label is kept in a constant so that the button and the report carry
  // the same text.
  function showPositiveDialog() {
    const shareLabel = $t('TOVU_FEEDBACK_POSITIVE_MODAL_SHARE_BUTTON')
    showPageDialog(PresetName.CONFIRM, {
      ...CELEBRATION,
      title: $t('TOVU_FEEDBACK_POSITIVE_MODAL_TITLE'),
      confirmMessage: $t('TOVU_FEEDBACK_POSITIVE_MODAL_MESSAGE'),
      buttons: [{ label: shareLabel, iconName: CommonIconName.SHARE }, { label: getCloseLabel() }],
    }).subscribe({
      [DialogAction.CONFIRM]() {
        pushSupportAnalyticsCtaButton(clickOn(shareLabel))
        share()
      },
      [DialogAction.MODAL_CLOSE]: closeFeedbackFinalView,
    })
  }

  // Offers no sharing, so closing is the only action handled.
  function showNegativeDialog() {
    showPageDialog(PresetName.ALERT_SUCCESS, {
      ...CELEBRATION,
      title: $t('TOVU_FEEDBACK_NEGATIVE_MODAL_TITLE'),
      confirmMessage: $t('TOVU_FEEDBACK_NEGATIVE_MODAL_MESSAGE'),
      buttons: [{ label: getCloseLabel(), kind: ButtonKind.BASE }],
    }).subscribe({ [DialogAction.MODAL_CLOSE]: closeFeedbackFinalView })
  }

  // Leaves the route alone, so the customer stays on the last step and can send again.
  function showFailureDialog() {
    showPageDialog(PresetName.ALERT_ERROR, {
      title: $t('TOVU_FEEDBACK_ERROR_MODAL_TITLE'),
      confirmMessage: $t('TOVU_FEEDBACK_ERROR_MODAL_MESSAGE'),
      width: ModalWidth.MEDIUM,
      buttons: [{ label: getCloseLabel() }],
    })
  }

  return { showPositiveDialog, showNegativeDialog, showFailureDialog }
}
