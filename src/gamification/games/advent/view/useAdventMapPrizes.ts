/*
 * Turns the store's rewards into the prize cards of the day and runs the collecting of one of
 * them. The cards are computed from the store's rewards and from collectingId, so a change of
 * either redraws them without further calls. The day's label and its local end are plain refs
 * instead, and have to be brought up to date with refreshDay before they are read.
 */
import { computed, ref } from 'vue'
import { BonusCampaignType } from '@/api/enums/bonuses'
import type { TovuImageFields } from '@/api/types/common'
import type { PackReward } from '@/api/types/gamification/packs'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import type { AdventMapTermsRequest } from '@/gamification/games/advent/page/useAdventMapTerms'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { DateTime } from '@/kernel/time/DateTime'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useLandingButtonsClickHandlers } from '@/promotions/shared/useLandingButtonsClickHandlers'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useI18n } from '@/stores/i18n/useI18n'

export interface AdventMapPrize extends AdventMapTermsRequest {
  rewardId: number
  rewardType: string
  title: string
  image?: TovuImageFields
  isCollected: boolean
  /** It is being collected. */
  loading: boolean
  /** It waits until another one has been collected. */
  disabled: boolean
  actionLabel: string
}

const DAY_PATTERN = 'dd MMMM'

/**
 * Other campaign types, and none at all, give undefined, so the bonuses page is opened without a
 * particular tab.
 */
function getBonusesCategory(campaignType?: string | null): ProfileBonusesActiveTab | undefined {
  if (campaignType === BonusCampaignType.SPORT) return ProfileBonusesActiveTab.SPORT
  return campaignType === BonusCampaignType.EGS ? ProfileBonusesActiveTab.GAME : undefined
}

export function useAdventMapPrizes() {
  const store = useAdventStore()
  const { $t } = useI18n()
  const { goToMyBonuses } = useLandingButtonsClickHandlers()
  // Undefined while nothing is being collected; it serves as the lock of collectPrize and drives
  // the loading and disabled flags.
  const collectingId = ref<number>()
  const dayLabel = ref('')
  // Used when the active pack has no closedAt, or one of 0. It stays 0 until refreshDay has run.
  const localDayEnd = ref(0)

  // While prize 7 is collected, its card is both loading and disabled, an uncollected prize 8 is
  // just disabled, and a prize collected earlier is neither, so its button to the bonuses keeps
  // working.
  function toPrize({ rewardId, type, collected, visualDetails, bonusDetails }: PackReward): AdventMapPrize {
    return {
      rewardId,
      rewardType: type,
      title: visualDetails?.title ?? '',
      image: visualDetails?.image ?? undefined,
      isCollected: !!collected,
      loading: collectingId.value === rewardId,
      disabled: !collected && collectingId.value !== undefined,
      actionLabel: collected
        ? $t('TOVU_LANDING_ADVENT_PRIZE_CARD_BONUSES_BUTTON')
        : $t('TOVU_LANDING_ADVENT_PRIZE_CARD_GET_BUTTON'),
      termsKey: bonusDetails?.termsOfActions || bonusDetails?.campaignTerms || '',
      campaignId: bonusDetails?.bonusCampaignId,
      campaignType: bonusDetails?.bonusCampaignType,
    }
  }

  const prizes = computed(() => store.rewards?.map(toPrize) ?? [])
  const findPrize = (id?: number) => prizes.value.find(({ rewardId }) => rewardId === id)

  function refreshDay() {
    dayLabel.value = useDateLocalizers().toFullLocaleDate(Date.now(), DAY_PATTERN)
    // The end of the device's day is moved by the time shift because the view compares it with the
    // server's clock.
    localDayEnd.value = DateTime.roundToDayEnd(Date.now()) + ServerDate.getTimeShift()
  }

  /** Answers whether this call left the prize collected. One prize is collected at a time. */
  async function collectPrize(rewardId: number): Promise<boolean> {
    if (collectingId.value !== undefined) return false
    collectingId.value = rewardId
    await store.collectPackReward(rewardId)
    collectingId.value = undefined
    // Looked up afresh, since the cards are rebuilt from the store; a card found before the
    // request would still say uncollected.
    return !!findPrize(rewardId)?.isCollected
  }

  // isDayDone also asks for a length, as every() is true for an empty list and the day would look
  // done before its prizes are there.
  return {
    prizes,
    dayLabel,
    dayEndTimestamp: computed(() => store.activePack?.closedAt || localDayEnd.value),
    isDayDone: computed(() => prizes.value.length > 0 && prizes.value.every(({ isCollected }) => isCollected)),
    findPrize,
    refreshDay,
    collectPrize,
    goToBonus: (campaignType?: string | null) => goToMyBonuses(getBonusesCategory(campaignType)),
  }
}
