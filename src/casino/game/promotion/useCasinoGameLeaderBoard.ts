/*
 * Joins a game's promotion to its details, its leader board and its action button. A watcher takes
 * each found record, writes its address into the shared `core`, loads details and board together
 * and then refreshes the board on a timer. The button logic reads the same `core`, so the address
 * must be there before anything else is asked. Guests are led to the login page, and customers
 * take part directly or through the nickname form.
 */
import type { FoundPromotion } from './useGamePromotionLookup'
import { usePromotionDetailsCore } from '@/promotions/details/usePromotionDetailsCore'
import { computed, type Ref, watch } from 'vue'
import { useLeaderBoardStoreV2 } from '@/promotions/leaderboards/useLeaderBoardStoreV2'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { Timer } from '@/kernel/time/Timer'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePromotionNicknameRequest } from '@/promotions/details/nickname/usePromotionNicknameRequest'
import { PromoActionType, PromotionActionButtonState, PromotionActionButtonType } from '@/api/enums/promotions'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { RouteName } from '@/vocabulary/routes/routeNames'

export const updateInterval = 30_000

/** Loads the promotion with its board, and keeps the board fresh for as long as the block stays. */
function useBoardLoading(
  getFound: () => FoundPromotion,
  core: ReturnType<typeof usePromotionDetailsCore>,
  isV2: Ref<boolean>,
) {
  const boardsV2 = useLeaderBoardStoreV2()
  const { isLoggedIn } = useIsLoggedIn()
  const latest = createLatestGuard()
  let timer: number | undefined
  /** Whose board of which promotion is held. */
  let heldBoard = ''

  // A refresh with rows on screen asks for as many as are held: after two pages of ten it sends a
  // `pageSize` of 20, so the list does not shrink. A first load, or a refresh of an empty list,
  // takes the other branch. The V2 store gets the keys alone.
  function loadBoard(isRefresh: boolean): Promise<void> {
    const keys = { actionUrl: core.actionUrl.value, id: core.actionUrl.value }
    if (isV2.value) return boardsV2.getLeaderBoardV2(keys)
    const rows = core.leaderBoard.value.length
    return core.getLeaderBoard(
      isRefresh && rows > 0
        ? { ...keys, pageSize: rows, isUpdateRequest: true }
        : { ...keys, isUpdateAfterLogin: true },
    )
  }

  // The next timer is set only after the load has finished, so refreshes of one run do not
  // overlap. The check comes again after each load, because clearing the timer cannot stop a load
  // that is already under way.
  function planRefresh(isCurrent: () => boolean): void {
    if (isCurrent()) timer = Timer.setTimeout(() => loadBoard(true).then(() => planRefresh(isCurrent)), updateInterval)
  }

  watch(
    [getFound, isV2],
    async ([{ actionUrl }], _before, onCleanup) => {
      const isCurrent = latest.start()
      // Registered before the await, so that a change during the first load also ends this run.
      onCleanup(() => {
        latest.cancel()
        Timer.clearTimeout(timer)
      })
      // Has to precede `loadBoard`, which reads its keys from `core`.
      core.actionUrl.value = actionUrl
      // Each reload of the game's record leads here, too, and leaves the rows that the customer has opened.
      const board = `${isLoggedIn.value} ${actionUrl}`
      // The login state is part of the key: `false x` becomes `true x` after a login, and the same
      // promotion then counts as a first load.
      const isRefresh = board === heldBoard
      heldBoard = board
      await Promise.all([core.loadPromotionDetails(actionUrl), loadBoard(isRefresh)])
      planRefresh(isCurrent)
    },
    { immediate: true },
  )
}

export function useCasinoGameLeaderBoard(getFound: () => FoundPromotion) {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const boardsV2 = useLeaderBoardStoreV2()
  const { isLoggedIn } = useIsLoggedIn()
  const core = usePromotionDetailsCore({ ownsLeaderBoard: true })
  const { actionUrl, currentPromotion, promotionButton, doButtonAction } = core
  const nickname = usePromotionNicknameRequest(core)

  const isV2 = computed(() => !!siteConfig.isLeaderboardV2Enabled)
  const leaderBoardPropertiesV2 = computed(() => boardsV2.getProperties(actionUrl.value))

  // A guest sees the button whatever the promotion says, since it leads to the login page. For a
  // customer, a missing type, `NONE`, `CUSTOM` or the state `INFO` hides it.
  const isShowActionButton = computed(() => {
    if (!isLoggedIn.value) return true
    const { buttonType, state } = promotionButton.value ?? {}
    const isInert = buttonType === PromotionActionButtonType.NONE || buttonType === PromotionActionButtonType.CUSTOM
    return !!buttonType && !isInert && state !== PromotionActionButtonState.INFO
  })

  const goToLoginPage = () => router.push({ name: RouteName.LOGIN })

  async function participate(): Promise<void> {
    if (nickname.isNicknameRequestNeeded.value) await nickname.requestNickname()
    else await doButtonAction()
  }

  function onClickActionButton() {
    if (!isLoggedIn.value) return goToLoginPage()
    return promotionButton.value?.buttonType === PromotionActionButtonType.PARTICIPATE
      ? participate()
      : doButtonAction()
  }

  // Only V2 reads the category from the promotion; the older board uses a fixed one. Without a
  // location nothing happens.
  async function goToDetails(): Promise<void> {
    const categoryId = isV2.value ? currentPromotion.value?.categoryId : PromoActionType.CBC
    const location = getPromotionDetailsLocation({ categoryId, actionUrl: actionUrl.value })
    if (location) await router.push(location)
  }

  // The watcher is immediate, so the first load starts within this call.
  useBoardLoading(getFound, core, isV2)

  return {
    ...core,
    ...nickname,
    isDoingActionButton: computed(() => core.isDoingActionButton.value || nickname.isNicknameModalLoading.value),
    isV2,
    isLoggedIn,
    leaderBoardPropertiesV2,
    isShowActionButton,
    isShowLeaderBoard: computed(() =>
      isV2.value ? leaderBoardPropertiesV2.value.list.length > 0 : core.haveLeaderBoard.value,
    ),
    isBlockParticipationButton: computed(() => !!currentPromotion.value?.isBlockParticipationButton),
    /** A record from a list has no button yet, which would pass for a participation. */
    hasDetails: computed(() => currentPromotion.value?.actionButton !== undefined),
    goToLoginPage,
    goToDetails,
    onClickActionButton,
    participate,
  }
}
