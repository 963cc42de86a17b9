/*
 * Runs the cashback side of a promotion page: joining, perhaps by way of an information modal, and
 * leaving after a question. The promotion's type and the customer's part in it come from the
 * promotions store, while the mutations, rounds and amount belong to the cashback store. Both
 * presses are given the page's reload, which brings the two stores back in line with the server.
 * Analytics events are pushed before the mutation they announce.
 */
import { computed, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PromoActionType } from '@/api/enums/promotions'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { isNumber } from '@/kernel/guards/guards'
import { keepReadable, optional } from '@/kernel/guards/readAnswer'
import { askToRefuse } from '@/promotions/details/button/askToRefuse'
import { getBonusRewardPayload, getCategoryRewardPayload } from '@/promotions/details/rewardPayloads'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { DialogAction, ModalWidth } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { ModalButtonClick } from '@/ui-kit/modals/dialogs/useBaseModalActions'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

/** Joining and leaving the cashback. `reload` runs after the mutation, and so reads what it has done. */
export function usePromotionCashback(reload: () => Promise<unknown>) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const { isLoggedIn } = useIsLoggedIn()
  const siteConfig = useSiteConfigStore()
  const store = usePromotionsStore()
  const cashback = useCashbackStore()

  const isCashbackInfoModal = ref(false)
  const isCashback = computed(() => store.promotion?.promotionType === PromoActionType.EGS_CASHBACK)
  // The store's participation flag belongs to whichever promotion is open, so the type is checked
  // as well; joining a tournament does not count here.
  const isCustomerParticipatingCashback = computed(() => isCashback.value && !!store.isCustomerParticipating)

  const { press: confirmCashback, isPending: isConfirming } = usePress(cashback.confirmCashback, {
    // The refusal flag is lowered here for a customer who left earlier and has now joined again.
    onDone: () => cashback.setCashbackRefused(false),
    onSettled: reload,
  })

  // The store wraps the failure, but only the server's own error tells a refusal from a lost answer.
  const { press: leaveCashback, isPending: isRefusing } = usePress(
    () => cashback.refuseCashback().catch((error: Error) => Promise.reject(error.cause ?? error)),
    { onSettled: reload },
  )

  // Computed so that the confirm button follows isConfirming while the modal is still up.
  const modalCashbackInfoProps = computed((): DialogOptions => ({
    iconName: CommonIconName.ATTENTION_OUTLINE,
    width: ModalWidth.SMALL,
    isCentered: true,
    title: $t('TOVU_CASHBACK_IMPORTANT_INFO_TITLE'),
    confirmMessage: $t('TOVU_CASHBACK_IMPORTANT_INFO_TEXT'),
    buttons: [
      {
        action: DialogAction.CONFIRM,
        kind: ButtonKind.PRIMARY,
        label: $t('TOVU_CASHBACK_IMPORTANT_INFO_ACCEPT'),
        isLoading: isConfirming.value,
      },
      { action: DialogAction.MODAL_CLOSE, kind: ButtonKind.TRANSPARENT, label: $t('TOVU_CLOSE') },
    ],
  }))

  useCloseOnBack(() => (isCashbackInfoModal.value = false), isCashbackInfoModal)
  // Its button would act on the next customer, or under another promotion.
  watch([isLoggedIn, () => store.openedActionUrl], () => (isCashbackInfoModal.value = false))

  // With the loyalty modal enabled this only opens it, and the mutation waits for CONFIRM in
  // onButtonClick. A resolved promise therefore does not mean that the customer has joined.
  async function joinCashback() {
    if (siteConfig.isCashbackLoyaltyModalEnabled) isCashbackInfoModal.value = true
    else await confirmCashback()
  }

  // Any action but CONFIRM counts as closing: it is reported with 'Close' and sends no mutation.
  async function onButtonClick({ action }: ModalButtonClick) {
    const isAccepted = action === DialogAction.CONFIRM
    // Pushed before the mutation, because the reload that comes with it may replace
    // store.promotion, and the report should describe what was on screen at the click.
    analytics.pushDL(isAccepted ? CommonEvent.CTA_BUTTON : CommonEvent.ACTION_BUTTON, {
      event_action: action,
      click_text: isAccepted ? 'Confirm' : 'Close',
      message: action,
      ...getBonusRewardPayload(store.promotion),
    })
    if (isAccepted) await confirmCashback()
    // Comes after the await, so the modal keeps its loading button until the confirmation has
    // ended; closing it first would hide the progress.
    isCashbackInfoModal.value = false
  }

  async function refuseCashback() {
    // Taken before the question is asked. The store may hold another record by the time of the
    // answer, and both reports must name the promotion that the question was about.
    const { promotion } = store
    const message = $t('TOVU_BONUSES_REFUSE_CASHBACK_CONFIRM_MESSAGE')
    const report = { event_action: 'Promo alert refuse cashback modal click', message }
    // Anything but a yes ends here with a 'Cancel' report, and leaveCashback is not called.
    if (!(await askToRefuse({ title: $t('TOVU_BCAMPAIGN_OPT_OUT_CONFIRMATION_TITLE'), confirmMessage: message }))) {
      return analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        ...report,
        click_text: 'Cancel',
        ...getBonusRewardPayload(promotion),
      })
    }
    analytics.pushDL(CommonEvent.CTA_BUTTON, {
      ...report,
      click_text: $t('TOVU_BONUSES_REFUSE_BUTTON'),
      ...getCategoryRewardPayload(promotion),
    })
    await leaveCashback()
  }

  // Leaving is offered when three things hold together: a session, the cashback store's
  // isRefuseAvailable, and participation in this very cashback. The rounds and the amount come
  // from the cashback store, not from the promotion record, so they depend on its own load.
  return {
    isCashback,
    isCustomerParticipatingCashback,
    isCashbackPromoRefuse: computed(
      () => isLoggedIn.value && cashback.isRefuseAvailable && isCustomerParticipatingCashback.value,
    ),
    rounds: computed(() => keepReadable(cashback.cashback.cashback?.rounds, { cashbackAmount: optional(isNumber) })),
    cashbackAmount: computed(() => cashback.cashbackAmount),
    isCashbackInfoModal,
    modalCashbackInfoProps,
    isConfirming,
    isRefusing,
    joinCashback,
    onButtonClick,
    refuseCashback,
  }
}
