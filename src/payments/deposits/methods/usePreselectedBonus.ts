/*
 * Supplies the card of the campaign bonus that the customer arrived with, and lets them give it
 * up. The bonus is derived from preselectedCampaignId in the deposit store, so the card and the
 * analytics facts follow that one id. cancelBonus reports the tap and asks for confirmation; on a
 * yes, dropBonus clears the campaign from the deposit store, the bonus store and the address.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { describeBonus, formatMinimumDeposit, getBonusImage } from '@/payments/bonus/bonusFacts'
import { findPaymentBonus } from '@/payments/bonus/usePaymentsBonuses'
import { NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The bonus of the campaign that led to the list, which then holds only the systems that take part in it. */
export function usePreselectedBonus() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const { isPaymentsDepositsPreBonusSelectionEnabled } = usePaymentsConfig()
  const deposit = useDepositStore()
  const bonuses = useBonusStore()

  const bonus = computed(() => findPaymentBonus(deposit.preselectedCampaignId))

  /** Absent while there is no card to show. */
  const welcomeBonusSelectProps = computed(() => {
    // The card needs both a bonus that was found and the feature switched on. Its selected and
    // disabled states are fixed, since it shows a choice already made; giving that up goes through
    // cancelBonus.
    if (!bonus.value || !isPaymentsDepositsPreBonusSelectionEnabled.value) return undefined
    return {
      isSelected: true,
      isSelectDisabled: true,
      image: getBonusImage(bonus.value),
      campaignName: bonus.value.campaignName,
      minimumDepositValue: formatMinimumDeposit(bonus.value, formatMoney),
    }
  })

  function dropBonus() {
    // Comes before the reload, so that the list is requested with no campaign set. It also empties
    // the computed bonus, which takes the card away.
    deposit.setPreselectedCampaignId(null)
    // Not awaited: the bonus choice and the address are reset whether or not the reload succeeds,
    // and a failure is reported without a dialog.
    deposit.loadDepositSystems(true).catch(reportQuietly)
    // The selection and the preselection are both overwritten, so neither keeps the campaign's
    // bonus after the other has lost it.
    bonuses.setBonusSelection(NO_BONUS_ID)
    bonuses.setPreselectedBonus(NO_BONUS_ID)
    bonuses.setWelcomeBonusState(false)
    // No query is given, so a sum in the address goes along with the campaign. Replacing the entry
    // also keeps the Back button from returning to the address that named them.
    void router.replace({ name: RouteName.DEPOSITS })
  }

  async function cancelBonus() {
    // Sent before the question, so it also counts customers who then decide to keep the bonus. The
    // bonus is still there to be described at this point, which it would not be after dropBonus.
    useAnalyticsService().pushDL(PaymentEvent.BONUS_TOGGLE_DEPOSIT, {
      event_action: EventActionGoogleAnalytics.DEACTIVATE_BONUS,
      ...describeBonus(bonus.value),
      currency: currency.value,
    })
    const isMeant = await askToConfirm({
      title: $t('TOVU_PAYMENTS_CANCEL_BONUS_TITLE'),
      iconName: CommonIconName.PROMOS_NO,
      confirmMessage: $t('TOVU_PAYMENTS_CANCEL_BONUS_DESCRIPTION'),
      buttons: [
        { label: $t('TOVU_PAYMENTS_CANCEL_BONUS_BUTTON_CONFIRM') },
        { kind: ButtonKind.SECONDARY, label: $t('TOVU_PAYMENTS_CANCEL_BONUS_BUTTON_CANCEL') },
      ],
    })
    // Any falsy answer leaves the stores and the address as they were.
    if (isMeant) dropBonus()
  }

  return { welcomeBonusSelectProps, cancelBonus }
}
