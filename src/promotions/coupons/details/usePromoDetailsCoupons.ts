/*
 * Holds the state behind the page of one coupon promotion: its stages, the phase it is in, the
 * customer's coupons and which modal is open. The phase is derived from the promotion's dates and
 * the server's clock, while the coupons come from a shared store that is loaded for the current
 * campaign. The functions that open a modal first report the click and then set the ref that the
 * page watches. A query parameter can open the info modal on arrival.
 */
import { computed, onMounted, ref, watch } from 'vue'
import { ParticipationStatus } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import { ServerDate } from '@/kernel/time/ServerDate'
import { reportCouponClick, toReportedCampaign } from '@/promotions/coupons/couponAnalytics'
import { CouponsVaultTabId } from '@/promotions/coupons/couponEnums'
import {
  calculateActiveStage,
  findCouponCollectionStage,
  getStages,
  hasPassed,
  isCouponPromotionFinished,
} from '@/promotions/coupons/couponStages'
import { usePromoCouponStore } from '@/promotions/coupons/usePromoCouponStore'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface CouponDetailsProps {
  promotion: Promotion
  /** Its start has passed. */
  isPromoCouponStarted: boolean
}

/** Reads the clock once for each record: the page moves to the next phase by loading the promotion again. */
export function usePromoDetailsCoupons(props: CouponDetailsProps) {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const { isLoggedIn } = useIsLoggedIn()
  const store = usePromoCouponStore()

  const isInfoModalShown = ref(false)
  /** The tab on which the customer's coupons are open. */
  const myCouponsTab = ref<CouponsVaultTabId>()

  const campaignId = computed(() => props.promotion.couponDetails?.campaignId)
  const stages = computed(() => getStages(props.promotion))

  // A missing date counts as 0, that is, as long past. With the collection ending at 100 and the
  // draw at 200, a participant's isAllStepsCompleted holds up to 99 and is false from 100 on,
  // while isLastStageFinished becomes true at 201, since its comparison is strict.
  const phase = computed(() => {
    const now = ServerDate.now()
    const { couponGenerationEnd, translationEnd, participationInfo } = props.promotion.couponDetails ?? {}
    return {
      currentStageNumber: calculateActiveStage(stages.value, 'translationEnd'),
      collectionStageNumber: findCouponCollectionStage(stages.value)?.stageNumber ?? 0,
      isAllStepsCompleted:
        participationInfo?.status === ParticipationStatus.FULFILLED && now < (couponGenerationEnd ?? 0),
      isCouponsGenerationFinished: hasPassed(couponGenerationEnd, now) && now < (translationEnd ?? 0),
      isLastStageFinished: now > (translationEnd ?? 0),
      isFinished: isCouponPromotionFinished(stages.value),
    }
  })

  const report = (text: string, label: string) =>
    reportCouponClick(CommonEvent.ACTION_BUTTON, toReportedCampaign(props.promotion), {
      click_text: text,
      event_label: label,
    })

  function showInfo() {
    report('How does it work?', 'Required steps modal | Promo details')
    isInfoModalShown.value = true
  }

  function showCouponsModal() {
    report($t('TOVU_PROMO_COUPON_COUPON_BUTTON'), 'Your coupons modal')
    // Setting the tab is what opens the modal. The test is for exactly 0, so a total that is not
    // known yet leads to the regular tab.
    myCouponsTab.value = store.userTotalCoupons === 0 ? CouponsVaultTabId.SUPER : CouponsVaultTabId.REGULAR
  }

  function showCouponsHistoryModal() {
    report($t('TOVU_PROMO_COUPON_COUPON_HISTORY_BUTTON'), 'Your coupons modal')
    myCouponsTab.value = CouponsVaultTabId.HISTORY
  }

  // Does nothing for a guest or for a promotion without a campaign. The null check lets a campaign
  // id of 0 through.
  async function loadCoupons() {
    if (isLoggedIn.value && campaignId.value != null) await store.loadCampaignCoupons(campaignId.value)
  }

  // The first load starts during setup. Later ones follow a change of campaign and not a login,
  // for which loadCoupons is also returned to the caller.
  watch(campaignId, loadCoupons, { immediate: true })

  onMounted(async () => {
    // The rest of the query is kept, so that other parameters survive the replacement below.
    const { showInfoModal, ...query } = route.query
    if (showInfoModal !== 'true') return
    // Left in the address, it would open the modal again with each reload.
    await router.replace({ query })
    showInfo()
  })

  // Lists of prizes may contain empty entries, so hasStagePrizes looks for a real one: a stage
  // whose prizes are [null] does not count.
  return {
    isLoggedIn,
    campaignId,
    stages,
    phase,
    hasSuperCoupons: computed(() => !!props.promotion.couponDetails?.superCouponsEnabled),
    hasStagePrizes: computed(() => stages.value.some(({ prizes }) => prizes?.some(Boolean))),
    customerCoupon: computed(() => store.customerCoupons?.find((campaign) => campaign.campaignId === campaignId.value)),
    isInfoModalShown,
    myCouponsTab,
    showInfo,
    showCouponsModal,
    showCouponsHistoryModal,
    loadCoupons,
  }
}
