/*
 * Supplies a lobby block with its sections, its loading and failure state and the look it hands
 * down. The items live in the lobby store under lobby type, provider and category; this code asks
 * for them on activation and on a change of login, and reads the result back through computed
 * values. Loading passes through a short transition, so skeletons do not merely flash by.
 */
import { computed, nextTick, ref, watch } from 'vue'
import { LobbyItemWidget } from '@/api/enums/casino'
import { isHistoryLobbyItem } from '@/casino/lobby/data/lobbyItems'
import type { LobbyLookProps } from '@/casino/lobby/sections/sectionProps'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { onComponentActivated } from '@/kernel/lifecycle/activity'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { LobbySkeleton } from './describeSection'
import type { LobbyBlockProps } from './lobbyBlockProps'

const DEFAULT_SKELETONS: readonly LobbySkeleton[] = [{ widgetId: LobbyItemWidget.SWIPE_LIST }]
const MAX_SKELETONS = 4

/**
 * A load first takes the sections away, and then shows the skeletons for a few frames, however soon it ends. A new block has
 * nothing to take away, and would only stand blank.
 */
function useLoadingTransition(isLoading: () => boolean) {
  const isLoadingTransition = ref(false)
  const holdSkeletons = ref(false)
  const latest = createLatestGuard()

  // Skeletons are held for three animation frames in all, and the old sections are gone after the
  // first. A newer run sets both flags anew, so an older one must check that it is still the
  // latest before it lowers them.
  async function play(hasSections: boolean): Promise<void> {
    const isLatest = latest.start()
    isLoadingTransition.value = hasSections
    holdSkeletons.value = true
    await nextTick().then(nextAnimationFrame)
    if (isLatest()) isLoadingTransition.value = false
    await nextTick().then(nextAnimationFrame).then(nextAnimationFrame)
    if (isLatest()) holdSkeletons.value = false
  }

  // On the immediate first run there is no earlier value, so a new block skips the taking away. A
  // later change from false to true plays it in full.
  watch(isLoading, (isOn, wasOn) => isOn && play(wasOn !== undefined), { immediate: true })

  // Stays true until the load and the hold are both over, so a load that ends within one frame
  // still shows its skeletons.
  return { isLoadingTransition, isContentLoading: computed(() => isLoading() || holdSkeletons.value) }
}

export function useLobbyBlock(props: LobbyBlockProps) {
  const store = useLobbyStore()
  const { isLoggedIn } = useIsLoggedIn()

  const lobbyItems = computed(() => {
    const groupId = props.groupBlock ? undefined : props.groupId
    // The store's ref is looked up inside the computed, so a change of lobby, provider or category
    // switches to other items.
    const items = store.getLobbyItems(props.lobbyType, groupId, props.categoryId).value
    return props.isSport ? items.filter(isHistoryLobbyItem) : items
  })

  // Reads the props at each call, so a repeated load follows their present values. The promise is
  // not awaited; the outcome shows through the store's status.
  function load(): void {
    const { lobbyType: type, groupId: group, categoryId: category, excludeGameIds } = props
    void store.loadLobbyItems({ type, group, category, excludeGameIds })
  }

  onComponentActivated(() => props.preventItemsFetch || load())
  // preventItemsFetch holds back only the load on activation. A login or logout still loads the
  // lobby again.
  watch(isLoggedIn, load)

  return {
    ...useLoadingTransition(() => store.getIsLoading(props.lobbyType, props.groupId, props.categoryId).value),
    lobbyItems,
    isFailed: computed(() => store.getLobbyStatus(props.lobbyType, props.groupId, props.categoryId).value === 'failed'),
    skeletonItems: computed(() => (props.skeletons ?? DEFAULT_SKELETONS).slice(0, MAX_SKELETONS)),
    look: computed((): LobbyLookProps => ({
      isModal: props.isModal,
      noBackground: props.noBackground,
      isHeaderWithHorizontalMargin: props.isHeaderWithHorizontalMargin,
      isFiltersAllowed: props.isFiltersAllowed,
      isCustomHomepage: props.isCustomHomepage,
      isForPromoPage: props.isForPromoPage,
      isEmptySideMargins: props.isEmptySideMargins,
    })),
    load,
  }
}
