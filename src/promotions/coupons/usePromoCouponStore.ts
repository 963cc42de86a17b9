/*
 * Loads the customer's coupon campaigns, and on request the coupons and the prizes of one
 * campaign, in three separate loads with their own data and status. Each answer passes through a
 * reader from `couponAnswers` before it is kept. The campaigns are refreshed by `init`, which runs
 * on each change of login and can be called by a page; the other two wait for their load function
 * to be called.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getCampaignCouponsV2, getCouponCampaignPrizes } from '@/api/operations/promotions/coupons'
import { getCustomerCouponPromos } from '@/api/operations/promotions/lists'
import type { CouponCampaignPrizesInput } from '@/api/types/promotions/coupons'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { readCampaignCoupons, readCustomerCoupons, readPrizes } from './couponAnswers'

/** For a screen that keeps the answer to itself. Rejects when there is none. */
export async function fetchCampaignCoupons(campaignId: number) {
  return readCampaignCoupons(await getCampaignCouponsV2(useGraphqlClient(), { options: { campaignId } }))
}

async function fetchCouponCampaignPrizes(
  campaignId: number,
  stageNumber: number,
  filter: CouponCampaignPrizesInput['filter'],
) {
  return readPrizes(await getCouponCampaignPrizes(useGraphqlClient(), { options: { campaignId, stageNumber, filter } }))
}

async function fetchCustomerCoupons() {
  // The answer itself may be missing, in which case the reader is given undefined.
  const answer = await getCustomerCouponPromos(useGraphqlClient(), { options: {} }, { silent: true })
  return readCustomerCoupons(answer?.coupons)
}

/** The customer's coupon campaigns, and the coupons and the winners of the one on screen. */
export const usePromoCouponStore = defineStore('coupons', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const campaigns = useCustomerLoad(fetchCustomerCoupons)
  const coupons = useCustomerLoad(fetchCampaignCoupons)
  // Anyone may see the winners, but the list marks the customer's own.
  const prizes = useCustomerLoad(fetchCouponCampaignPrizes)
  const isMyCouponsModalShown = ref(false)

  const couponsHistoryData = computed(() => coupons.data.value?.stages ?? [])
  const hasExpirationCoupons = computed(() => !!coupons.data.value?.expirationEnabled)

  /** Where coupons expire, only those of the current stage count. */
  const userTotalCoupons = computed(() => {
    const stage = hasExpirationCoupons.value && couponsHistoryData.value.find(({ currentStage }) => currentStage)
    // With stages of 3 and 5 coupons, the second one current, and a total of 8, this gives 5 where
    // coupons expire and 8 where they do not. Without a current stage the total is used as well,
    // and 0 before anything has loaded.
    return (stage ? stage.couponCount : coupons.data.value?.total) ?? 0
  })

  async function init() {
    isMyCouponsModalShown.value = false
    // The pending check keeps a page's own call from starting a second refresh beside the one the
    // watcher began.
    if (isLoggedIn.value && !campaigns.isPending.value) await campaigns.refresh()
  }

  // A logout runs it too: the modal closes, and nothing is requested.
  watch(isLoggedIn, init, { immediate: true })

  return {
    customerCoupons: campaigns.data,
    customerCouponsStatus: campaigns.status,
    campaignCouponsStatus: coupons.status,
    userTotalCoupons,
    userTotalSuperCoupons: computed(() => coupons.data.value?.superCouponsTotal ?? 0),
    couponsHistoryData,
    hasExpirationCoupons,
    couponPrizes: prizes.data,
    couponPrizesStatus: prizes.status,
    isCouponPrizesLoading: prizes.isPending,
    isMyCouponsModalShown,
    init,
    loadCampaignCoupons: coupons.load,
    loadCouponPrizes: prizes.load,
    retryCouponPrizes: prizes.retry,
    // `void` keeps the assigned value from being returned.
    setIsMyCouponsModalShown: (value: boolean) => void (isMyCouponsModalShown.value = value),
  }
})
