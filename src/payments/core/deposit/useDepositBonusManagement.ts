/*
 * Joins the bonuses offered by the opened payment system with the choice kept in the shared bonus
 * store. The computed values follow both sides: a new system or a new choice changes the current
 * bonus, its limits and the order of the list. Two watchers act on changes, one dropping a choice
 * that the system no longer offers, the other reporting toggles to analytics while the customer is
 * logged in. The choice itself lives in the store, so it is shared with the store's other users,
 * whereas the preselected campaign belongs to each call of this composable.
 */
import { storeToRefs } from 'pinia'
import { computed, ref, type Ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { UiFormSchema } from '@/api/types/forms'
import type { DepositSystemData, DepositSystemInfo } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { FormControlType } from '@/forms/schema/FormControlType'
import { setterOf } from '@/kernel/values/setterOf'
import { useCryptoBonusSelectionStorage } from '@/payments/crypto/useCryptoBonusSelectionStorage'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { findBonusByCampaignId, NO_BONUS_ID } from './findBonusByCampaignId'

interface BonusOptions {
  currentPaymentSystem: Readonly<Ref<DepositSystemInfo | null>>
  paymentSystemData: Readonly<Ref<DepositSystemData | null>>
  uiFormSchema: Readonly<Ref<UiFormSchema | null>>
}

/** The bonuses of the opened system, as seen from the choice that the bonus store holds. */
export function useDepositBonusManagement({ currentPaymentSystem, paymentSystemData, uiFormSchema }: BonusOptions) {
  const { $t } = useI18n()
  const { currency } = useCurrency()
  const { isLoggedIn } = useIsLoggedIn()
  const { isPaymentsBonusSelectorV2Enabled, isPaymentsDepositsDetailsBonusSelectorEnabled } = usePaymentsConfig()
  const store = useBonusStore()
  const { selectedBonus, preselectedBonus, isNoneSelected, isChoosingBonusBeforeDeposit } = storeToRefs(store)
  const { restoreSelection, clearSelection } = useCryptoBonusSelectionStorage()

  /** The campaign that the list of systems is asked for. */
  const preselectedCampaignId = ref<string | null>(null)

  const bonuses = computed(() => paymentSystemData.value?.bonuses ?? [])
  // Undefined when nothing is chosen, when no bonus is wanted, or when the chosen campaign isn't
  // offered by this system. The code, limits and percentage below then fall back to an empty
  // string or 0.
  const currentBonus = computed(() => findBonusByCampaignId(bonuses.value, selectedBonus.value))
  // Moves the chosen bonus to the front and keeps the others in order: with campaigns 3, 5, 8 and
  // 5 chosen, the list is 5, 3, 8. It builds a new array, so the system's own list isn't
  // reordered.
  const depositBonusList = computed(() => {
    const chosen = currentBonus.value
    return chosen ? [chosen, ...bonuses.value.filter((bonus) => bonus !== chosen)] : bonuses.value
  })
  // True when the system asks to hide the no-bonus dialog, so it follows the flag directly and
  // isn't its opposite.
  const hasSelectedBonusModal = computed(() => !!currentPaymentSystem.value?.hideNoSelectedBonusModal)
  const hasDepositBonus = computed(
    () => !!uiFormSchema.value?.fields?.some(({ widget }) => widget === FormControlType.DepositBonus),
  )

  function sendBonusToggleEvent(campaignId: number) {
    // The id for no bonus finds nothing in the list, so that event carries an empty name and an
    // empty minimum.
    const bonus = findBonusByCampaignId(bonuses.value, campaignId)
    useAnalyticsService().pushDL(PaymentEvent.BONUS_TOGGLE_DEPOSIT, {
      event_action: campaignId === NO_BONUS_ID ? 'Deactivate Bonus' : 'Activate Bonus',
      system_id: paymentSystemData.value?.id,
      currency: currency.value,
      bonus_name: bonus?.campaignName ?? '',
      bonus_min_deposit: String(bonus?.minDepositAmount?.amount ?? ''),
    })
  }

  function showUnavailableModal(confirmMessage: string) {
    useDialogs().showDialog({
      id: 'bonus-unavailable-error',
      presetName: PresetName.ALERT_ERROR,
      options: {
        title: $t('TOVU_PAYMENT_METHOD_BONUS_UNAVAILABLE_TITLE'),
        confirmMessage,
        image: undefined,
        buttons: [{ kind: ButtonKind.PRIMARY, label: $t('TOVU_CONTINUE') }],
      },
    })
  }

  /** Leaves the choice open again. */
  function dropBonusChoice() {
    // Read before the store is reset below, because the stored crypto choice is compared with the
    // bonus that is ending. If the two differ, the stored one is kept: with 7 ending and 9 stored
    // for coins, 9 survives. With no choice at all, the stored one is cleared regardless.
    const ended = selectedBonus.value
    // For coins, another bonus may have been chosen.
    if (!ended || restoreSelection()?.campaignId === ended) clearSelection()
    store.setBonusSelection(0)
    store.setPreselectedBonus(0)
    store.setWelcomeBonusState(false)
  }

  // What the opened system has ceased to offer was used by a deposit, or has ended.
  watch(paymentSystemData, (system, earlier) => {
    // Both lists are checked against the present choice. It is dropped only if the same system
    // offered it before and doesn't now: a reload of system 12 from campaigns 4 and 7 to just 4
    // drops a chosen 7. Opening another system has a different id, so the choice outlives the
    // switch even where that system doesn't offer it.
    const isOffered = (by: DepositSystemData | null) => !!findBonusByCampaignId(by?.bonuses ?? [], selectedBonus.value)
    if (system?.id === earlier?.id && isOffered(earlier) && !isOffered(system)) dropBonusChoice()
  })
  // A logout resets the choice too, and that is nobody's toggle.
  watch(selectedBonus, (campaignId) => isLoggedIn.value && sendBonusToggleEvent(campaignId))
  // The campaign is held here and not in the store, so it needs a reset of its own.
  onLogout(() => (preselectedCampaignId.value = null))

  return {
    preselectedCampaignId,
    depositBonusList,
    currentBonus,
    hasSelectedBonusModal,
    showDepositBonusIntro: computed(() => bonuses.value.length === 0 || !hasSelectedBonusModal.value),
    selectedBonusCode: computed(() => currentBonus.value?.bonusCode ?? ''),
    selectedBonusMinAmount: computed(() => currentBonus.value?.minDepositAmount?.amount ?? 0),
    selectedBonusMaxAmount: computed(() => currentBonus.value?.maxBonusAmount ?? 0),
    selectedBonusDepositAmountPercent: computed(() => currentBonus.value?.depositAmountPercent ?? 0),
    depositPaymentBonuses: computed(() => depositBonusList.value.filter(({ imgUrl, image }) => imgUrl || image?.src)),
    hasDepositBonus,
    hasDepositBonusSelect: computed(
      () => hasDepositBonus.value && !!isPaymentsDepositsDetailsBonusSelectorEnabled.value,
    ),
    isPaymentsBonusSelectorV2Enabled,
    selectedBonus: computed(() => selectedBonus.value),
    preselectedBonus: computed(() => preselectedBonus.value),
    isNoneSelected,
    isChoosingBonusBeforeDeposit: computed(() => isChoosingBonusBeforeDeposit.value),
    sendBonusToggleEvent,
    showUnavailableModal,
    dropBonusChoice,
    setPreselectedCampaignId: setterOf(preselectedCampaignId),
  }
}

export type DepositBonusManagement = ReturnType<typeof useDepositBonusManagement>
