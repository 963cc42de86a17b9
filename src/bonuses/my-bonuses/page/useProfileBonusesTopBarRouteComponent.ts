import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { getTabCampaignType, ProfileButtonsTab } from '@/bonuses/my-bonuses/ProfileButtonsTab'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { useOnboardingModalBack } from '@/gamification/onboarding/useOnboardingModalBack'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { mergeHistoryState } from '@/routing/history/historyState'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import type { SwitcherOption } from '@/ui-kit/tabs/switcherProps'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'

function reportClick(action: string, fields: object = {}) {
  useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
    event_action: action,
    event_label: 'Onboarding',
    ...fields,
  })
}

export function useProfileBonusesTopBarRouteComponent() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useProfileBonusesStore()
  const { back } = useOnboardingModalBack()
  const isSportlineEnabled = useIsSportlineEnabled()

  /** None while there is nothing to switch between. */
  const tabs = computed((): SwitcherOption<ProfileButtonsTab>[] => {
    if (!isSportlineEnabled.value || store.complexData || store.isHideSwitcher) return []
    return [
      { id: ProfileButtonsTab.EGS, label: $t('BONUS_CAMPAIGN_TYPE_CASINO_KEY'), badgeLabel: store.egsBonuses.length },
      {
        id: ProfileButtonsTab.SPORTS,
        label: $t('BONUS_CAMPAIGN_TYPE_SPORT_KEY'),
        badgeLabel: store.sportBonuses.length,
      },
    ]
  })

  const isInfoShown = computed(() => !store.complexData && store.isOnboardingIconShown)

  async function switchTab(tab: ProfileButtonsTab) {
    const clickText = tab === ProfileButtonsTab.SPORTS ? 'Sport' : 'Egs'
    reportClick('Profile my bonuses switcher button click', { click_text: clickText })
    store.setActiveTab(tab)
    mergeHistoryState({ tab })
    if (!store.waitingRefreshDelay) await store.fetchBonuses(getTabCampaignType(tab)).catch(reportQuietly)
  }

  function openOnboarding() {
    reportClick('Promo info click')
    return router.push({ name: RouteName.ONBOARDING, params: { id: OnboardingIdsEnum.BONUSES } })
  }

  function goBack() {
    if (store.complexData) store.setComplexData(null)
    else back()
  }

  return { store, tabs, isInfoShown, switchTab, openOnboarding, goBack }
}
