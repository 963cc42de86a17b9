/*
 * Sends the press of a promotion's button and then reloads the details on a timer until the
 * participation is processed and its bonus has had time to arrive. A press leads through
 * followButton into loadPromotionDetailsWithPolling, which loads, plans the next reload and
 * refreshes the navigation, the customer's list and the wagers. One timer, one delay and one
 * settling address serve the whole composable, so a new plan replaces the pending one. The
 * settling state must be set before the load that follows, as planNextReload reads it.
 */
import { computed, onScopeDispose, ref, shallowReactive, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CategoryType, PromotionActionButtonType } from '@/api/enums/promotions'
import { doButtonMutation } from '@/api/operations/promotions/details'
import type { PromotionActionButton, PromotionButtonInput } from '@/api/types/promotions/promotions'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { logger } from '@/kernel/logging/logger'
import { Timer } from '@/kernel/time/Timer'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useNavigationStore } from '@/stores/navigation/useNavigationStore'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { isCustomerPromotionsNavigationOutdated } from './customerPromotions'
import type { OpenedPromotion } from './useOpenedPromotion'
import type { PromotionLists } from './usePromotionLists'

const BASE_POLL_DELAY = 3000
/**
 * With the delay doubling from 3000, reloads come after 3000, 6000, 12000 and 24000; the next,
 * 48000, is past this limit of 30000 and ends the polling.
 */
const GIVE_UP_DELAY = 10 * BASE_POLL_DELAY
/** The bonus of a participation arrives a little after its button has changed. */
const SETTLE_RELOADS = 3
const SETTLE_DELAY = 1500

const isProcessing = (button?: PromotionActionButton | null) =>
  button?.buttonType === PromotionActionButtonType.PARTICIPATION_PROCESSING

/** Presses a promotion's button, and follows the participation until the server has processed it. */
export function useParticipation(lists: PromotionLists, opened: OpenedPromotion) {
  const navigation = useNavigationStore()
  const navigationItems = useNavigationItemsStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  /** The participation for which the categories were last refreshed. */
  const refreshedParticipation = new Map<string, boolean>()

  const settlingActionUrl = ref('')
  const settlingButton = shallowRef<PromotionActionButton | null>(null)
  let settleReloadsLeft = 0
  let pollDelay = BASE_POLL_DELAY
  let pollTimer: number | undefined

  function stopPolling() {
    Timer.clearTimeout(pollTimer)
    pollDelay = BASE_POLL_DELAY
    settlingActionUrl.value = ''
    settlingButton.value = null
    settleReloadsLeft = 0
  }

  function reloadAfter(delay: number, actionUrl: string, nextPollDelay: number) {
    Timer.clearTimeout(pollTimer)
    pollTimer = Timer.setTimeout(() => {
      // The longer delay takes hold when the timer fires, not when it is planned, so a load from
      // elsewhere in the meantime plans again with the same delay.
      pollDelay = nextPollDelay
      loadPromotionDetailsWithPolling({ actionUrl }).catch(reportQuietly)
    }, delay)
  }

  function planNextReload(actionUrl: string) {
    const record = lists.promotions.value.get(actionUrl)
    const isSettling = actionUrl === settlingActionUrl.value
    // Without a record there is no button to judge, so a reload is then planned only for the
    // participation that is settling.
    if (isPrerendering() || (!record && !isSettling)) return
    if (isProcessing(record?.actionButton)) {
      if (pollDelay < GIVE_UP_DELAY) return reloadAfter(pollDelay, actionUrl, pollDelay * 2)
    } else if (isSettling && settleReloadsLeft > 0) {
      // Counted down when a reload is planned, so 3 gives three more reloads at 1500 before the
      // next call falls through to stopPolling.
      settleReloadsLeft -= 1
      pollDelay = BASE_POLL_DELAY
      return reloadAfter(SETTLE_DELAY, actionUrl, BASE_POLL_DELAY)
    }
    stopPolling()
  }

  async function refreshPromotionsNavigation(): Promise<boolean> {
    try {
      await navigation.fetchPromotionsNavigationConfig(true)
      return true
    } catch (error) {
      logger.error('Failed to refresh the promotions navigation', error)
      return false
    }
  }

  /** The categories list the customer's promotions. Where the details disagree, they are reloaded once. */
  async function syncCustomerCategory(actionUrl: string) {
    const isIn = opened.participationByActionUrl.get(actionUrl)
    // Undefined means that no details have told of the participation; an equal value means that
    // the categories have been refreshed for it already.
    if (isIn === undefined || isIn === refreshedParticipation.get(actionUrl)) return
    if (!isCustomerPromotionsNavigationOutdated(navigationItems.promotionCategoriesNavigationItems, actionUrl, isIn))
      return
    // Marked before the wait, so that a second load does not start the same refresh. A failed
    // refresh takes the mark back, unless a newer value has replaced it in the meantime.
    refreshedParticipation.set(actionUrl, isIn)
    const isRefreshed = await refreshPromotionsNavigation()
    if (!isRefreshed && refreshedParticipation.get(actionUrl) === isIn) refreshedParticipation.delete(actionUrl)
  }

  // The step's own result may be undefined, so it is turned into true; a falsy outcome then means
  // that the customer has logged out.
  const isStillTheirs = async (step: Promise<unknown>) => !!(await unlessLoggedOut(step.then(() => true)))

  /** Only an `initial` load opens the promotion: by the time of any other, the customer may be looking at the next. */
  async function loadPromotionDetailsWithPolling({
    actionUrl,
    initial,
  }: {
    actionUrl?: string | null
    initial?: boolean
  }) {
    if (!actionUrl) return
    try {
      const load = initial ? opened.loadPromotionDetails : opened.reloadDetails
      if (!(await isStillTheirs(load(actionUrl)))) return
    } catch (error) {
      if (actionUrl === settlingActionUrl.value) stopPolling()
      throw error
    }
    planNextReload(actionUrl)
    // Not awaited: the first load is done as soon as the details are stored, and the categories
    // follow in their own time.
    if (initial) return void syncCustomerCategory(actionUrl)

    if (!(await isStillTheirs(navigation.fetchPromotionsNavigationConfig()))) return
    if (!(await isStillTheirs(lists.getPromotionsByCategoryType(CategoryType.CUSTOMER)))) return
    await useBonusStore().fetchBonusWagers()
  }

  async function sendButton({ actionUrl, buttonType }: PromotionButtonInput) {
    const answer = await doButtonMutation(useGraphqlClient(), { options: { actionUrl, buttonType, ts: 0 } })
    return answer?.actionButton
  }

  async function followButton(
    actionButton: PromotionActionButton | null | undefined,
    { actionUrl }: PromotionButtonInput,
  ) {
    if (!actionButton) return
    // A promotion that is not held is left out, as storing here would create a record with nothing
    // but an address and a button.
    if (lists.promotions.value.has(actionUrl)) lists.storePromotions([{ actionUrl, actionButton }])
    if (isProcessing(actionButton)) {
      settlingActionUrl.value = actionUrl
      settlingButton.value = actionButton
      settleReloadsLeft = SETTLE_RELOADS
    }
    await loadPromotionDetailsWithPolling({ actionUrl })
  }

  /** For a caller that shows the failure itself. */
  async function doButtonMutationAction(input: PromotionButtonInput): Promise<void> {
    await followButton(await unlessLoggedOut(sendButton(input)), input)
  }

  /** One for each promotion: while the first is followed, the customer may go on to the next and join that too. */
  const presses = shallowReactive(new Map<string, ReturnType<typeof createPress>>())
  const createPress = () =>
    usePress(sendButton, {
      onDone: followButton,
      // The details tell what has happened. Until then the press lasts, or the customer could join once more.
      async onUnknown(_error, input) {
        await loadPromotionDetailsWithPolling(input).catch(reportQuietly)
        const record = lists.promotions.value.get(input.actionUrl)
        // The same button as the one pressed, or no record at all, leaves the outcome open. After
        // PARTICIPATE, a button of PARTICIPATION_PROCESSING shows that the press went through, and
        // no notice is needed.
        if (!record || record.actionButton?.buttonType === input.buttonType) showOutcomeUnknown()
      },
    })

  /** Never rejects: a refusal opens the error dialog, and a lost answer a notice. */
  function doButtonPress(input: PromotionButtonInput) {
    // The entry is kept after the press, and a second press during the first meets the same
    // pending state instead of sending again.
    const button = presses.get(input.actionUrl) ?? createPress()
    presses.set(input.actionUrl, button)
    return button.press(input)
  }

  onLogout(() => {
    stopPolling()
    refreshedParticipation.clear()
  })
  onScopeDispose(stopPolling)

  return {
    settlingButton,
    isParticipationSettling: computed(
      () => !!settlingActionUrl.value && settlingActionUrl.value === opened.openedActionUrl.value,
    ),
    isDoingActionButton: computed(() => !!presses.get(opened.openedActionUrl.value)?.isPending.value),
    loadPromotionDetailsWithPolling,
    refreshPromotionsNavigation,
    doButtonMutationAction,
    doButtonPress,
  }
}
