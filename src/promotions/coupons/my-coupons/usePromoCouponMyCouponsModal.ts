/*
 * Runs the modal with the customer's coupons in one campaign, opened either from the promotion's
 * page or from the storage page. One load fetches the promotion's details and the coupons
 * together, and the tabs, lists, description and main button are computed from that record. The
 * chosen tab decides which list is shown, and the dates of the stages decide what the main button
 * does. Actions either send events to the parent or open the promotion's page, depending on where
 * the modal was opened.
 */
import { computed, type EmitFn, nextTick, ref, watch } from 'vue'
import { ParticipationStatus, ParticipationStepType } from '@/api/enums/promotions'
import type { CampaignCoupon, CouponDetails, CustomerCouponPromo } from '@/api/types/promotions/coupons'
import type { Promotion } from '@/api/types/promotions/promotions'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { ServerDate } from '@/kernel/time/ServerDate'
import { getCouponCardAnalyticsStatus, reportCouponClick } from '@/promotions/coupons/couponAnalytics'
import { CouponsVaultTabId } from '@/promotions/coupons/couponEnums'
import { getStages, hasPassed, putFirst, withoutHoles } from '@/promotions/coupons/couponStages'
import { openCouponPromotion } from '@/promotions/coupons/openCouponPromotion'
import { fetchCampaignCoupons } from '@/promotions/coupons/usePromoCouponStore'
import { usePromotionNavigation } from '@/promotions/details/usePromotionNavigation'
import { isPromotion } from '@/promotions/store/promotionRecord'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCopyToClipboard } from '@/ui-kit/clipboard/useCopyToClipboard'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const { REGULAR, SUPER, HISTORY } = CouponsVaultTabId
/** A customer may hold thousands, too many to draw at once. */
const COUPONS_PER_STEP = 60

export interface MyCouponsModalProps {
  /** The campaign; that of the open promotion without it, as the customer may only just have joined. */
  promotion?: CustomerCouponPromo
  /**
   * Feeds the analytics status here: without it the draw is reported as still going on.
   */
  isFinished?: boolean
  /** Opened from the storage page, and not from the promotion's own. */
  isOnCouponsStorage?: boolean
  /** Only the history is kept to; of the other two tabs the one with coupons opens. */
  initialTabId?: CouponsVaultTabId
}

export type MyCouponsModalEvents = { 'close-coupons-modal': []; 'get-coupons': []; 'show-info-modal': [] }

/**
 * Joining must be present and completed, while a deposit counts just where the promotion asks for
 * one. A completed CONFIRMATION with an open BET gives true; with an open DEPOSIT it gives false.
 */
function areStepsDone(details?: CouponDetails | null): boolean {
  const steps = withoutHoles(details?.participationInfo?.stepsToParticipate)
  const find = (type: ParticipationStepType) => steps.find((step) => step.type === type)
  const deposit = find(ParticipationStepType.DEPOSIT)
  return !!find(ParticipationStepType.CONFIRMATION)?.completed && (!deposit || !!deposit.completed)
}

export function usePromoCouponMyCouponsModal(props: MyCouponsModalProps, emit: EmitFn<MyCouponsModalEvents>) {
  const { $t } = useI18n()
  const store = usePromotionsStore()
  const { goToResults } = usePromotionNavigation()

  // Taken once during setup, so neither a new prop nor another promotion in the store changes the
  // campaign of an open modal.
  const campaign = props.promotion ?? {
    campaignId: store.promotion?.couponDetails?.campaignId,
    promotion: store.promotion,
  }
  // Left undefined, it lets activeTab choose by what has been loaded. Once the component sets it,
  // the customer's choice wins, also after a reload.
  const chosenTab = ref(props.initialTabId === HISTORY ? HISTORY : undefined)

  const vault = useCustomerLoad(async () => {
    // The coupons show without the details too: those only word the main button.
    const answer = await store.fetchPromotionDetails(campaign.promotion?.actionUrl ?? '').catch(reportQuietly)
    // An answer that is not a valid promotion is treated like a failed request: the details stay
    // undefined and the load goes on.
    const details = answer && isPromotion(answer.promotion) ? answer.promotion : undefined
    // The campaign id from the fresh details comes first, and the one known at opening is the
    // fallback. A failure of this request is not caught here, so it fails the whole load, unlike
    // one of the details.
    return { details, ...(await fetchCampaignCoupons(details?.couponDetails?.campaignId ?? campaign.campaignId ?? 0)) }
  })
  const held = vault.data

  const activeTab = computed(() => {
    // Before the load this is falsy, so the regular tab is open at first. With a total of 0 and 3
    // super coupons the super tab takes over; with 0 of both the regular one stays.
    const hasOnlySuper = held.value?.total === 0 && held.value.superCouponsEnabled && held.value.superCouponsTotal > 0
    return chosenTab.value ?? (hasOnlySuper ? SUPER : REGULAR)
  })
  const isSuper = computed(() => activeTab.value === SUPER)
  // This is the count given by the server and not the length of the list. On the history tab it is
  // that of the regular coupons.
  const total = computed(() => (isSuper.value ? held.value?.superCouponsTotal : held.value?.total) ?? 0)
  // Winning coupons are moved to the front, so they fall within the first portion drawn and are
  // not hidden behind the button for more.
  const coupons = computed(() =>
    putFirst((isSuper.value ? held.value?.superCoupons : held.value?.coupons) ?? [], ({ winning }) => winning),
  )
  const drawnCount = ref(COUPONS_PER_STEP)
  // A tab opened anew starts with one portion again, however far the other one was unfolded.
  watch(activeTab, () => (drawnCount.value = COUPONS_PER_STEP))

  const tabs = computed(() => {
    const { superCouponsEnabled, expirationEnabled } = held.value ?? {}
    const regular = expirationEnabled
      ? 'TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_TAB_LABEL_REGULAR_STAGE'
      : 'TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_TAB_LABEL_REGULAR'
    const items = [{ id: REGULAR, label: $t(regular) }]
    if (superCouponsEnabled) items.push({ id: SUPER, label: $t('TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_TAB_LABEL_SUPER') })
    if (expirationEnabled)
      items.push({ id: HISTORY, label: $t('TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_TAB_LABEL_HISTORY') })
    return items
  })

  const description = computed((): { text: string; link?: string } => {
    // The empty texts come first, as they apply to both kinds of coupons and are the ones that may
    // carry a link.
    if (total.value === 0) {
      const [text, link] = isSuper.value
        ? [
            'TOVU_COUPON_PROMOTIONS_MY_SUPER_COUPONS_DESCRIPTION_EMPTY',
            'TOVU_COUPON_PROMOTIONS_MY_COUPONS_HOW_TO_SUPER_COUPONS',
          ]
        : [
            'TOVU_COUPON_PROMOTIONS_MY_COUPONS_DESCRIPTION_EMPTY',
            'TOVU_COUPON_PROMOTIONS_MY_COUPONS_HOW_TO_REGULAR_COUPONS',
          ]
      const details = held.value?.details
      // It opens the promotion's questions, and not every promotion has some.
      const hasAnswer = !details || !!details.howWorksItems?.length
      return { text: $t(text), link: hasAnswer ? $t(link) : undefined }
    }
    if (isSuper.value) return { text: $t('TOVU_COUPON_PROMOTIONS_SUPER_COUPONS_DESCRIPTION') }
    return {
      text: $t(
        held.value?.expirationEnabled
          ? 'TOVU_COUPON_PROMOTIONS_MY_COUPONS_EXPIRATION_DESCRIPTION'
          : 'TOVU_COUPON_PROMOTIONS_MY_COUPONS_DESCRIPTION',
      ),
    }
  })

  const close = () => emit('close-coupons-modal')

  // On the promotion's own page the winners lie behind the modal. It is closed first, and the tick
  // lets that reach the page before goToResults runs. From the storage page the query parameter
  // carries the wish to the page that opens.
  async function showWinners() {
    if (props.isOnCouponsStorage) return openCouponPromotion(campaign.promotion, 'scrollToWinners')
    close()
    await nextTick()
    goToResults()
  }

  // Closing is enough on the promotion's own page, as the details are already there underneath.
  async function showDetails() {
    close()
    if (props.isOnCouponsStorage) await openCouponPromotion(campaign.promotion)
  }

  // The order of the checks matters. Once the first stage's draw is over the button leads to the
  // winners, even if a later stage is still collecting. With no draw over and the last collection
  // ended there is nothing to do, so there is no button. Before that, the customer's steps decide
  // between getting coupons and reading the details.
  const mainButton = computed((): { label: string; act: () => unknown } | undefined => {
    const stages = getStages(held.value?.details)
    if (hasPassed(stages[0]?.translationEnd))
      return { label: $t('TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_LOOK_AT'), act: showWinners }
    if (hasPassed(stages.at(-1)?.couponGenerationEnd)) return undefined
    return areStepsDone(held.value?.details?.couponDetails)
      ? { label: $t('TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_GET_COUPONS'), act: () => emit('get-coupons') }
      : { label: $t('TOVU_COUPON_PROMOTIONS_YOUR_COUPONS_GET_DETAILS'), act: showDetails }
  })

  // Works without details too: a missing end date counts as 0, so the collection is reported as
  // over.
  function getAnalyticsStatus(details?: Promotion) {
    const { participationInfo, couponGenerationEnd, hasPrizes } = details?.couponDetails ?? {}
    return getCouponCardAnalyticsStatus({
      isParticipating: participationInfo?.status === ParticipationStatus.FULFILLED,
      isCouponCollection: ServerDate.now() < (couponGenerationEnd ?? 0),
      isDrawing: !props.isFinished,
      hasPrizes: !!hasPrizes,
      hasSuperPrize: getStages(details).some(({ prizes }) => prizes?.some((prize) => prize?.superPrize)),
    })
  }

  async function onMainButtonClick() {
    if (!mainButton.value) return
    // Without a promotion there is nothing to attach the report to, but the action below still
    // runs. The report goes first, as the action may close the modal or leave the page.
    if (campaign.promotion) {
      reportCouponClick(CommonEvent.CTA_BUTTON, campaign, {
        click_text: mainButton.value.label,
        event_label: `Coupon list vault modal | ${isSuper.value ? 'Super' : 'Average'} coupon`,
        status: getAnalyticsStatus(held.value?.details),
      })
    }
    await mainButton.value.act()
  }

  // From the storage page the wish travels in the query, and the promotion's page opens its info
  // modal when it mounts. Elsewhere the parent is told to do it.
  async function onHowToClick() {
    close()
    if (props.isOnCouponsStorage) await openCouponPromotion(campaign.promotion, 'showInfoModal')
    else emit('show-info-modal')
  }

  const copyCoupon = ({ id }: CampaignCoupon) =>
    useCopyToClipboard().copy({
      data: String(id),
      notificationText: $t('TOVU_COUPON_PROMOTIONS_COUPON_COPIED_TO_CLIPBOARD'),
    })

  // Started without waiting, so the modal is shown at once and follows the load through its
  // status.
  void vault.load()
  useCloseOnBack(close)

  return {
    status: vault.status,
    retry: vault.retry,
    tabs,
    activeTab,
    chosenTab,
    isSuper,
    total,
    coupons: computed(() => coupons.value.slice(0, drawnCount.value)),
    hasMoreCoupons: computed(() => coupons.value.length > drawnCount.value),
    // With 150 coupons the limit goes 60, 120, 180; at 180 it exceeds the list, so hasMoreCoupons
    // turns false. The count of winning coupons covers the whole list and not just the drawn part.
    showMoreCoupons: () => void (drawnCount.value += COUPONS_PER_STEP),
    wonCount: computed(() => coupons.value.filter(({ winning }) => winning).length),
    history: computed(() => held.value?.stages ?? []),
    hasSuperCoupons: computed(() => !!held.value?.superCouponsEnabled),
    description,
    mainButton,
    close,
    copyCoupon,
    onMainButtonClick,
    onHowToClick,
  }
}
