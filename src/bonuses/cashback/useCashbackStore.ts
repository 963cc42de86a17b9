/*
 * Combines the loaded cashback campaign with an accrued amount and a refused flag, and derives
 * from them what the cashback views show. Socket messages write the amount and the flag, the
 * polled balance writes the amount as well, and a login resets both. Whether the customer takes
 * part is read from the campaign alone, so confirming and refusing both reload it to move the
 * derived states.
 */
import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CashbackConfirmationState } from '@/api/enums/bonuses'
import { doConfirmCashback, doRefuseCashback } from '@/api/operations/bonuses/cashback'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { onLogin } from '@/stores/auth/logoutHooks'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { CashbackStatusType } from './CashbackStatusType'
import { useCashbackCampaign } from './useCashbackCampaign'

const POLLING_PERIOD = 20_000

/** The customer's casino cashback. Its first use starts a poll for the life of the page, so the start leaves it alone. */
export const useCashbackStore = defineStore('cashback', () => {
  const siteConfig = useSiteConfigStore()
  const balanceUpdates = useCustomerBalanceUpdateStore()
  const { subscribeAuthorized } = useWebSockets()
  const { isCashbackEnabled } = useWebSocketsConfig()
  const campaign = useCashbackCampaign()

  /** Accrued in this round. The socket and the balance both write it, and the later write wins. */
  const cashbackAmount = ref(0)
  // Raised by the socket's refusal message, not by refuseCashback. While it is true,
  // isCashbackDisplay is false even if the loaded campaign still says confirmed.
  const isCashbackRefused = ref(false)

  const details = computed(() => campaign.cashback.value.cashback)
  const confirmationState = computed(() => details.value?.confirmation?.confirmationState)
  // Also false while no state is loaded, so it does not mean that the customer has yet to confirm.
  // That needs the explicit NOT_CONFIRMED, which is tested on its own in the returned object.
  const isConfirmed = computed(() => confirmationState.value === CashbackConfirmationState.CONFIRMED)

  // The order of the checks decides. Without confirmation the rest is not looked at, and a
  // suspension outranks an active round: confirmed, suspended and in a round gives WAGERING, the
  // same without the suspension gives COLLECT.
  const cashbackRewardCenterStatus = computed(() => {
    if (!isConfirmed.value) return CashbackStatusType.NOT_ACTIVE
    if (campaign.isCashbackSuspended.value) return CashbackStatusType.WAGERING
    return campaign.isCashbackRoundActiveNow.value ? CashbackStatusType.COLLECT : CashbackStatusType.CONFIRMED
  })

  const setCashbackAmount = (amount: number) => void (cashbackAmount.value = amount)
  const setCashbackRefused = (value: boolean) => void (isCashbackRefused.value = value)

  // A null or missing amount sets the sum to 0; it does not keep the previous one.
  function updateCashback({ newProperties }: { newProperties: { amount?: number | null } }) {
    setCashbackAmount(newProperties.amount ?? 0)
  }

  /** Its failure must not pass for the mutation's. */
  const reloadQuietly = () => campaign.getCashback(true).catch(reportQuietly)

  /** Gives true once the customer takes part, or no longer does. */
  async function hasState(isTakingPart: boolean): Promise<boolean | undefined> {
    await campaign.getCashback(true)
    // A mismatch turns into undefined, not false: the reload shows no change yet, which is no
    // proof that the mutation failed.
    return isConfirmed.value === isTakingPart || undefined
  }

  async function confirmCashback() {
    await sendAndCheck(
      async () => readAcknowledgement(await doConfirmCashback(useGraphqlClient(), {})),
      () => hasState(true),
    )
    await reloadQuietly()
  }

  /** The load runs beside the refusal and may miss it, so callers load once more. */
  async function refuseCashback() {
    try {
      const refusal = sendAndCheck(
        async () => readAcknowledgement(await doRefuseCashback(useGraphqlClient(), {})),
        () => hasState(false),
      )
      await Promise.all([refusal, reloadQuietly()])
    } catch (error) {
      // Callers get a plain Error with the readable message, and the original stays reachable as
      // its cause.
      throw new Error(toAbstractError(error).message, { cause: error })
    }
  }

  subscribeAuthorized({
    method: 'onUpdatedCashback',
    isEnabled: isCashbackEnabled,
    // A message without a payload is skipped, so it cannot reset the amount to 0.
    onMessage: ({ onUpdatedCashback }) => onUpdatedCashback && updateCashback({ newProperties: onUpdatedCashback }),
    polling: {
      timeout: POLLING_PERIOD,
      callOnLogin: true,
      // The widget switch is read at each poll, so a changed setting counts from the next one.
      // While it is off, nothing is requested.
      callback: (silent) => siteConfig.isTovuBonusCashbackWidgetEnabled && campaign.getCashback(silent),
    },
  })
  subscribeAuthorized({
    method: 'onRefusedCashback',
    isEnabled: isCashbackEnabled,
    onMessage: () => setCashbackRefused(true),
  })

  // Without immediate, an amount that the balance store already holds would be missed until it
  // changes. Only changes are copied: after a polled 5 and a socket 7, another polled 5 leaves the
  // 7 in place.
  watch(() => balanceUpdates.cashbackFromPolling, setCashbackAmount, { immediate: true })

  // The store outlives a login, so the next customer would otherwise start with the previous one's
  // amount and refusal.
  onLogin(() => {
    setCashbackAmount(0)
    setCashbackRefused(false)
  })

  // The campaign is spread first, so a key below it wins over a campaign key of the same name.
  return {
    ...campaign,
    cashbackAmount,
    isCashbackRefused,
    cashbackRewardCenterStatus,
    isCashbackParticipatingConfirmed: isConfirmed,
    isCashbackParticipatingNotConfirmed: computed(
      () => confirmationState.value === CashbackConfirmationState.NOT_CONFIRMED,
    ),
    isCashbackAvailable: computed(() => campaign.isCurrentCashback.value && isConfirmed.value),
    isCashbackDisplay: computed(() => isConfirmed.value && campaign.isCashbackActive.value && !isCashbackRefused.value),
    isRefuseAvailable: computed(() => details.value?.refuseAvailable ?? false),
    bonusAutoTransferEnabled: computed(() => details.value?.bonusAutoTransferEnabled ?? false),
    cashbackWagerCurrentAmount: computed(() => details.value?.wagerProgress?.currentAmount ?? 0),
    cashbackWagerRequiredAmount: computed(() => details.value?.wagerProgress?.requiredAmount ?? 0),
    cashbackCurrency: computed(() => details.value?.currency ?? undefined),
    cashbackPromotionUrl: computed(() => details.value?.actionUrl ?? ''),
    cashbackPromotionCategoryId: computed(() => details.value?.categoryId ?? ''),
    confirmCashback,
    refuseCashback,
    updateCashback,
    setCashbackAmount,
    setCashbackRefused,
  }
})
