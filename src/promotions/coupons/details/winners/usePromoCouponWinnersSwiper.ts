/*
 * Drives the tabs of winners by stage, with the pages of prizes under them. Choosing a tab sets
 * the active id and loads that stage's prizes into the shared store; the results and the
 * pagination are then computed from the store. A customer who has won may get one more tab with
 * their own prizes. The first tab is chosen and loaded during setup, without waiting for a call
 * from the component.
 */
import { computed, ref, watch } from 'vue'
import { CampaignPrizesFilter } from '@/api/enums/promotions'
import type { CouponDetailsStage } from '@/api/types/promotions/coupons'
import { ServerDate } from '@/kernel/time/ServerDate'
import { calculateActiveStage } from '@/promotions/coupons/couponStages'
import { usePromoCouponStore } from '@/promotions/coupons/usePromoCouponStore'
import { usePromotionDates } from '@/promotions/shared/usePromotionDates'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export interface CouponWinnersProps {
  stages: readonly CouponDetailsStage[]
  /** Whose winners are loaded. */
  couponsCampaignId: number
  /** The customer has won something. */
  hasPrizes: boolean
  /** The stages after it have no winners yet. */
  currentStageNumber: number
  /** The last draw is over. */
  isLastStageFinished: boolean
  /** The final is that of the super coupons. */
  hasSuperCoupons: boolean
}

/**
 * Stages are numbered from 1, which leaves 0 free as the id of the customer's own tab. The code
 * below relies on it being falsy.
 */
const MY_PRIZES = 0
const DEFAULT_PRIZES_PER_PAGE = 10

export function usePromoCouponPrizesPagination<Item>(source: () => readonly Item[] | undefined) {
  const siteConfig = useSiteConfigStore()
  const currentPage = ref(1)
  // A limit that is missing, 0 or not a number falls back to the default, which also keeps the
  // page count from being divided by zero.
  const size = computed(() => Number(siteConfig.couponCampaignPrizesPreviewLimit) || DEFAULT_PRIZES_PER_PAGE)

  // A new list starts from its first page; otherwise page 3 of a long list would show nothing in a
  // short one.
  watch(source, () => (currentPage.value = 1))

  // With 25 prizes and a size of 10 there are 3 pages, and the third is slice(20, 30) with the
  // last 5. An empty or missing list still counts as one page.
  return {
    currentPage,
    totalPages: computed(() => Math.max(1, Math.ceil((source()?.length ?? 0) / size.value))),
    paginatedPrizes: computed(
      () => source()?.slice((currentPage.value - 1) * size.value, currentPage.value * size.value) ?? [],
    ),
  }
}

export function usePromoCouponWinnersSwiper(props: CouponWinnersProps) {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { formatFullDate } = usePromotionDates()
  const store = usePromoCouponStore()

  const activeId = ref(MY_PRIZES)
  const hasOwnTab = computed(() => isLoggedIn.value && props.hasPrizes && props.stages.length > 1)
  // The id is one more than the index of its stage. The customer's own tab looks up index -1,
  // finds no stage and gets 0, so its draw counts as over.
  const drawEnd = computed(() => props.stages[activeId.value - 1]?.translationEnd ?? 0)

  /** "disabled" tells only of a tab that brings nothing new: each of them takes taps. */
  function getLocator(id: number) {
    const active = id === activeId.value
    // With stage 2 current, the tab of stage 3 is marked as disabled and so is the open one.
    return { el: 'promo-coupon-winners-swiper__tab', active, disabled: active || id > props.currentStageNumber }
  }

  const tabsItems = computed(() => {
    const finalKey = props.hasSuperCoupons
      ? 'TOVU_COUPON_PROMOTIONS_PRIZES_TAB_SUPER_COUPONS_FINAL_STAGE_LABEL'
      : 'TOVU_COUPON_PROMOTIONS_PRIZES_TAB_FINAL_STAGE_LABEL'
    const tabs = props.stages.map(({ stageNumber }, index) => {
      const id = stageNumber ?? index + 1
      return {
        id,
        locator: getLocator(id),
        isDimmed: id > props.currentStageNumber,
        label:
          id === props.stages.length
            ? $t(finalKey)
            : $t('TOVU_COUPON_PROMOTIONS_WINNERS_TAB_STAGE_LABEL', { number: String(id) }),
      }
    })
    return hasOwnTab.value
      ? [
          ...tabs,
          {
            id: MY_PRIZES,
            locator: getLocator(MY_PRIZES),
            label: $t('TOVU_COUPON_PROMOTIONS_WINNERS_TAB_MY_PRIZES_LABEL'),
          },
        ]
      : tabs
  })

  async function onChangeTab(id: number) {
    // Set before the wait, so the tab and its draw date change at once while the prizes are still
    // loading.
    activeId.value = id
    // The customer's own tab has no stage, so it sends stage 1 together with the filter for their
    // prizes.
    await store.loadCouponPrizes(props.couponsCampaignId, id || 1, id === MY_PRIZES ? CampaignPrizesFilter.MINE : 'ALL')
  }

  // Runs once, so a later change of the props does not move the customer to another tab.
  void onChangeTab(
    hasOwnTab.value && props.isLastStageFinished
      ? MY_PRIZES
      : calculateActiveStage(props.stages, 'couponGenerationEnd') + 1,
  )

  /** Each load reads the clock again, as the draw may end while the page is open. */
  const results = computed(() => {
    const { couponPrizesStatus: status, couponPrizes } = store
    const isDrawn = ServerDate.now() >= drawEnd.value
    return {
      // Before the draw there is nothing to miss.
      status: status === 'failed' && !isDrawn ? 'ready' : status,
      isStub: !isDrawn || !couponPrizes?.prizes.length,
    }
  })

  return {
    ...usePromoCouponPrizesPagination(() => store.couponPrizes?.prizes),
    activeId,
    tabsItems,
    isMyList: computed(() => activeId.value === MY_PRIZES),
    results,
    resultsDate: computed(() => formatFullDate(drawEnd.value)),
    onChangeTab,
  }
}
