/*
 * Loads the festival's promotion and turns it into the refs that the countdown and the store's
 * load order depend on. setFestivalDate fills these refs and then works out whether the festival
 * is over, while updatePromotionDetails runs a separate load whose result is exposed as
 * promotionUpdatedData and leaves the dates alone. Both go through fetchPromotion, with different
 * page sizes.
 */
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiPromotionIsUnavailableError, GqlApiPromotionNotFoundError } from '@/api/errors/subRequestErrors'
import { getPromotionDetails } from '@/api/operations/promotions/details'
import { isBoolean, isNumber, isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getLeaderBoardPageSize } from '@/promotions/leaderboards/getLeaderBoardPageSize'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const DETAILS_PAGE_SIZE = 6

/** The promotion behind the festival: its countdown, and the record that names its terms. */
export function useFestivalDates() {
  const client = useGraphqlClient()
  const siteConfig = useSiteConfigStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()

  /** What the intro counts down to: the start before it, and the end afterwards. */
  const festivalDate = ref(0)
  const festivalEndDate = ref(0)
  const isBeforeStart = ref(false)
  const isFestivalEnded = ref(false)
  // Raised by setFestivalDate and not lowered again here: the store resets it when it clears its
  // state.
  const isPromotionUnavailable = ref(false)

  async function fetchPromotion(actionUrl: string, pageSize: number) {
    const answer = await getPromotionDetails(client, { options: { actionUrl, pageSize, ts: 0 } })
    return readRecord(answer?.promotion, {
      isShowStartDateCountdown: optional(isBoolean),
      startDateCountdown: optional(isNumber),
      endDateNumber: optional(isNumber),
      termsOfActions: optional(isString),
    })
  }

  const details = useCustomerLoad((actionUrl: string) => fetchPromotion(actionUrl, DETAILS_PAGE_SIZE), {
    rejects: true,
  })

  function checkIsFestivalEnded() {
    // Zero stands for no known date and leaves the flag as it was. With a date of 1000 the flag is
    // false at 1000 and true from 1001.
    if (festivalDate.value > 0) isFestivalEnded.value = ServerDate.now() > festivalDate.value
  }

  async function setFestivalDate() {
    if (!siteConfig.festivalActionUrl) return
    try {
      const request = fetchPromotion(siteConfig.festivalActionUrl, getLeaderBoardPageSize())
      const promotion = await unlessLoggedOut(unlessOvertaken(request))
      // Without a promotion the earlier dates stay and the check at the end is skipped as well.
      if (!promotion) return
      isBeforeStart.value = !!promotion.isShowStartDateCountdown && !promotion.isShowEndDateCountdown
      festivalEndDate.value = promotion.endDateNumber ?? 0
      // A missing date becomes 0, which checkIsFestivalEnded passes over instead of taking it for
      // a moment long past.
      festivalDate.value = isBeforeStart.value ? (promotion.startDateCountdown ?? 0) : festivalEndDate.value
    } catch (error) {
      // These two errors are an expected state of the promotion and end up as a flag. Others are
      // rethrown, so callers have to catch them.
      if (!(error instanceof GqlApiPromotionIsUnavailableError || error instanceof GqlApiPromotionNotFoundError)) {
        throw error
      }
      isPromotionUnavailable.value = true
    }
    checkIsFestivalEnded()
  }

  // A failed refresh is logged and swallowed, so awaiting this does not reject because of it.
  async function updatePromotionDetails(actionUrl?: string | null) {
    if (!actionUrl) return
    await details
      .refresh(actionUrl)
      .catch((error: unknown) => logger.error('Something goes wrong with update promotion details', error))
  }

  return {
    festivalDate,
    festivalEndDate,
    isBeforeStart,
    isFestivalEnded,
    isPromotionUnavailable,
    promotionUpdatedData: details.data,
    checkIsFestivalEnded,
    setFestivalDate,
    updatePromotionDetails,
  }
}
