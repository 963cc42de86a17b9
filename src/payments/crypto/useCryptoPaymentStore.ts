/*
 * Fetches the deposit address for a coin, a network and an optional bonus code, and holds it for
 * the page. Choosing a coin, a network or a bonus all lead to load(), which notes what was asked
 * for before it sends the request. While the request runs, the address is hidden. A refusal caused
 * by the bonus is answered by one more request without it, and any other failure empties the store
 * and raises the error flag.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { getCryptoNetworkInfo } from '@/api/operations/finance/deposit'
import type { CryptoNetworkInput } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, optional, readRecord, UnreadableAnswerError } from '@/kernel/guards/readAnswer'
import { setterOf } from '@/kernel/values/setterOf'
import { NO_BONUS_CODE } from '@/payments/bonus/bonusFacts'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentErrorCode } from '@/payments/core/paymentsEnums'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useCryptoBonusSelectionStorage } from './useCryptoBonusSelectionStorage'

/**
 * The marker for "no bonus" is not a code the backend should get, so it is sent as undefined, just
 * like a missing code.
 */
async function fetchNetworkInfo({ bonusCode, ...options }: CryptoNetworkInput) {
  const code = bonusCode && bonusCode !== NO_BONUS_CODE ? bonusCode : undefined
  const answer = readRecord(
    await getCryptoNetworkInfo(useGraphqlClient(), { options: { ...options, bonusCode: code } }),
  )
  const limit = optional(isNumber)
  const { address, ...current } = readRecord(answer.current, {
    address: isString,
    cryptoMinAmount: limit,
    cryptoMaxAmount: limit,
  })
  // The amounts may be missing but the address may not. Throwing sends the answer down the failure
  // path of load(), so a coin without an address does not reach the page.
  if (!address) throw new UnreadableAnswerError(address)
  return {
    networks: keepReadable(answer.networks, { key: isString, value: isString }),
    current: { ...current, address },
  }
}

const isBonusGone = (failure: unknown) =>
  toAbstractError(failure).code.equals(PaymentErrorCode.PAYMENT_METHOD_BONUS_UNAVAILABLE)

/** The address at which the customer deposits the chosen coin. */
export const useCryptoPaymentStore = defineStore('crypto-payment', () => {
  const { $t } = useI18n()
  const deposit = useDepositStore()
  const { restoreSelection, clearSelection } = useCryptoBonusSelectionStorage()
  // Failures have to reject here, because the catch in load() decides between a second request and
  // the error state.
  const info = useCustomerLoad(fetchNetworkInfo, { initial: null, rejects: true })

  // What was last asked for, not last answered: a choice made during a load must not lead back to the previous coin.
  const selectedSystem = ref<string | null>(null)
  const selectedNetwork = ref<string | null>(null)
  const isQRShown = ref(false)
  const hasError = ref(false)

  /** Nothing while a load is under way: coins sent to the previous address would be lost. */
  const current = computed(() => (info.isPending.value ? undefined : info.data.value?.current))
  // Unlike the address, the networks are read without a look at the pending state, so a running
  // load does not by itself empty the dropdown.
  const networks = computed(() => info.data.value?.networks ?? [])
  const names = computed(() => ({
    cryptoName: current.value?.cryptoName ?? '',
    networkName: networks.value.find(({ key }) => key === current.value?.network)?.value ?? '',
  }))

  // Leaves the QR switch alone. The logout hook and the page reset it themselves.
  function resetState() {
    info.reset()
    selectedSystem.value = selectedNetwork.value = null
    hasError.value = false
  }

  // The reset also clears the error flag, so the flag is raised after it. Only a technical error
  // opens a dialog; other failures show through the flag alone.
  function fail(failure: unknown) {
    resetState()
    hasError.value = true
    reportQuietly(failure)
    if (!toAbstractError(failure).code.equals(ApiErrorCode.API_TECH)) return
    useDialogs().showDialog({
      id: 'bonus-loyalty-error',
      presetName: PresetName.ALERT_ERROR,
      options: { title: $t('TOVU_OPERATION_FAILED'), confirmMessage: $t('TOVU_TECHNICAL_ERROR') },
    })
  }

  // Without a coin there is nothing to ask for, so a bonus change before the first coin does
  // nothing.
  async function load(paymentSystemId: string | null, network: string | null, bonusCode: string | undefined) {
    if (!paymentSystemId) return
    // Has to be compared before the next line overwrites the selection, or every coin would look
    // like the same one. The same coin is refreshed and another one is loaded anew.
    const isSameCoin = paymentSystemId === selectedSystem.value
    selectedSystem.value = paymentSystemId
    selectedNetwork.value = network
    hasError.value = false
    const request = { paymentSystemId, network, bonusCode }
    try {
      const answer = await (isSameCoin ? info.refresh(request) : info.load(request))
      // The network that the backend answers with replaces the requested one. When a coin is
      // opened with null, this fills in the selection.
      if (answer) selectedNetwork.value = answer.current.network ?? null
    } catch (failure) {
      // Only a request that carried a code is repeated, and the repetition carries none, so it
      // cannot go round more than once.
      if (!bonusCode || !isBonusGone(failure)) return fail(failure)
      // It was used after it had been chosen. The coins can be sent without it.
      deposit.dropBonusChoice()
      // The customer may have moved on to another coin meanwhile. Then the used bonus is still
      // dropped, but the old coin is not asked for again.
      if (paymentSystemId === selectedSystem.value) await load(paymentSystemId, network, undefined)
    }
  }

  // The bonus in force comes first. The stored code steps in when no current bonus is known.
  const getBonusCode = () => deposit.currentBonus?.bonusCode ?? restoreSelection()?.bonusCode

  // Repeats the request for the same coin and network. A missing code or the "no bonus" marker
  // falls back to the code selected in the deposit store.
  function onDepositBonusChange(bonusCode?: string) {
    const code = bonusCode && bonusCode !== NO_BONUS_CODE ? bonusCode : deposit.selectedBonusCode
    return load(selectedSystem.value, selectedNetwork.value, code)
  }

  function toggleQR() {
    // Flipped before the event is pushed, so the event names the action just taken: opening the
    // code reports 'Show QR'.
    isQRShown.value = !isQRShown.value
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_METHOD_DETAILS_BUTTON_CLICKS,
      event_label: 'Deposit method modal',
      click_text: isQRShown.value ? 'Show QR' : 'Hide QR',
      system_id: selectedSystem.value,
    })
  }

  // The stored choice goes too, or the next customer on this device would be offered it.
  onLogout(() => {
    resetState()
    isQRShown.value = false
    clearSelection()
  })

  return {
    current,
    selectedNetwork,
    isQRShown,
    loading: info.isPending,
    hasError,
    networkDropdownOptions: computed(() => networks.value.map(({ key, value }) => ({ value: key, label: value }))),
    cryptoDepositAddressLabel: computed(() => $t('TOVU_CRYPTO_DEPOSIT_ADDRESS', names.value)),
    cryptoCurrencyRateDescription: computed(() =>
      $t('TOVU_CRYPTO_CURRENCY_RATE_DESCRIPTION_WITH_NETWORK', names.value),
    ),
    // No network is named, because one picked for the previous coin need not exist for this one.
    selectPaymentMethod: (paymentSystemId: string) => load(paymentSystemId, null, getBonusCode()),
    selectNetwork: (network: string) => load(selectedSystem.value, network, getBonusCode()),
    onDepositBonusChange,
    toggleQR,
    switchQRShown: setterOf(isQRShown),
    resetState,
  }
})
