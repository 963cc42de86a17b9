import { onBeforeUnmount, type Ref } from 'vue'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { type ActiveButton, ButtonActionType } from '@/bonuses/my-bonuses/cards/cardRecords'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { type RefusalTexts, useRefusalQuestion } from '@/bonuses/my-bonuses/useRefusalQuestion'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { useFomoBonusNotification } from '@/notifications/front/useFomoBonusNotification'
import { useFrontNotificationsStore } from '@/notifications/front/useFrontNotificationsStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { reportDecline, reportRefusalClick, reportRefusalView, reportRejection } from './bonusPageAnalytics'

const QUESTION_ID = 'bonus-refuse'

/** Asks the server what a refusal would cost, asks the customer, and then refuses. */
export function useBonusRefusal(activeButton: Ref<ActiveButton | undefined>) {
  const { $t } = useI18n()
  const store = useProfileBonusesStore()
  const { showDialog, closeDialog } = useDialogs()
  const { agreeToRefusal } = useRefusalQuestion()
  const { checkAndHideNotification } = useFomoBonusNotification()
  let isShown = true

  const refuse = ({ bonusId, campaignType }: CustomerBonus, preview: boolean) =>
    store.refuseBonus({ bonusId, campaignType, preview })
  const readListQuietly = () => store.fetchBonuses(store.bonusCampaignType).catch(reportQuietly)
  const tell = (presetName: PresetName, options: DialogOptions) => showDialog({ presetName, options }).promise

  function showFailure(failure: unknown, bonus: CustomerBonus) {
    const error = toAbstractError(failure)
    reportDecline(bonus, error)
    const title = $t('TOVU_BONUSES_REFUSE_FAILED_TITLE')
    return tell(PresetName.ALERT_WARNING, { title, confirmMessage: error.message, dataTestId: 'bonus-refuse-failed' })
  }

  const { press: refuseForGood } = usePress((bonus: CustomerBonus) => refuse(bonus, false), {
    async onDone(_, bonus) {
      await readListQuietly()
      // The server may list it for a while yet.
      store.removeBonusFromStore(bonus)
      void useFrontNotificationsStore().getUnreadNotifications()
      reportRejection(bonus)
      reportDecline(bonus)
      const closed = tell(PresetName.ALERT_SUCCESS, {
        title: $t('TOVU_BONUSES_REFUSE_SUCCESS_TITLE'),
        confirmMessage: $t('TOVU_BONUSES_REFUSE_SUCCESS_DESCRIPTION'),
        dataTestId: 'bonus-refuse-success',
      })
      await Promise.all([closed, checkAndHideNotification(bonus.bonusId)])
    },
    onRefused: showFailure,
    onUnknown(error, bonus) {
      reportDecline(bonus, toAbstractError(error))
      showOutcomeUnknown()
      return readListQuietly()
    },
  })

  function ask(bonus: CustomerBonus, texts: RefusalTexts): Promise<boolean> {
    reportRefusalView(bonus, texts.confirmMessage)
    const buttons = [{ label: $t('TOVU_BONUSES_REFUSE_BUTTON'), kind: ButtonKind.RED }]
    return askToConfirm({ ...texts, buttons, dataTestId: 'bonus-refuse' }, QUESTION_ID)
  }

  async function showRefuseConfirmModal(bonus: CustomerBonus) {
    if (activeButton.value) return
    activeButton.value = { id: bonus.bonusId, type: ButtonActionType.REFUSE }
    store.switchOnboardingTopBarIcon(false)

    const isAgreed = await agreeToRefusal({
      preview: () => refuse(bonus, true),
      isStillHere: () => isShown,
      ask: (texts) => ask(bonus, texts),
      onFailure: (error) => showFailure(error, bonus),
    })
    if (isAgreed) {
      reportRefusalClick(CommonEvent.CTA_BUTTON, bonus, $t('TOVU_MODAL_CONFIRM'))
      await refuseForGood(bonus)
    }

    // The closing of the last dialog is reported as a cancellation, whichever dialog that was.
    reportRefusalClick(CommonEvent.ACTION_BUTTON, bonus, $t('TOVU_MODAL_CANCEL'))
    store.switchOnboardingTopBarIcon(true)
    store.setHideSwitcher(false)
    activeButton.value = undefined
  }

  onBeforeUnmount(() => {
    isShown = false
    closeDialog(QUESTION_ID)
  })

  return { showRefuseConfirmModal }
}
