import { ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAfterLoginUrl } from '@/routing/pendingAddresses'
import { useAppRouter } from '@/routing/useAppRouter'
import { registerAuthHooks } from '@/stores/auth/authHooks'
import { onLogin } from '@/stores/auth/logoutHooks'
import { DialogAction, JumbotronIconKind, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface PromotionError {
  title: string
  confirmMessage: string
  /** The address of a picture. */
  image?: string
}

/** The dialog for a promotion that cannot be shown. The login page and the details page may both ask; one opens. */
export function usePromotionDetailsNotFound() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()

  /** False from when a guest is sent to log in for an unknown promotion, until the login or the dialog's answer. */
  const isPromotionAvailable = ref(true)
  let isShown = false

  const setPromotionAvailability = (value: boolean) => void (isPromotionAvailable.value = value)

  /** The dialogs behind this one stay: they may tell of a prize, or of a bet whose answer was lost. */
  function leave(event: CommonEvent, label: string) {
    setPromotionAvailability(true)
    useAnalyticsService().pushDL(event, { event_action: 'Promo error popup click', click_text: label })
    return useAppRouter().replace({ name: RouteName.PROMOTIONS })
  }

  function showDialogWithError({ title, confirmMessage, image }: PromotionError): void {
    if (isShown) return
    isShown = true
    // A later login must not lead back to the dead address.
    useAfterLoginUrl().pop()
    const [otherPromotions, close] = [$t('TOVU_OTHER_PROMOS_BUTTON'), $t('TOVU_CLOSE')]
    const dialog = showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        title,
        confirmMessage,
        image: image ? { src: image } : undefined,
        iconKind: JumbotronIconKind.ALERT,
        isTopBarHidden: false,
        width: ModalWidth.DEFAULT,
        dataTestId: 'promo-error',
        buttons: [{ label: otherPromotions }, { label: close }],
      },
    })
    dialog.subscribe({
      [DialogAction.CONFIRM]: () => leave(CommonEvent.CTA_BUTTON, otherPromotions),
      [DialogAction.MODAL_CLOSE]: () => leave(CommonEvent.ACTION_BUTTON, close),
    })
    void dialog.promise.then(() => {
      isShown = false
      setPromotionAvailability(true)
    })
  }

  function showErrorNotFound(): void {
    showDialogWithError({
      title: $t('TOVU_PROMO_NOT_FOUND_TITLE'),
      confirmMessage: $t('TOVU_PROMO_NOT_FOUND_WRONG_URL_MESSAGE'),
    })
  }

  onLogin(() => setPromotionAvailability(true))
  registerAuthHooks({ showUnavailablePromotion: () => void (isPromotionAvailable.value || showErrorNotFound()) })

  return { isPromotionAvailable, setPromotionAvailability, showDialogWithError, showErrorNotFound }
}
