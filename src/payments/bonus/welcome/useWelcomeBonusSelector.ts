/*
 * Drives the bonus card with its switch on a deposit's form. On mount it settles the first choice
 * from the address, a stored preselection, a top priority bonus or what was chosen earlier; later
 * the switch and the list change it. Three values in the bonus store have to move together: the
 * selected campaign, the preselected one that the switch turns on, and the switch's own state. The
 * shared core handles choices made by the page, and `useBonusChoice` handles those made by the
 * customer.
 */
import { computed, type EmitFn, onMounted } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { UiFormSchema } from '@/api/types/forms'
import type { DepositBonus } from '@/api/types/finance/payments'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { describeBonus, formatMinimumDeposit, getBonusImage } from '@/payments/bonus/bonusFacts'
import { isBackFromBonusPage } from '@/payments/bonus/isBackFromBonusPage'
import { type BonusChoiceEvents, useBonusChoice } from '@/payments/bonus/useBonusChoice'
import { type BonusSelectorProps, useBonusSelectorCore } from '@/payments/bonus/useBonusSelectorCore'
import { NO_BONUS_ID } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { CommonEvent, PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface WelcomeBonusSelectorProps extends BonusSelectorProps {
  /** The campaign that the switch turns on. */
  preselectedBonus?: number
  /** The deposit, as typed. */
  amount?: string
  /** The deposit is in coins, and has no amount yet. */
  isCrypto?: boolean
}

/** The forms that a system was opened with. Each visit brings a new one, and a step back does not. */
const shownForms = new WeakSet<UiFormSchema>()

/**
 * Asking also marks the form as shown, so the same form object gives false the first time and true
 * after that. It must therefore be asked once per mount.
 */
function wasShownBefore(form: UiFormSchema | null | undefined): boolean {
  if (!form) return false
  const wasShown = shownForms.has(form)
  shownForms.add(form)
  return wasShown
}

export function useWelcomeBonusSelector(props: WelcomeBonusSelectorProps, emit: EmitFn<BonusChoiceEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const { currency } = useCurrency()
  const config = usePaymentsConfig()
  const bonuses = useBonusStore()
  const deposit = useDepositStore()
  const { chooseBonus, chooseNoBonus } = useBonusChoice(emit)

  const core = useBonusSelectorCore(props, {
    onChange: (bonusCode) => emit('change', bonusCode),
    onOpenList: () => reportList('Deposit modal choose bonus clicks', preselected.value),
    // The core calls this before it waits, so the switch and the preselected campaign are already
    // right when `setSelectedOptionId` hands back its promise. Campaign 0 turns the switch off.
    onBeforeSelect(campaignId) {
      bonuses.setWelcomeBonusState(campaignId !== 0)
      bonuses.setPreselectedBonus(campaignId)
    },
  })
  const preselected = computed((): DepositBonus | undefined => core.findBonus(props.preselectedBonus))
  // With the switch off nothing is selected, and the card goes on showing the bonus that the
  // switch would turn on.
  const shownBonus = computed(() => core.currentBonus.value ?? preselected.value)

  // Without a bonus the card is reduced to a simple view. With a minimum of 20, an amount of '10'
  // or an empty field counts as too low; in coins this is not judged.
  const cardProps = computed(() => {
    const bonus = shownBonus.value
    const isSelected = bonuses.isWelcomeBonusSelected
    if (!bonus) return { isSelected, isSimplifyView: true }
    return {
      isSelected,
      image: getBonusImage(bonus),
      campaignName: bonus.campaignName,
      minimumDepositValue: formatMinimumDeposit(bonus, formatMoney),
      isLowMoneyAmount: !props.isCrypto && Number(props.amount || 0) < (bonus.minDepositAmount?.amount ?? 0),
    }
  })

  function reportList(action: string, bonus: DepositBonus | undefined, clickText?: string): void {
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: action,
      event_label: 'Deposit modal | Unique deposit',
      click_text: clickText,
      system_id: deposit.paymentSystemId,
      bonus_selection: deposit.hasDepositBonus,
      bonus_toggle: bonuses.isWelcomeBonusSelected,
      ...describeBonus(bonus),
      currency: currency.value,
    })
  }

  function reportToggle(action: EventActionGoogleAnalytics) {
    // A bonus without a name, or no bonus at all, is reported as 'no bonus' with a minimum of 0.
    const { bonus_name = 'no bonus', bonus_min_deposit } = describeBonus(preselected.value)
    analytics.pushDL(PaymentEvent.BONUS_TOGGLE_DEPOSIT, {
      event_action: action,
      system_id: deposit.paymentSystemId,
      currency: currency.value,
      bonus_name,
      bonus_min_deposit: bonus_min_deposit ?? 0,
    })
  }

  function onSelectClick() {
    const isSimplifyView = !shownBonus.value
    // Flipped before anything else, as the lines below read the new state. In the simple view
    // there is no bonus to turn on, so the switch keeps its state.
    if (!isSimplifyView) bonuses.setWelcomeBonusState(!bonuses.isWelcomeBonusSelected)
    deposit.setSelectedBonusModalStatus(bonuses.isWelcomeBonusSelected)

    if (!bonuses.isWelcomeBonusSelected) {
      chooseNoBonus()
      reportToggle(EventActionGoogleAnalytics.DEACTIVATE_BONUS)
      // Must come after `chooseNoBonus`, which closes the list as part of completing the choice;
      // the other way round the list would not stay open.
      if (isSimplifyView) core.openListModal()
      core.dropPreselectionUnless(NO_BONUS_ID)
    } else if (preselected.value) {
      // `preselected` follows a prop, so turning the switch on brings back the bonus that was
      // shown while it was off.
      void core.setSelectedOptionId(preselected.value.campaignId)
      reportToggle(EventActionGoogleAnalytics.ACTIVE_BONUS)
    }
  }

  function onBonusChosen(bonus: DepositBonus, wasSelected: boolean) {
    if (!bonus.campaignId) return
    // Done first, while the store still holds the campaign that the systems were loaded for.
    // Picking another one reloads them all.
    core.dropPreselectionUnless(bonus.campaignId)
    // `wasSelected` changes only the label that is reported; picking the selected bonus again goes
    // through the same steps.
    const label = $t(wasSelected ? 'WELCOME_BONUS_CARD_BUTTON_SELECTED' : 'WELCOME_BONUS_CARD_BUTTON')
    reportList('Deposit modal select bonus clicks', bonus, label)
    bonuses.setPreselectedBonus(bonus.campaignId)
    bonuses.setWelcomeBonusState(true)
    core.closeListModal()
    chooseBonus(bonus)
  }

  /** The switch must tell what will be sent, also after a choice on another page, or for another system. */
  function adoptChoice() {
    const chosen = core.currentBonus.value
    // A selected campaign that this system does not offer is not found, so the switch goes off.
    // The preselected campaign is left alone then, and the switch can still turn it on.
    bonuses.setWelcomeBonusState(!!chosen)
    if (chosen) bonuses.setPreselectedBonus(chosen.campaignId)
  }

  // A wanted campaign comes first, then an undecided top priority bonus, then the choice already
  // in the store. `isDecided` is worked out before the branches, so that outside coin deposits the
  // form is marked as shown even when a wanted campaign wins.
  function selectAtStart() {
    const { campaignId } = route.query
    // The address goes before the store. A wanted campaign that this system lacks gives undefined,
    // which becomes 0: nothing is selected and the switch is off.
    const wanted = campaignId || deposit.preselectedCampaignId
    const topBonus = props.depositBonusList.find(({ topPriority }) => topPriority)
    // A choice that was restored on a coin's page, or made before a later step of this form, must not be overruled.
    const isDecided = props.isCrypto
      ? props.selectedBonus !== 0
      : wasShownBefore(deposit.paymentSystemData?.uiFormSchema) || isBackFromBonusPage()
    if (wanted) void core.setSelectedOptionId(core.findBonus(wanted)?.campaignId)
    else if (topBonus && !isDecided && !config.isPaymentsBonusSelectorV2WelcomeUnselected.value) {
      void core.setSelectedOptionId(topBonus.campaignId)
    } else adoptChoice()

    // Only a campaign from the address needs the steps below; one from the store leaves the
    // address as it is.
    if (!campaignId) return
    if (config.isPaymentsDepositsPreBonusSelectionEnabled.value) deposit.setPreselectedCampaignId(String(campaignId))
    // The new location has no query, so the campaign id leaves the address and is not applied from
    // there on the next mount.
    void router.replace({ name: RouteName.DEPOSITS_DETAILS, params: { name: deposit.paymentSystemId } })
  }

  onMounted(() => {
    selectAtStart()
    // Relies on `selectAtStart` having set the switch already: even its asynchronous path does so
    // before its first wait.
    deposit.setSelectedBonusModalStatus(bonuses.isWelcomeBonusSelected)
  })

  const { isListShown, openListModal, closeListModal } = core
  return { cardProps, isListShown, openListModal, closeListModal, onSelectClick, onBonusChosen }
}
