import { computed, onBeforeMount, onBeforeUnmount, ref, shallowRef, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BonusStep, CustomerBonusState } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { bonusParticipation } from '@/bonuses/bonusParticipation'
import { type ActiveButton, ButtonActionType } from '@/bonuses/my-bonuses/cards/cardRecords'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import { ProfileButtonsTab } from '@/bonuses/my-bonuses/ProfileButtonsTab'
import { useNavigationToGameDetails } from '@/bonuses/my-bonuses/useNavigationToGameDetails'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useLoad } from '@/kernel/load/useLoad'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useBonusCollection } from './useBonusCollection'
import { useBonusListRefresh } from './useBonusListRefresh'
import { useBonusRefusal } from './useBonusRefusal'

const TABS_BY_CATEGORY = new Map<unknown, ProfileButtonsTab>([
  [ProfileBonusesActiveTab.SPORT, ProfileButtonsTab.SPORTS],
  [ProfileBonusesActiveTab.GAME, ProfileButtonsTab.EGS],
])

const WALLET_KEYS = new Map<unknown, string>([
  ['SPORT', 'TOVU_BONUSES_WALLET_SPORT_BONUS'],
  ['EGS', 'TOVU_BONUSES_WALLET_EGS_BONUS'],
  ['MAIN', 'TOVU_BONUSES_WALLET_MAIN'],
])

const isActive = ({ bonusState }: CustomerBonus) => bonusState === CustomerBonusState.ACTIVE

export function useProfileBonusesRoutePage() {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const bus = useEventsBus()
  const analytics = useAnalyticsService()
  const store = useProfileBonusesStore()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()

  const activeButton = shallowRef<ActiveButton>()
  const complexCampaignId = ref<number>()
  const joinedCampaignId = ref<number>()
  const { load: retry, isPending: isRetrying } = useLoad(() => store.fetchBonuses())
  const { fetchCurrentBonuses, refreshAfterAction } = useBonusListRefresh(() => (activeButton.value = undefined))

  const list = computed(() => {
    const bonuses = store.activeTab === ProfileButtonsTab.EGS ? store.egsBonuses : store.sportBonuses
    return [
      {
        title: $t('TOVU_BONUSES_ACTIVE'),
        bonusState: CustomerBonusState.ACTIVE,
        bonusesList: bonuses.filter(isActive),
      },
      {
        title: $t('TOVU_BONUSES_AVAILABLE'),
        bonusState: CustomerBonusState.AVAILABLE,
        bonusesList: bonuses.filter((bonus) => !isActive(bonus)),
      },
    ].filter(({ bonusesList }) => bonusesList.length > 0)
  })

  /** The card only moves up the page, which a screen reader does not notice. */
  const joinedText = computed(() => {
    const joined = [...store.egsBonuses, ...store.sportBonuses].find(
      (bonus) => isActive(bonus) && bonus.campaignId === joinedCampaignId.value,
    )
    return joined ? `${$t('TOVU_BONUSES_ACTIVE')}: ${joined.campaignName ?? ''}` : ''
  })

  function getWalletBadgeText({ step, requirements }: CustomerBonus): string | undefined {
    const key = WALLET_KEYS.get(requirements?.[0]?.walletType)
    return key && siteConfig.sportBonusWalletEnabled && step === BonusStep.WAGER ? $t(key) : undefined
  }

  async function handleConfirmation({ bonusId, campaignId, campaignType }: CustomerBonus) {
    if (activeButton.value) return
    activeButton.value = { id: bonusId, type: ButtonActionType.CONFIRMATION }
    store.setWaitingRefreshDelay(true)
    store.setHideSwitcher(false)
    await bonusParticipation({ actionId: String(campaignId), lbType: campaignType })
    joinedCampaignId.value = campaignId
    refreshAfterAction()
  }

  function handleComplexBonus({ bonusId, campaignId, campaignType }: CustomerBonus) {
    complexCampaignId.value = campaignId
    store.setComplexData({ bonusId, bonusCampaignType: campaignType })
  }

  function handleRedirectToPromotions() {
    const click = { event_action: 'Promo list click', click_text: $t('TOVU_BONUSES_PROMOTIONS_BUTTON') }
    analytics.pushDL(CommonEvent.ACTION_BUTTON, click)
    return router.push({ name: RouteName.PROMOTIONS })
  }

  onBeforeMount(() => {
    const leftTab = Object.values(ProfileButtonsTab).find((tab) => tab === getHistoryState()?.tab)
    store.setActiveTab(leftTab ?? TABS_BY_CATEGORY.get(route.query.category) ?? store.initialTab)
    store.switchOnboardingTopBarIcon(true)
    if (store.isBonusPageVisited) return
    analytics.push(YandexEvent.Z_VISIT_BONUSES_PAGE, { bonuses: 'visitBonusesPage' })
    store.setIsBonusesPageVisited(true)
  })
  watch([() => store.activeTab, () => store.complexData], () => bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, {}))
  onBeforeUnmount(() => store.setComplexData(null))

  return {
    ...useBonusCollection(activeButton, refreshAfterAction),
    ...useBonusRefusal(activeButton),
    ...useNavigationToGameDetails(),
    store,
    isLoading: computed(() => store.loading || !customer.isLoaded || isRetrying.value),
    retry,
    list,
    joinedText,
    activeButton,
    complexCampaignId,
    fetchCurrentBonuses,
    getWalletBadgeText,
    handleConfirmation,
    handleComplexBonus,
    handleRedirectToPromotions,
  }
}
