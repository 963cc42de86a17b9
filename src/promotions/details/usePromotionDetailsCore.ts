/*
 * Gathers what a details screen, or a button beside it, needs of the open promotion: its record,
 * button, board, analytics fields, navigation and scrolling. The promotion and the board live in
 * shared stores, so all callers see the same ones, while actionUrl and the two scroll targets
 * belong to one caller. Loads write to the stores, and the computed values here follow. With
 * ownsLeaderBoard it has to be called during a component's setup, because it registers an unmount
 * hook.
 */
import { computed, onBeforeUnmount, ref, shallowRef } from 'vue'
import { PromoActionType, PromotionActionButtonType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'
import { DateTime } from '@/kernel/time/DateTime'
import { useLeaderBoardStore } from '@/promotions/leaderboards/useLeaderBoardStore'
import { useLeaderBoardStoreV2 } from '@/promotions/leaderboards/useLeaderBoardStoreV2'
import { usePromotionDates } from '@/promotions/shared/usePromotionDates'
import { calculateTimeToEnd, calculateTimeToStart, determinePromotionStatus } from '@/promotions/store/promotionStatus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCurrency } from '@/stores/money/useCurrencyStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { getVTopBarHeight } from '@/ui-kit/top-bars/getVTopBarHeight'
import { usePromotionNavigation } from './usePromotionNavigation'

export interface ScrollTarget {
  /** From the top of the page. */
  getOffsetTop(): number
}

/**
 * A coupon is reported by its campaign id and its name. Other promotions are reported by their own
 * id and short description, or by the name when that description is empty. Without a promotion the
 * fields taken straight from it are undefined.
 */
function getAnalyticsData(promotion: Promotion | undefined, currency: string) {
  // Kept as a constant, which also tells TypeScript that promotion is defined wherever isCoupon is
  // true.
  const isCoupon = promotion?.promotionType === PromoActionType.COUPON
  const isDeposit = promotion?.actionButton?.buttonType === PromotionActionButtonType.DEPOSIT
  return {
    click_text: promotion?.actionButton?.title,
    reward_type: promotion?.promotionType,
    reward_id: isCoupon ? promotion.couponDetails?.campaignId : promotion?.id,
    reward_description: (!isCoupon && promotion?.shortDescription) || promotion?.name,
    status: determinePromotionStatus(promotion),
    is_new: promotion?.isNew,
    time_to_start: calculateTimeToStart(promotion),
    time_to_end: calculateTimeToEnd(promotion),
    event_label: isDeposit ? 'Deposit lead' : 'Promo interaction modal',
    currency,
  }
}

export type PromotionAnalyticsData = ReturnType<typeof getAnalyticsData>

/**
 * Scrolls the layout's content to a target and leaves room for the top bar, which would otherwise
 * lie over it. With a target at 500 and a bar of 60 it asks for 440. An unset target is ignored.
 */
function scrollTo(target?: ScrollTarget | null) {
  if (!target) return
  const top = target.getOffsetTop()
  useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop: top - getVTopBarHeight() || top, smooth: true })
}

/**
 * The open promotion with its button and its board. The screen that loads the board passes `ownsLeaderBoard`, and
 * empties it when it goes; a button beside the board does not.
 */
export function usePromotionDetailsCore({ ownsLeaderBoard = false } = {}) {
  const { $t } = useI18n()
  const { formatDate } = usePromotionDates()
  const { currency } = useCurrency()
  const { isLoggedIn } = useIsLoggedIn()
  const siteConfig = useSiteConfigStore()
  const store = usePromotionsStore()
  const bonuses = useBonusStore()
  const boards = useLeaderBoardStore()

  /** The owner sets it to the promotion that it shows. */
  const actionUrl = ref('')
  // Shallow, because the targets are objects owned by others and only their replacement matters
  // here.
  const board = shallowRef<ScrollTarget | null>()
  const terms = shallowRef<ScrollTarget | null>()

  const currentPromotion = computed(() => store.promotion)
  const promotionButton = computed(() => store.promotion?.actionButton ?? undefined)
  // Falls back to the owner's address, so that a board can be read before the promotion's record
  // is there. With neither, the key is empty, the properties are undefined and the list is empty.
  const boardKey = computed(() => store.promotion?.actionUrl ?? actionUrl.value)
  const leaderBoardProperties = computed(() => (boardKey.value ? boards.getProperties(boardKey.value) : undefined))
  const leaderBoard = computed(() => leaderBoardProperties.value?.list ?? [])

  const currentPromoLeaderboardDate = computed(() => {
    // Both ends are needed; with one missing the text is empty instead of showing half a period.
    const { activeTournamentStartDate: start, activeTournamentEndDate: end } = store.promotion ?? {}
    if (!start || !end) return ''
    const [from, to] = [start, end].map((date) => formatDate(DateTime.toTimestamp(date)))
    return `${$t('TOVU_TOURNAMENT')}: ${from} - ${to}`
  })

  /** Never rejects: a refusal and a lost answer each open their dialog. */
  async function doButtonAction() {
    // Renamed because actionUrl is already the ref above. The address sent is that of the record
    // in the store, so it belongs to the same promotion as the button.
    const { actionButton, actionUrl: url } = store.promotion ?? {}
    if (!actionButton || !url) return void logger.error('No actionButton')
    return store.doButtonPress({ actionUrl: url, buttonType: actionButton.buttonType })
  }

  // Without a tournament id it asks for the promotion's main board, whose id is the promotion's
  // own address. The site's setting is read at each call and decides which store loads the board.
  function loadMore(tournamentId?: number | string): Promise<void> {
    const request = { actionUrl: boardKey.value, id: String(tournamentId ?? boardKey.value) }
    return siteConfig.isLeaderboardV2Enabled
      ? useLeaderBoardStoreV2().getLeaderBoardV2(request)
      : boards.getLeaderBoard(request)
  }

  // At once, and not before the mount: by then the owner's first load has emptied the lists.
  if (!store.promotionsLoaded && store.customerCategory && isLoggedIn.value)
    store.fetchPromotions(store.customerCategory).catch(reportQuietly)
  // The board is shared, so only its owner may empty it. A button that did the same on unmount
  // would clear the board still shown beside it.
  if (ownsLeaderBoard) onBeforeUnmount(() => boards.resetLeaderBoard())

  // The navigation comes first in the object, so a key of the same name below it would win.
  return {
    ...usePromotionNavigation(),
    actionUrl,
    board,
    terms,
    currentPromotion,
    promotionButton,
    currentPromoLeaderboardDate,
    leaderBoard,
    leaderBoardProperties,
    haveLeaderBoard: computed(() => leaderBoard.value.length > 0),
    isLeaderBoardPromo: computed(() => {
      const type = store.promotion?.promotionType
      return type === PromoActionType.LEADERBOARD_EG || type === PromoActionType.LEADERBOARD_SPORTS
    }),
    analyticsData: computed(() => getAnalyticsData(store.promotion, currency.value)),
    isDoingActionButton: computed(() => store.isDoingActionButton),
    activateBonusCodeSuccess: computed(() => bonuses.activateBonusCodeSuccess),
    clearActivateBonusCodeSuccess: bonuses.clearActivateBonusCodeSuccess,
    getLeaderBoard: boards.getLeaderBoard,
    loadPromotionDetails: store.loadPromotionDetails,
    setOpenedActiveUrl: store.setOpenedActiveUrl,
    doButtonAction,
    loadMore,
    // The target is read at the time of the call, so the screen may set it long after setup.
    scrollToLeaderBoard: () => scrollTo(board.value),
    scrollToTerms: () => scrollTo(terms.value),
  }
}
