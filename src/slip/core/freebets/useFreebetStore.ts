import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import type { FreeBet } from '@/api/types/bets/slip'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useSlipWalletSettings } from '@/slip/core/wallet/useSlipWalletSettings'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export interface FreeBetOption {
  label: string
  /** The freebet's id. */
  value: string
  freeBetAmount: string
}

/** The freebets that the server offers for the slip, and the customer's choice among them. */
export const useFreebetStore = defineStore('freebet-store', () => {
  const selection = useSlipSelectedEntriesStore()
  const formatMoney = useFormatMoney()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()

  const freeBets = shallowRef<readonly FreeBet[]>([])
  /** Empty while none is chosen. */
  const selectedFreeBetId = ref('')
  const freeBetSwitchChecked = ref(false)

  const isChosen = ({ freeBetId }: FreeBet) => String(freeBetId) === selectedFreeBetId.value
  /** The switch is on and several are offered, or the chosen one has gone. The balance must not pay in its place. */
  const isFreeBetUnchosen = computed(() => freeBetSwitchChecked.value && !selectedFreeBetId.value)
  const validFreeBets = computed(() => freeBets.value.filter(({ oddsValid }) => oddsValid))
  const onlyFreeBet = computed(() => (freeBets.value.length === 1 ? freeBets.value[0] : undefined))
  const currentFreeBet = computed(() => freeBets.value.find(isChosen) ?? null)
  const showFreeBet = computed(() => freeBets.value.length > 0)
  const allFreeBetsNotValid = computed(() => showFreeBet.value && validFreeBets.value.length === 0)
  /** A switch that is on can always be switched off. */
  const disabledFreeBetSwitch = computed(() => !freeBetSwitchChecked.value && validFreeBets.value.length === 0)
  /** The freebet that the bet is placed with. */
  const activeFreeBetId = computed(() =>
    freeBetSwitchChecked.value && selectedFreeBetId.value ? Number(selectedFreeBetId.value) : null,
  )

  /** A lone freebet is listed even when the odds do not suit it, so that the customer learns of it. */
  const freeBetOptions = computed((): FreeBetOption[] =>
    (onlyFreeBet.value ? freeBets.value : validFreeBets.value).map(({ name, freeBetId, amount }) => ({
      label: name,
      value: String(freeBetId),
      freeBetAmount: formatMoney(amount),
    })),
  )

  const displayedFreeBet = computed(() => onlyFreeBet.value ?? currentFreeBet.value)
  const freeBetEndAt = computed(() =>
    isSportBonusWalletEnabled.value ? (displayedFreeBet.value?.expiredAt ?? null) : null,
  )
  const currentFreeBetAmount = computed(() => {
    const freeBet = isSportBonusWalletEnabled.value ? displayedFreeBet.value : currentFreeBet.value
    return freeBet ? formatMoney(freeBet.amount) : null
  })

  const termsFreeBet = computed(
    () => currentFreeBet.value ?? (allFreeBetsNotValid.value ? freeBets.value[0] : onlyFreeBet.value),
  )
  const selectedFreeBetTermKey = computed(() => termsFreeBet.value?.promoActionTermsPage ?? '')
  const selectedFreeBetCampaign = computed(() => {
    const freeBet = termsFreeBet.value
    return freeBet ? { campaignId: freeBet.campaignId, campaignType: freeBet.campaignType } : null
  })

  function setSelectedFreeBet(id = '') {
    selectedFreeBetId.value = id
  }

  function setFreeBetSwitchChecked(isChecked: boolean) {
    freeBetSwitchChecked.value = isChecked
  }

  function activateFreebetMode() {
    setFreeBetSwitchChecked(true)
    const [first, second] = freeBetOptions.value
    if (first && !second) setSelectedFreeBet(first.value)
  }

  function deactivateFreebetMode() {
    setFreeBetSwitchChecked(false)
    setSelectedFreeBet('')
  }

  function onChangeFreeBetSwitch(isChecked: boolean) {
    if (isChecked) activateFreebetMode()
    else deactivateFreebetMode()
  }

  function clearFreeBet() {
    deactivateFreebetMode()
    if (showFreeBet.value) freeBets.value = []
  }

  function updateFreeBets(offered?: readonly FreeBet[] | null) {
    if (!offered?.length) return clearFreeBet()
    freeBets.value = offered
    // A choice that has gone must not stay: the bet would go out with its id and with the typed stake.
    if (!currentFreeBet.value) setSelectedFreeBet('')
  }

  /** For selections that stay after a bet. The server's next answer leaves the used freebet out as well. */
  function forgetUsedFreeBet() {
    updateFreeBets(freeBets.value.filter((freeBet) => !isChosen(freeBet)))
    deactivateFreebetMode()
  }

  /** A freebet pays for one single or one accumulator, at odds that suit it. */
  function checkIfNeedToCancelFreebet(betMode: SlipTypeId) {
    if (!freeBetSwitchChecked.value) return
    const isSeveralBets =
      betMode === SlipTypeId.SYSTEM || (betMode === SlipTypeId.SINGLE && selection.selectedEntriesIds.length > 1)
    if (isSeveralBets || allFreeBetsNotValid.value) deactivateFreebetMode()
    else if (!validFreeBets.value.some(isChosen)) setSelectedFreeBet('')
  }

  function onFreebetExpired() {
    const now = ServerDate.now()
    updateFreeBets(freeBets.value.filter(({ expiredAt }) => expiredAt == null || expiredAt > now))
  }

  return {
    selectedFreeBetId,
    freeBetSwitchChecked,
    isFreeBetUnchosen,
    validFreeBets,
    freeBetOptions,
    currentFreeBet,
    showFreeBet,
    allFreeBetsNotValid,
    freeBetEndAt,
    currentFreeBetAmount,
    selectedFreeBetTermKey,
    selectedFreeBetCampaign,
    disabledFreeBetSwitch,
    activeFreeBetId,
    updateFreeBets,
    clearFreeBet,
    setSelectedFreeBet,
    activateFreebetMode,
    deactivateFreebetMode,
    onChangeFreeBetSwitch,
    setFreeBetSwitchChecked,
    forgetUsedFreeBet,
    checkIfNeedToCancelFreebet,
    onFreebetExpired,
  }
})
