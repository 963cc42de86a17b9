/*
 * Loads the deposit systems and keeps the state that decides which of them a page may open by
 * itself. A load may carry a bonus campaign; applyList then sorts the answer into a refusal of the
 * whole list, a refusal of that bonus, or neither. A campaign that was refused or paid is
 * remembered until the customer leaves the deposit routes, and leaving also resets the redirects.
 * Verification changes reload the list, and a logout clears what belongs to the customer.
 */
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getDepositSystemsList } from '@/api/operations/finance/deposit'
import type { DepositSystem, DepositSystemsResult } from '@/api/types/finance/payments'
import { useAwaitConditionQueue } from '@/kernel/async/useAwaitConditionQueue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { noop } from '@/kernel/values/functions'
import { setterOf } from '@/kernel/values/setterOf'
import { onVerificationChange } from '@/payments/core/lists/onVerificationChange'
import { usePaymentSubmoduleState } from '@/payments/core/lists/usePaymentSubmoduleState'
import { resolvePaymentSystemsListError, usePaymentSystemsList } from '@/payments/core/lists/usePaymentSystemsList'
import { PaymentsDepositsNavigationParametersHolder } from '@/payments/core/PaymentsDepositsNavigationParametersHolder'
import { type ErrorCodeDeposit, isErrorDepositCode, PaymentErrorCode } from '@/payments/core/paymentsEnums'
import { useRouterStore } from '@/routing/useRouterStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { DepositBonusManagement } from './useDepositBonusManagement'

/** A folded category stands in the list as its first system, marked as `grouped`. */
export type DepositListEntry = DepositSystem & { grouped?: true }

/**
 * Moving between these routes is one visit; going to another route ends it. The element type is
 * unknown so that includes accepts whatever name the current route has.
 */
const DEPOSIT_ROUTES: readonly unknown[] = [
  RouteName.DEPOSITS,
  RouteName.DEPOSITS_DETAILS,
  RouteName.REGISTRATION_COMPLETION,
]

/** The deposit systems, and what decides whether the list opens one of them by itself. */
export function useDepositSystems({ preselectedCampaignId, showUnavailableModal }: DepositBonusManagement) {
  const customer = useCustomerDataStore()
  const routerStore = useRouterStore()
  const { isEnabled: isWebSocketEnabled } = useWebSocketsConfig()
  const state = usePaymentSubmoduleState<ErrorCodeDeposit>()
  const { loadList, isReadyToRequest, ...list } = usePaymentSystemsList<DepositSystem>(state.errorMessage)

  const hasBonusUnavailableError = ref(false)
  const isRedirectToCriptoDetailsEnabled = ref(true)
  /** Null while undecided; the pages empty it once they have used it. */
  const redirectDepositedSystemId = ref<string | null>(null)
  // Taken from the holder, so an id recorded there before this store was created is not lost.
  const lastDepositedId = ref(PaymentsDepositsNavigationParametersHolder.getLastDepositedId())
  const isDetailsRedirectPending = ref(false)
  /** It was refused, or a paid deposit may have used it: this visit does not ask for it again. */
  let endedCampaignId: string | null = null

  const foldedCategories = computed(() => list.categories.value.filter(({ isFolded }) => isFolded))
  // A folded category with two systems adds one entry, and an empty one adds none. The first
  // system is copied, so the grouped mark does not end up on the object in the category.
  const depositPaymentSystems = computed(() =>
    list.categories.value.flatMap(({ isFolded, paymentSystems }): DepositListEntry[] =>
      isFolded ? paymentSystems.slice(0, 1).map((system) => ({ ...system, grouped: true })) : paymentSystems,
    ),
  )

  const { awaitCondition } = useAwaitConditionQueue({
    value: () => customer.isLoaded,
    condition: (isLoaded) => isLoaded,
    source: 'Customer data loaded for deposit store',
  })

  /** Rejects after ten seconds. */
  async function awaitCustomerLoaded(callback: () => void): Promise<void> {
    await awaitCondition(() => callback())
  }

  function applyList(answer: DepositSystemsResult, campaignId: string | null) {
    // Counts as a bonus refusal when there is a message to show; without one the answer is treated
    // like any other error.
    const bonusRefusal = answer.errorCode === PaymentErrorCode.PAYMENT_METHOD_BONUS_UNAVAILABLE && answer.message
    // For a bonus refusal an empty answer is passed on, so the list is not marked as refused and
    // no error stands over the systems.
    const { errorCode, errorMessage } = resolvePaymentSystemsListError(bonusRefusal ? {} : answer, isErrorDepositCode)
    state.errorCode.value = errorCode
    state.errorMessage.value = errorMessage
    hasBonusUnavailableError.value = !!bonusRefusal
    if (bonusRefusal) {
      // Records the campaign that was asked for, not the one chosen by now, which may have changed
      // while the request was under way.
      endedCampaignId = campaignId
      preselectedCampaignId.value = null
      showUnavailableModal(bonusRefusal)
    }
    // The last deposited system is known once the customer has loaded. A value set during the wait
    // wins, even an empty string, because ??= replaces just null and undefined. A failed wait
    // leaves it undecided for the next load.
    if (redirectDepositedSystemId.value === null) {
      awaitCustomerLoaded(() => (redirectDepositedSystemId.value ??= customer.lastDepositedSystemId)).catch(noop)
    }
  }

  async function loadDepositSystems(force = false): Promise<void> {
    // A chosen campaign asks again even when a list is loaded, because the answer may differ with
    // it.
    if (!force && !preselectedCampaignId.value && !isReadyToRequest()) return
    // Comes after the check above, so choosing an ended campaign still causes a request, but one
    // without an actionId.
    if (preselectedCampaignId.value === endedCampaignId) preselectedCampaignId.value = null
    const campaignId = preselectedCampaignId.value
    const options = campaignId ? { actionId: campaignId } : {}
    await loadList(getDepositSystemsList(useGraphqlClient(), { options }), (answer) => applyList(answer, campaignId))
  }

  /** The bonus itself stays chosen for as long as it is on offer. */
  function endCampaign() {
    // Without a campaign there is nothing to end, and an earlier ended one stays remembered.
    if (!preselectedCampaignId.value) return
    endedCampaignId = preselectedCampaignId.value
    preselectedCampaignId.value = null
  }

  // Runs when the customer is outside the deposit routes, so that the next visit starts with its
  // redirects ready and may ask for any campaign again.
  function prepareNextVisit() {
    isRedirectToCriptoDetailsEnabled.value = true
    redirectDepositedSystemId.value = customer.lastDepositedSystemId
    endedCampaignId = null
    if (!preselectedCampaignId.value) return
    // Cleared before the reload, which would otherwise ask for the campaign once more. The reload
    // is needed because the list in hand may have been made for that campaign.
    preselectedCampaignId.value = null
    loadDepositSystems(true).catch(reportQuietly)
  }

  // Immediate, so a store first created on another page is prepared at once and does not wait for
  // a change of route.
  watch(
    () => routerStore.currentRouteName,
    (name) => DEPOSIT_ROUTES.includes(name) || prepareNextVisit(),
    { immediate: true },
  )

  // A refusal may end with the customer's verification, of which only the verification page hears otherwise.
  useWebSockets().subscribeAuthorized({
    method: 'onProfileVerificationStatus',
    // Listens just while a refusal message stands, as a verification can lift nothing otherwise.
    isEnabled: () => isWebSocketEnabled.value && !!state.errorMessage.value,
    onMessage: () => useUserStore().loadCustomerData(true).catch(reportQuietly),
  })
  onVerificationChange(() => {
    // On other pages no request is sent from here; the next load there decides for itself whether
    // the list has to be asked for.
    if (routerStore.currentRouteName === RouteName.DEPOSITS) loadDepositSystems(true).catch(reportQuietly)
  })

  // The holder is cleared along with the ref, since a store created later would start from the
  // last customer's id.
  onLogout(() => {
    hasBonusUnavailableError.value = isDetailsRedirectPending.value = false
    isRedirectToCriptoDetailsEnabled.value = true
    redirectDepositedSystemId.value = endedCampaignId = null
    lastDepositedId.value = undefined
    PaymentsDepositsNavigationParametersHolder.setLastDepositedId(undefined)
  })

  return {
    ...state,
    ...list,
    depositPaymentSystems,
    hasIsFoldedTrue: computed(() => foldedCategories.value.length > 0),
    hasPaymentBadgeInFoldedCategory: computed(() =>
      foldedCategories.value.some(({ paymentSystems }) => paymentSystems.some(({ badgeType }) => badgeType)),
    ),
    hasBonusUnavailableError,
    isRedirectToCriptoDetailsEnabled,
    redirectDepositedSystemId,
    lastDepositedId,
    isDetailsRedirectPending,
    loadDepositSystems,
    endCampaign,
    awaitCustomerLoaded,
    setRedirectToCriptoDetailsEnabled: setterOf(isRedirectToCriptoDetailsEnabled),
    setRedirectDepositedSystemId: setterOf(redirectDepositedSystemId),
    setLastDepositedId: setterOf(lastDepositedId),
    setDetailsRedirectPending: setterOf(isDetailsRedirectPending),
  }
}
