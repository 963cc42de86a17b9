/*
 * Builds the row of tabs above the markets, keeps the active one in view and reports clicks. The
 * fixed tabs come first, in the order widget, statistic block, favourites, all markets, and the
 * group filters follow in their given order. The selection belongs to the parent: a click only
 * emits the id, and the highlight moves once `activeTabId` comes back changed.
 */
import { computed, type EmitFn, type Ref } from 'vue'
import { MarketGroupStyleType } from '@/sportline/data/model/market'
import { useInjectSendMarketTabsClickAnalytics } from '@/sportline/presentation/analytics/detailsHooks'
import {
  allMarketsGridFilterCustomId,
  favoritesMarketsGridFilterCustomId,
  isStatisticTabId,
  type MarketsGridFilter,
  statisticMarketsGridFilterCustomId,
  statisticWidgetMarketsGridFilterCustomId,
} from '@/sportline/presentation/markets/grid/marketsGridFilters'
import { useI18n } from '@/stores/i18n/useI18n'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'
import { useSwiperToActiveScroll } from '@/ui-kit/swiper/useSwiperToActiveScroll'
import { type TabItem, TabsType } from '@/ui-kit/tabs/tabsProps'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

export interface MarketsTabsProps {
  /** The event, for analytics. */
  sportlineEventId?: string | null
  /** Offers the tab of the statistic widget. */
  hasStatisticWidget?: boolean
  /** Offers the tab of the statistic block. */
  hasStatistic?: boolean
  /** Holds the place of that tab. */
  isStatisticAwaited?: boolean
  /** Offers the tab of all markets. */
  hasAllTab?: boolean
  /** Offers the tab of starred markets. */
  hasFavoritesTab?: boolean
  /** One tab each, after the fixed ones. */
  gridFilters: readonly MarketsGridFilter[]
  activeTabId?: string
}

export type MarketsTabsEvents = {
  'tab-click': [id: string]
}

type MarketsTab = TabItem<string>

/**
 * An icon tab has no `label`, so its translated name goes into `ariaLabel`; `onTabClick` relies on
 * the missing label to choose its text for analytics.
 */
function createIconTab(id: string, name: IconName, ariaLabel: string): MarketsTab {
  return { id, icon: { name, size: IconSize.SIZE_18 }, ariaLabel }
}

function createFilterTab({ id, name, style }: MarketsGridFilter): MarketsTab {
  return { id, label: name, type: style?.type === MarketGroupStyleType.PROMO ? TabsType.PROMO : undefined }
}

/**
 * These texts are fixed and not translated, so the report of an icon tab is the same in every
 * language. Tabs with a label are reported by that label instead.
 */
function getIconTabClickText(id: string): string {
  if (isStatisticTabId(id)) return 'Statistic'
  return id === favoritesMarketsGridFilterCustomId ? 'Favorite' : ''
}

export function useMarketsTabs(
  props: MarketsTabsProps,
  swiper: Readonly<Ref<VSwiperRef | null>>,
  emit: EmitFn<MarketsTabsEvents>,
) {
  const { $t } = useI18n()
  const sendAnalytics = useInjectSendMarketTabsClickAnalytics()

  const tabs = computed(() => {
    const fixed: MarketsTab[] = []
    if (props.hasStatisticWidget) {
      const label = $t('TOVU_MARKETS_TAB_STATISTIC_WIDGET')
      fixed.push(createIconTab(statisticWidgetMarketsGridFilterCustomId, CommonIconName.STATISTIC, label))
    }
    // The awaited tab has the same id and position as the real one, so the tabs after it do not
    // shift when the statistic turns out to exist.
    if (props.hasStatistic || props.isStatisticAwaited) {
      const label = $t('TOVU_MARKETS_TAB_STATISTIC')
      fixed.push(createIconTab(statisticMarketsGridFilterCustomId, CommonIconName.STATISTIC, label))
    }
    if (props.hasFavoritesTab) {
      const label = $t('TOVU_MARKETS_TAB_FAVORITES')
      fixed.push(createIconTab(favoritesMarketsGridFilterCustomId, CommonIconName.STAR, label))
    }
    if (props.hasAllTab) fixed.push({ id: allMarketsGridFilterCustomId, label: $t('WEB_ALL_MARKETS') })
    return [...fixed, ...props.gridFilters.map(createFilterTab)]
  })

  // With favourites, all markets and three groups, the second group has index 3. The index is -1
  // when `activeTabId` is unset or matches no tab.
  const activeTabIndex = computed(() => tabs.value.findIndex(({ id }) => id === props.activeTabId))
  const { slideToActive } = useSwiperToActiveScroll(activeTabIndex, swiper)

  // The text is looked up before the event is emitted, while the list is still the one that was
  // clicked. A click on the tab that is already active is reported and emitted too.
  function onTabClick(id: string): void {
    const clickText = tabs.value.find((tab) => tab.id === id)?.label ?? getIconTabClickText(id)
    sendAnalytics({ sportlineEventId: props.sportlineEventId, clickText })
    emit('tab-click', id)
  }

  // True only for the statistic block's tab, and only until `hasStatistic` is set; from then on
  // the same tab is an ordinary one.
  const isAwaited = (id: string) => id === statisticMarketsGridFilterCustomId && !props.hasStatistic

  return { tabs, isAwaited, activeTabIndex, slideToActive, onTabClick }
}
