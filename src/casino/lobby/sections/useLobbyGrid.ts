/*
 * Turns the properties of a grid or swiper into what its tiles need. The layout is computed once
 * from the properties and follows their changes; the key and the properties of a tile are then
 * worked out per record, with the layout deciding which positions are square.
 */
import { computed } from 'vue'
import { LobbyItemType } from '@/api/enums/casino'
import { isEgsGame, isEgsGroup, isEgsPromotion, type LobbyTileRecord } from '@/casino/lobby/data/lobbyItems'
import { getGridLayout, isSquareAt } from './gridLayouts'
import type { LobbyGridProps } from './sectionProps'

/** What a grid and a swiper have in common: the layout, and each tile's key and properties. */
export function useLobbyGrid(props: LobbyGridProps) {
  const gridType = computed(() => getGridLayout(props))
  const type = computed(() => props.lobbyItemType ?? LobbyItemType.GAMES_CATEGORY)

  // Games and groups are keyed by id and promotions by address, so a tile keeps its component when
  // the order changes. An empty place, or a promotion with an empty address, falls back to its
  // position.
  function getItemKey(item: LobbyTileRecord | undefined, position: number): string | number {
    if (isEgsGame(item, type.value) || isEgsGroup(item, type.value)) return item.id
    return (isEgsPromotion(item, type.value) && item.url) || position
  }

  // Only a game can be marked for removal; other records get false even in edit mode.
  function getLobbyItemProps(item: LobbyTileRecord | undefined, position: number) {
    return {
      item,
      lobbyItemType: type.value,
      widgetId: props.widgetId,
      isSquare: isSquareAt(gridType.value, position),
      jackpotAnimationDuration: props.jackpotAnimationDuration,
      isNameVisible: props.isItemNameVisible,
      isEditMode: props.isEditMode,
      isRemoved: isEgsGame(item, type.value) && !!props.gameIdsToRemove?.includes(item.id),
      showFavoriteIndicator: props.showFavoriteIndicator,
    }
  }

  return { gridType, getItemKey, getLobbyItemProps }
}
