/*
 * Drives the section of top winners: the tabs on offer, the open one, its rows, the link behind
 * them and the analytics. The open tab is worked out from the chosen tab and the sports line
 * switch, and the rows, link and label all follow from it.
 */
import { computed, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { TopWinnersTabType } from '@/api/enums/casino'
import { resolveRoute } from '@/routing/resolveRoute'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useIsSportlineEnabled } from '@/stores/site-config/useIsSportlineEnabled'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import type { WinnersRow } from './winnersRows'

export interface AllTopWinnersProps {
  headerTitle?: string
  /** The address of the picture before it. */
  headerIcon?: string
  /** The look of the custom home page. */
  isCustomHomepage?: boolean
  /** The wins on the sports line. */
  topSports: readonly WinnersRow[]
  /** The wins in the casino. */
  topGames: readonly WinnersRow[]
  /** The tab that comes first. */
  tab?: TopWinnersTabType | null
}

export function useLobbyAllTopWinnersSection(props: AllTopWinnersProps) {
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const { $t } = useI18n()
  const isSportlineEnabled = useIsSportlineEnabled()
  // Without a tab in the props the sports tab is chosen, even if the sports line is off; activeTab
  // corrects that.
  const chosenTab = ref(props.tab ?? TopWinnersTabType.SPORT)
  // A later change of the prop overrides the visitor's choice, but a change to null or undefined
  // leaves it alone.
  watch(
    () => props.tab,
    (tab) => tab && (chosenTab.value = tab),
  )

  // The order follows the prop and not the chosen tab, so the tabs do not swap places when one is
  // clicked.
  const switcherOptions = computed(() => {
    const casino = { id: TopWinnersTabType.EGS, label: $t('TOVU_ALL_WINNERS_TAB_CASINO') }
    if (!isSportlineEnabled.value) return [casino]
    const sport = { id: TopWinnersTabType.SPORT, label: $t('TOVU_ALL_WINNERS_TAB_SPORT') }
    return props.tab === TopWinnersTabType.EGS ? [casino, sport] : [sport, casino]
  })
  // The choice itself is kept while the sports line is off, and takes effect again if that is
  // switched on.
  const activeTab = computed(() => (isSportlineEnabled.value ? chosenTab.value : TopWinnersTabType.EGS))
  const isEgsTab = computed(() => activeTab.value === TopWinnersTabType.EGS)
  const items = computed(() => (isEgsTab.value ? props.topGames : props.topSports))
  const destination = computed(() => ({
    name: isEgsTab.value ? CasinoRouteName.CASINO_LOBBY : RouteName.SPORTLINE_TOP_EVENTS,
  }))
  const allWinnersLabel = computed(() =>
    isEgsTab.value ? $t('TOVU_ALL_WINNERS_TABLE_ALL_WINNERS_EGS') : $t('TOVU_ALL_WINNERS_TABLE_ALL_WINNERS'),
  )

  const report = (event: EgsEvent, fields: object) =>
    analytics.pushDL(event, { ...fields, game_category_filter: props.headerTitle ?? '' })

  // The watch is not immediate, so rows that are empty from the start are not reported. It
  // compares arrays by identity: a new empty array counts as a change, and so does a switch to a
  // tab whose array is empty.
  watch(items, ({ length }) => {
    if (length === 0) report(EgsEvent.EGS_FILTER_NO_RESULTS_VIEW, { event_action: 'Egs filter no results view' })
  })

  async function onAllClick(): Promise<void> {
    report(EgsEvent.EGS_FILTER_NO_RESULTS_CLICK, {
      event_action: 'Egs filter no results click',
      click_text: allWinnersLabel.value,
    })
    await router.push(destination.value)
  }

  return {
    switcherOptions,
    activeTab,
    items,
    isEgsTab,
    allWinnersHref: computed(() => resolveRoute(router, destination.value)?.href),
    allWinnersLabel,
    setActiveTab: (tab: TopWinnersTabType) => void (chosenTab.value = tab),
    onAllClick,
  }
}
