/*
 * Offers the customer a promotion linked to the previewed game and handles the buttons of that
 * offer. A watcher loads the promotion whenever the game or the route changes, and the prizes are
 * derived from it. Closing tells the server that the offer was shown and then drops it. The flags
 * isEnded and isHiddenForGame are handed out as refs, and onClose reads both to decide what to
 * send.
 */
import type { EgsGame } from '@/api/types/casino/games'
import { keepReadable, optional, recordOf } from '@/kernel/guards/readAnswer'
import { isNumberFinite, isString } from '@/kernel/guards/guards'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useLoad } from '@/kernel/load/useLoad'
import { doMarkAsShownMutation, getLinkedPromotionsByEgsGame } from '@/api/operations/promotions/gamePromotions'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { computed, onBeforeUnmount, ref, watch } from 'vue'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getGameFields } from '@/casino/game/state/gameAnalytics'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { importForAction } from '@/stores/snackbars/importForAction'
import { PromotionActionButtonType } from '@/api/enums/promotions'

export interface PromotionsModalProps {
  /** The previewed game. */
  activeGame: EgsGame
  /** For analytics. */
  isDemo?: boolean
}

/**
 * Only actionUrl is required, as the mutation and the enrolment both need it. The other fields may
 * be missing, which is why later code reads them with optional chaining.
 */
const isOffer = recordOf({
  actionUrl: isString,
  name: optional(isString),
  endDateNumber: optional(isNumberFinite),
  prizePool: optional({
    amount: optional({ value: optional(isNumberFinite), currency: optional(isString) }),
    freespinCount: optional(isNumberFinite),
  }),
})

export function useCasinoGamePromotionsModal(props: PromotionsModalProps, onPlay: () => void) {
  const route = useAppRoute()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()

  const getGameKeys = () => ({ providerId: props.activeGame.providerId, gameId: props.activeGame.id })
  const linked = useLoad(async () => {
    const answer = await getLinkedPromotionsByEgsGame(useGraphqlClient(), { options: getGameKeys() }, { silent: true })
    // Of the promotions that pass the guard the first is taken; with none, or with no answer, the
    // result is undefined.
    return keepReadable(answer?.promotions, isOffer)[0]
  })
  const promotion = linked.data
  const isEnded = ref(false)
  const isHiddenForGame = ref(false)

  const isOnSlotsRoute = computed(() => route.name === CasinoRouteName.CASINO_GAME)
  const prizes = computed(() => {
    const { amount, freespinCount } = promotion.value?.prizePool ?? {}
    const money =
      amount?.value && formatMoney(amount.value, { currency: amount.currency ?? undefined, reduceAmount: 1e9 })
    // An absent or zero prize leaves a value that is not a string and is filtered out. An amount
    // of 500 with a freespinCount of 0 thus gives one entry, not two.
    return [money, freespinCount && formatMoney(freespinCount, { currency: 'FS' })].filter(isString)
  })

  // Reads the promotion at the moment of the call, so the handlers report before they call
  // onClose, which may reset it.
  function report(event: CommonEvent, action: EventActionGoogleAnalytics, clickText?: string): void {
    useAnalyticsService().pushDL(event, {
      event,
      event_action: action,
      click_text: clickText,
      event_label: promotion.value?.actionUrl,
      tournament_enroll_type: 'by button',
      time_to_end: promotion.value?.endDateNumber,
      ...getGameFields(props.activeGame, props.isDemo),
    })
  }

  async function loadForGame(): Promise<void> {
    // Cleared before the load, so that a choice made for the previous game is not sent with the
    // next one's offer.
    isEnded.value = isHiddenForGame.value = false
    // Away from the game route nothing is requested, and an offer that was loaded earlier is
    // dropped.
    if (!isOnSlotsRoute.value) return linked.reset()
    const offer = await linked.load()
    if (offer?.prizePool?.amount?.value)
      report(CommonEvent.SYSTEM_POPUP, EventActionGoogleAnalytics.TOURNAMENT_POPUP_VIEW)
  }

  /** If the server is not reached, the modal stays for another try. */
  async function onClose(): Promise<void> {
    // Remembered because the game may change while the mutation is under way.
    const shown = promotion.value
    try {
      // For an ended promotion the server is not told, but the offer is still dropped below.
      if (shown?.actionUrl && !isEnded.value) {
        const options = { ...getGameKeys(), actionUrl: shown.actionUrl, hideGameForever: isHiddenForGame.value }
        await doMarkAsShownMutation(useGraphqlClient(), { options }, { silent: true })
      }
      // If another game's offer has been loaded meanwhile, it is a different object and must stay.
      if (promotion.value === shown) linked.reset()
    } catch (error) {
      reportQuietly(error)
    }
  }

  async function participate(actionUrl: string): Promise<void> {
    const { usePromotionsStore } = await importForAction(() => import('@/promotions/store/usePromotionsStore'))
    await usePromotionsStore().doButtonPress({ actionUrl, buttonType: PromotionActionButtonType.PARTICIPATE })
  }

  // Immediate, so the first load needs no call from the component.
  watch([() => props.activeGame.id, isOnSlotsRoute], loadForGame, { immediate: true })
  onBeforeUnmount(linked.cancel)

  // What is handed out is narrower than what was loaded: the promotion is undefined when it has no
  // prize to show or the customer already takes part.
  return {
    promotion: computed(() =>
      prizes.value.length > 0 && !promotion.value?.isCustomerParticipating ? promotion.value : undefined,
    ),
    prizes,
    isEnded,
    isHiddenForGame,
    onClose,
    onToggleHide() {
      report(CommonEvent.ACTION_BUTTON, EventActionGoogleAnalytics.TOURNAMENT_CHECK, 'Hide for this game')
      // This only flips the flag. The server learns of it in onClose, as hideGameForever.
      isHiddenForGame.value = !isHiddenForGame.value
    },
    onCloseButton() {
      report(CommonEvent.ACTION_BUTTON, EventActionGoogleAnalytics.TOURNAMENT_CLOSE_MODAL, 'Close')
      return onClose()
    },
    onPlayNow() {
      report(CommonEvent.CTA_BUTTON, EventActionGoogleAnalytics.TOURNAMENT_ENROLLMENT, 'Play now')
      // The address is read before onClose can reset the promotion. Neither enrolment nor closing
      // is awaited, so the game starts without waiting for the server.
      if (promotion.value?.actionUrl) void participate(promotion.value.actionUrl)
      void onClose()
      onPlay()
    },
    onReadMore() {
      report(CommonEvent.ACTION_BUTTON, EventActionGoogleAnalytics.TOURNAMENT_INFO_BUTTON_CLICK, 'Read more')
      return router.push({ name: RouteName.CMS_PROMO_TERMS, params: { cmsKey: promotion.value?.termsOfActions } })
    },
  }
}
