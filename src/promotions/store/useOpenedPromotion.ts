/*
 * Loads the details of a promotion by its action URL, lays them over the shared records and
 * derives what the page shows about the opened one. An address is opened first, then its answer
 * goes through the checks for overtaking and logout into storePromotions, and the computed values
 * follow from the record found under the opened address. Participation and failures are kept
 * beside the records, by action URL, so a promotion can be reloaded while a different one is open.
 */
import { storeToRefs } from 'pinia'
import { computed, shallowReactive } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiPromotionIsUnavailableError, GqlApiPromotionNotFoundError } from '@/api/errors/subRequestErrors'
import { getPromotionDetails } from '@/api/operations/promotions/details'
import type { PromotionDetails, PromotionDetailsResult } from '@/api/types/promotions/promotions'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { readRecord } from '@/kernel/guards/readAnswer'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import type { LoadStatus } from '@/kernel/load/useLoad'
import { getLeaderBoardPageSize } from '@/promotions/leaderboards/getLeaderBoardPageSize'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { readPromotion } from './promotionRecord'
import { shouldShowWagerTimer } from './promotionStatus'
import { useOpenedPromotionAddressStore } from './useOpenedPromotionAddressStore'
import type { PromotionLists } from './usePromotionLists'
import { type WagerProgressData, withWagerProgress } from './wagerProgress'

type Details = PromotionDetailsResult & { promotion: PromotionDetails }

/** The details of promotions, and the one that a page shows. */
export function useOpenedPromotion({ promotions, storePromotions }: PromotionLists) {
  const unlessLoggedOut = useUnlessLoggedOut()
  // One guard for each action URL, so that a newer load overtakes an older one of the same
  // promotion but not a load of another.
  const guards = new Map<string, ReturnType<typeof createOvertakingGuard>>()
  const participationByActionUrl = shallowReactive(new Map<string, boolean>())
  const failedActionUrls = shallowReactive(new Set<string>())
  const { actionUrl: openedActionUrl } = storeToRefs(useOpenedPromotionAddressStore())

  const promotion = computed(() => (openedActionUrl.value ? promotions.value.get(openedActionUrl.value) : undefined))
  const isBeforeStart = computed(
    () => !!promotion.value?.isShowStartDateCountdown && !promotion.value.isShowEndDateCountdown,
  )

  /** A record from a list alone is not ready: only the details bring the field of the button, be it empty. */
  const detailsStatus = computed((): LoadStatus => {
    if (!openedActionUrl.value) return 'idle'
    // An empty button is stored as null and so counts as ready; undefined means that no details
    // have come. A record that has its button stays ready even if a later reload fails.
    if (promotion.value?.actionButton !== undefined) return 'ready'
    return failedActionUrls.has(openedActionUrl.value) ? 'failed' : 'loading'
  })

  const counterTimestamp = computed(() => {
    const { startDateCountdown, endDateNumber, sportBonus } = promotion.value ?? {}
    // Before the start the start time counts; otherwise the deadline of the wager if its timer is
    // to be shown, else the end of the promotion. With none of them the result is 0.
    if (isBeforeStart.value) return startDateCountdown ?? 0
    const deadline = sportBonus?.wagerExpiredAt
    return (shouldShowWagerTimer(deadline, sportBonus?.state) ? deadline : endDateNumber) ?? 0
  })

  /** Rejects only for a promotion that is unknown or unavailable; any other failure gives `null`. */
  async function fetchPromotionDetails(actionUrl: string): Promise<Details | null> {
    if (!actionUrl) return null
    try {
      const options = { actionUrl, pageSize: getLeaderBoardPageSize(), ts: 0 }
      const answer = await getPromotionDetails(useGraphqlClient(), { options })
      return { ...answer, promotion: readPromotion(readRecord(answer?.promotion)) }
    } catch (error) {
      if (error instanceof GqlApiPromotionIsUnavailableError || error instanceof GqlApiPromotionNotFoundError)
        throw error
      reportQuietly(error)
      return null
    }
  }

  /** Stores the details without opening them. */
  async function reloadDetails(actionUrl: string): Promise<void> {
    const unlessOvertaken = guards.get(actionUrl) ?? createOvertakingGuard()
    guards.set(actionUrl, unlessOvertaken)
    // Forgetting the last failure before the request lets the status go from failed back to
    // loading while the retry runs.
    failedActionUrls.delete(actionUrl)
    const details = await unlessLoggedOut(unlessOvertaken(fetchPromotionDetails(actionUrl)))
    // Null stands for a failed request; any other empty outcome leaves without marking a failure
    // or touching the records.
    if (details === null) failedActionUrls.add(actionUrl)
    if (!details) return
    const { promotion: record, isCustomerParticipating } = details
    // The requested address overrides the one in the answer, so the record lands under the key
    // that the page looks up. Null in place of a missing button is what turns detailsStatus to
    // ready.
    storePromotions([{ ...record, actionUrl, actionButton: record.actionButton ?? null }])
    participationByActionUrl.set(actionUrl, !!isCustomerParticipating)
  }

  async function loadPromotionDetails(actionUrl: string): Promise<void> {
    if (!actionUrl) return
    openedActionUrl.value = actionUrl
    await reloadDetails(actionUrl)
  }

  function updateSportBonusWagerProgress(data: WagerProgressData) {
    const bonus = promotion.value?.sportBonus
    if (!bonus?.wager?.requirements) return
    // Just the bonus is handed over; the merge in storePromotions keeps the other fields of the
    // record.
    storePromotions([{ actionUrl: openedActionUrl.value, sportBonus: withWagerProgress(bonus, data) }])
  }

  onLogout(() => participationByActionUrl.clear())

  return {
    participationByActionUrl,
    openedActionUrl,
    promotion,
    detailsStatus,
    isBeforeStart,
    counterTimestamp,
    isCustomerParticipating: computed(() => participationByActionUrl.get(openedActionUrl.value)),
    hasCounter: computed(
      () => !!(promotion.value?.isShowStartDateCountdown || promotion.value?.isShowEndDateCountdown),
    ),
    isBlockParticipationButton: computed(() => !!promotion.value?.isBlockParticipationButton),
    fetchPromotionDetails,
    reloadDetails,
    loadPromotionDetails,
    setOpenedActiveUrl: (actionUrl = '') => void (openedActionUrl.value = actionUrl),
    updateSportBonusWagerProgress,
  }
}

export type OpenedPromotion = ReturnType<typeof useOpenedPromotion>
