/*
 * Holds the behaviour of a grid section: its edit mode, its empty view and the reports from which
 * its owner can load further pages. In edit mode taps on games collect ids, which are handed over
 * in one event when the mode ends. Apart from that, the section sends its box when it is
 * activated, when the content scrolls and when its number of tiles changes, provided there is a
 * further page.
 */
import { computed, type EmitFn, type Ref, ref, shallowRef, watch } from 'vue'
import type { EgsTopWinnersFilter } from '@/api/enums/casino'
import { useCasinoGameGoogleAnalytics } from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import { isEgsGame } from '@/casino/lobby/data/lobbyItems'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import {
  type LobbyItemClick,
  LobbyItemConfiguration,
  type LobbySectionProps,
  type LobbyTilesEvents,
} from './sectionProps'

export type LobbyGridSectionEvents = LobbyTilesEvents & {
  'top-winners-filter-click': [filter: EgsTopWinnersFilter]
  'section-scroll': [box: DOMRect]
  'retry-page': []
  'delete-items': [gameIds: readonly string[]]
  'remove-recent-games': []
}

function getNoGamesProps(configuration?: LobbyItemConfiguration) {
  const { $t } = useI18n()
  switch (configuration) {
    case LobbyItemConfiguration.MY_GAMES:
      return {
        icon: CommonIconName.HEART_OUTLINE,
        heading: $t('TOVU_EGS_MY_GAMES_EMPTY_TTL'),
        text: $t('TOVU_EGS_MY_GAMES_EMPTY_DESC'),
        isButtonHidden: true,
      }
    case LobbyItemConfiguration.HISTORY_GAMES:
      return {
        heading: $t('TOVU_EGS_HISTORY_GAMES_EMPTY_TTL'),
        text: $t('TOVU_EGS_HISTORY_GAMES_EMPTY_DESC'),
        isButtonHidden: true,
      }
    case LobbyItemConfiguration.TOP_WINNERS:
      return { icon: CommonIconName.FILTER, heading: $t('TOVU_EGS_TOP_WINNERS_NO_RESULT_TITLE') }
    // An empty object, not undefined: noGamesProps keeps undefined for a section that has tiles or
    // shows a skeleton.
    default:
      return {}
  }
}

export function useLobbyGridSection(
  props: LobbySectionProps,
  emit: EmitFn<LobbyGridSectionEvents>,
  wrapper: Readonly<Ref<HTMLElement | null>>,
) {
  const { addGameToFavouriteAnalytics } = useCasinoGameGoogleAnalytics()
  const isEdit = ref(false)
  // A shallowRef does not notice changes inside the array, so each change must assign a new one.
  const gameIdsToRemove = shallowRef<readonly string[]>([])
  const tileCount = computed(() => props.lobbyItems?.length ?? 0)

  function onEditClick(): void {
    // The ids go out before the marks are cleared. Clearing assigns a new array, so the one in the
    // event stays as it was.
    if (isEdit.value && gameIdsToRemove.value.length > 0) emit('delete-items', gameIdsToRemove.value)
    gameIdsToRemove.value = []
    isEdit.value = !isEdit.value
  }

  function onClickLobbyItem(click: LobbyItemClick): void {
    const game = click.item
    // Outside edit mode a tap opens the item. In edit mode this still holds for records that are
    // not games, as they cannot be marked.
    if (!isEdit.value || !isEgsGame(game, props.lobbyItemType)) return emit('click-lobby-item', click)
    const marked = gameIdsToRemove.value
    const wasMarked = marked.includes(game.id)
    gameIdsToRemove.value = wasMarked ? marked.filter((id) => id !== game.id) : [...marked, game.id]
    // The copy carries the mark from before the tap, so a first tap reports false and a second one
    // true. The record itself is not changed.
    addGameToFavouriteAnalytics({ game: { ...game, isFavorite: wasMarked } })
  }

  function emitScrollTop(): void {
    // The further page is checked first, so a complete section is not measured while the page
    // scrolls.
    const box = props.hasNext ? wrapper.value?.getBoundingClientRect() : undefined
    // A parked or hidden section measures nothing, which would pass for being near its end.
    if (box?.height) emit('section-scroll', box)
  }

  /** A section that lies above the screen would ask on to its very end, while what shows keeps its place. */
  function emitUnlessPassed(): void {
    // A section 300 high at -300 has its bottom at 0 and does not ask. Scrolling and activation
    // call emitScrollTop directly and are not held back by this.
    if (wrapper.value && wrapper.value.getBoundingClientRect().bottom > 0) emitScrollTop()
  }

  onComponentActivated(emitScrollTop)
  // After the DOM update, so that the box includes the new tiles. If the section is still near its
  // end, this asks again without waiting for a scroll.
  watch(tileCount, emitUnlessPassed, { flush: 'post' })
  useBusSafeSubscribe(BusEvent.LAYOUT_CONTENT_SCROLL, emitScrollTop)

  return {
    isEdit,
    gameIdsToRemove,
    isEditBtnEnabled: computed(() => props.configuration === LobbyItemConfiguration.MY_GAMES && tileCount.value > 0),
    isRemoveAllBtnEnabled: computed(() => !!props.removeAllButtonEnabled && tileCount.value > 0),
    noGamesProps: computed(() =>
      tileCount.value > 0 || props.showSkeleton ? undefined : getNoGamesProps(props.configuration),
    ),
    onEditClick,
    onClickLobbyItem,
  }
}
