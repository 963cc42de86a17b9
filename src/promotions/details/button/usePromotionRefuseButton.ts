/*
 * Holds the state and the steps of refusing the open promotion's bonus. One request function
 * serves both the preview and the real refusal, and `agreeToRefusal` runs the preview and the
 * questions in between. Bonus, campaign type and URL are fixed at the click, so a later change of
 * promotion does not redirect the refusal. The loading flag spans the whole run, dialogs and
 * reload included, and blocks a second click.
 */
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { CategoryType, PromoActionType } from '@/api/enums/promotions'
import type { Promotion } from '@/api/types/promotions/promotions'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { type RefusalTexts, useRefusalQuestion } from '@/bonuses/my-bonuses/useRefusalQuestion'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useFomoBonusNotification } from '@/notifications/front/useFomoBonusNotification'
import { getBonusRewardPayload } from '@/promotions/details/rewardPayloads'
import type { PromotionAnalyticsData } from '@/promotions/details/usePromotionDetailsCore'
import { getPromotionRewardAnalyticsPayload } from '@/promotions/store/promotionStatus'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useNavigationStore } from '@/stores/navigation/useNavigationStore'
import { usePress } from '@/stores/press/usePress'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { askToRefuse } from './askToRefuse'

/**
 * A promotion type without an entry cannot be refused here: the button is unavailable, and a click
 * stops before the first request.
 */
const CAMPAIGN_TYPES: Partial<Record<PromoActionType, BonusCampaignType>> = {
  [PromoActionType.SBC]: BonusCampaignType.SPORT,
  [PromoActionType.CBC]: BonusCampaignType.EGS,
}

interface Refusal {
  bonusId: number
  campaignType: BonusCampaignType
}

/** Asks the server what a refusal would cost, asks the customer, and then refuses. */
export function usePromotionRefuseButton(props: { analyticsData?: PromotionAnalyticsData }) {
  const { $t } = useI18n()
  const analytics = useAnalyticsService()
  const store = usePromotionsStore()
  const bonuses = useProfileBonusesStore()
  const navigation = useNavigationStore()
  const { showDialog } = useDialogs()
  const { agreeToRefusal } = useRefusalQuestion()
  const { checkAndHideNotification } = useFomoBonusNotification()

  const refuseButtonLoading = ref(false)
  const campaignType = computed(() =>
    store.promotion?.promotionType ? CAMPAIGN_TYPES[store.promotion.promotionType] : undefined,
  )

  // Only the `preview` flag differs between the question's request and the final one, so both
  // concern the same bonus.
  const refuse = async (refusal: Refusal, preview: boolean) =>
    readRecord(await bonuses.refuseBonus({ ...refusal, preview }))

  // The customer may have gone on to another promotion meanwhile, which must stay the open one.
  const reload = (actionUrl: string) =>
    Promise.all([
      navigation.fetchPromotionsNavigationConfig(),
      store.getPromotionsByCategoryType(CategoryType.CUSTOMER),
      store.loadPromotionDetailsWithPolling({ actionUrl, initial: actionUrl === store.openedActionUrl }),
    ])

  // `onDone` takes the bonus id from the refusal that was sent and not from the store, where
  // another promotion may be open by then.
  const { press: refuseForGood } = usePress((refusal: Refusal) => refuse(refusal, false), {
    onDone: (_, { bonusId }) => checkAndHideNotification(bonusId),
  })

  // Does nothing without `analyticsData`, whereas the other reports go out regardless. The order
  // of the fields matters: `analyticsData` may override the action and the message, but
  // `click_text` comes after it and stays the refuse button's.
  function reportPopup(event: CommonEvent, action: string) {
    if (!props.analyticsData) return
    analytics.pushDL(event, {
      event_action: action,
      message: $t('TOVU_BCAMPAIGN_OPT_OUT_CONFIRMATION_TITLE'),
      ...props.analyticsData,
      click_text: $t('TOVU_BONUSES_REFUSE_BUTTON'),
    })
  }

  function showFailure(failure: unknown, promotion: Promotion) {
    const { code, message } = toAbstractError(failure)
    // The two time fields are taken out under unused names, so that `reward` goes into the report
    // without them.
    const { time_to_start: _start, time_to_end: _end, ...reward } = getPromotionRewardAnalyticsPayload(promotion)
    analytics.pushDL(MarketingEvent.PROMO_BONUS_DECLINE, {
      event_action: 'Promo bonus decline completed',
      event_label: 'Error',
      ...reward,
      reward_type: promotion.promotionType === PromoActionType.CBC ? 'Egs bonus' : 'Sport bonus',
      error_code: String(code),
      message,
    })
    const title = $t('TOVU_BONUSES_REFUSE_FAILED_TITLE')
    showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: { title, confirmMessage: message, dataTestId: 'promo-bonuses-refuse-failed' },
    })
  }

  // Reports a declined question itself. A yes is left to `onRefuseClick`, because a changed amount
  // can bring a second question and only the final agreement counts.
  async function ask(texts: RefusalTexts, promotion: Promotion): Promise<boolean> {
    if (await askToRefuse({ ...texts, isTopBarHidden: true })) return true
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: 'Promo alert refuse modal click',
      click_text: 'Cancel',
      message: texts.confirmMessage,
      ...getBonusRewardPayload(promotion),
    })
    return false
  }

  async function onRefuseClick() {
    reportPopup(CommonEvent.SYSTEM_POPUP, 'Promo alert popup view')
    // Destructuring the store gives plain values that stay those of the click while the dialogs
    // are open. `isStillHere` relies on this when it compares the URL with the store's current
    // one.
    const { promotion, openedActionUrl } = store
    const bonusId = promotion?.sportBonus?.bonusId
    // The flag is set below before the first await, so a second click during the questions ends
    // here. A bonus id of 0 counts as none.
    if (!bonusId || !campaignType.value || refuseButtonLoading.value) return
    const refusal = { bonusId, campaignType: campaignType.value }
    refuseButtonLoading.value = true
    try {
      const isAgreed = await agreeToRefusal({
        preview: () => refuse(refusal, true),
        isStillHere: () => store.openedActionUrl === openedActionUrl,
        ask: (texts) => ask(texts, promotion),
        onFailure: (error) => showFailure(error, promotion),
      })
      // Without agreement nothing is sent or reloaded; `finally` still clears the flag.
      if (!isAgreed) return
      analytics.push(YandexEvent.Z_CAMPAIGN_REJECTION, { campaignRejection: true })
      reportPopup(CommonEvent.CTA_BUTTON, 'Promo alert popup modal click')
      const outcome = await refuseForGood(refusal)
      // Nothing is reloaded when the outcome is missing or its status is 'refused'. The URL is the
      // one from the click, and `reload` compares it with the store's current one to set
      // `initial`.
      if (outcome && outcome.status !== 'refused') await reload(openedActionUrl)
    } finally {
      // Runs after a return, a failure or success alike. If the flag stayed true, the check at the
      // top would ignore each later click.
      refuseButtonLoading.value = false
    }
  }

  // The server must allow the refusal and the promotion's type must have a campaign type; either
  // one alone is not enough.
  return {
    isRefuseButtonAvailable: computed(() => !!store.promotion?.sportBonus?.refuseAvailable && !!campaignType.value),
    refuseButtonLoading,
    onRefuseClick,
  }
}
