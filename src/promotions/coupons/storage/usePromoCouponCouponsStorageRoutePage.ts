/*
 * Feeds a page that lists the customer's coupon campaigns by state and opens a modal for one of
 * them. Tabs, sections and the selected campaign are computed from the store, so they follow each
 * load; only the open tab and the chosen id are kept here. `showModal` stores the id before it
 * opens the modal, and `getCoupons` then acts on that choice.
 */
import { computed, ref } from 'vue'
import { CouponCampaignState } from '@/api/enums/promotions'
import { CouponsTabId } from '@/promotions/coupons/couponEnums'
import { usePromoCouponStore } from '@/promotions/coupons/usePromoCouponStore'
import { usePromotionNavigation } from '@/promotions/details/usePromotionNavigation'
import { useI18n } from '@/stores/i18n/useI18n'

const { ALL, ACTIVE, EXPIRED } = CouponsTabId

export function usePromoCouponCouponsStorageRoutePage() {
  const { $t } = useI18n()
  const store = usePromoCouponStore()
  const { goToBet } = usePromotionNavigation()

  const activeTab = ref<CouponsTabId>(ALL)
  // An id that no loaded campaign has leaves `selected` undefined.
  const selectedId = ref(0)
  const campaigns = computed(() => store.customerCoupons ?? [])
  const selected = computed(() => campaigns.value.find(({ campaignId }) => campaignId === selectedId.value))
  const inState = (wanted: CouponCampaignState) => campaigns.value.filter(({ state }) => state === wanted)

  void store.init()

  // A section without items is dropped, and a tab other than ALL keeps only its own: with ACTIVE
  // open, `[ALL, EXPIRED]` lacks ACTIVE, so the expired section goes.
  return {
    activeTab,
    tabs: computed(() => [
      { id: ALL, label: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TAB_ALL_LABEL') },
      { id: ACTIVE, label: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TAB_ACTIVE_LABEL') },
      { id: EXPIRED, label: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TAB_EXPIRED_LABEL') },
    ]),
    sections: computed(() =>
      [
        {
          id: ACTIVE,
          title: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TITLE_ACTIVE_LABEL'),
          items: inState(CouponCampaignState.ACTIVE),
        },
        {
          id: EXPIRED,
          title: $t('TOVU_COUPON_PROMOTIONS_ARCHIVE_TITLE_EXPIRED_LABEL'),
          items: inState(CouponCampaignState.CLOSED),
        },
      ].filter(({ id, items }) => items.length > 0 && [ALL, id].includes(activeTab.value)),
    ),
    selected,
    showModal(campaignId: number) {
      selectedId.value = campaignId
      store.setIsMyCouponsModalShown(true)
    },
    // The flag goes in as a function, so it is read when asked for and not at the tap.
    getCoupons: () => goToBet(selected.value?.promotion?.actionUrl ?? undefined, () => store.isMyCouponsModalShown),
  }
}
