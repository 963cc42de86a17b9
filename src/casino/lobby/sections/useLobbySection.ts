/*
 * Translates the properties of a section into those of its parts: the root element, the heading
 * and the grid or swiper. Each result is computed, so it follows the section's properties, and the
 * names change on the way, as lobbyItems becomes items and gridType becomes lobbyGridType.
 */
import { computed } from 'vue'
import { LobbyTitleType } from '@/api/enums/casino'
import type { LobbyGridProps, LobbySectionProps } from './sectionProps'

/**
 * Empty margins win over the modal and the promotion's page, which share the wider inset.
 */
function getInset({ isEmptySideMargins, isModal, isForPromoPage }: LobbySectionProps): string {
  if (isEmptySideMargins) return '0px'
  return isModal || isForPromoPage ? 'var(--Space4)' : 'var(--Space2)'
}

/** What a grid section and a swiper section have in common. */
export function useLobbySection(props: LobbySectionProps) {
  // Vue leaves out an attribute that is undefined, so an unnamed or idle section carries no empty
  // label and no busy state. The tiles are told of a further page only without pagination by
  // links, because those links then lead to it.
  return {
    rootAttributes: computed(() => ({
      role: 'group',
      'aria-label': props.headerName || undefined,
      'aria-busy': props.showSkeleton || props.isMoreLoading || undefined,
      style: { '--LobbyInset': getInset(props) },
    })),
    isHeaderVisible: computed(() => props.titleType !== LobbyTitleType.HIDDEN),
    headerProps: computed(() => ({
      title: props.headerName,
      iconUrl: props.hideHeaderIcon ? undefined : props.headerIcon,
      ntBadge: props.headerNtBadge,
      isLoading: props.showSkeleton,
      isSmall: props.titleType === LobbyTitleType.SMALL,
      isCustomHomepage: props.isCustomHomepage,
      isHeaderWithHorizontalMargin: props.isHeaderWithHorizontalMargin,
    })),
    lobbyGridBaseProps: computed((): LobbyGridProps => ({
      items: props.lobbyItems,
      lobbyItemType: props.lobbyItemType,
      widgetId: props.widgetId,
      noBackground: props.noBackground,
      lobbyGridType: props.gridType,
      jackpotAnimationDuration: props.jackpotAnimationDuration,
      hasNext: props.hasNext && !props.isPaginationEnabled,
      isPageFailed: props.isPageFailed,
      isItemNameVisible: props.isItemNameVisible,
      isLoadMoreButtonVisible: props.isLoadMoreButtonVisible,
      showFavoriteIndicator: props.showFavoriteIndicator,
    })),
  }
}
