/*
 * Gathers what the slip's footer shows and does into one object for its component. State lives in
 * the stores; the handlers here log the user's action and then pass it on to the stores, sometimes
 * to several in a set order. Fast bets have a helper of their own, whose result is merged with the
 * main button's and the summary's. It has to be called during component setup, since it registers
 * an unmount hook.
 */
import { computed, onBeforeUnmount } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PriceChangePolicy } from '@/api/enums/bets'
import { SlipSystemEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { type FastBetOption, useFastBetsValues } from '@/slip/core/user-settings/useFastBetsStore'
import { useSlipUserSettings } from '@/slip/core/user-settings/useSlipUserSettings'
import { CLEAR_BETS_LOG_MESSAGE } from '@/slip/core/view/slipClosing'
import { SettingsTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { usePriceChangePolicy } from '@/stores/customer/usePriceChangePolicy'
import { useBetSlipSummaryProps } from './useBetSlipSummaryProps'
import { useSlipMainButton } from './useSlipMainButton'

export interface FastBetsProps {
  /** The amounts on offer. */
  items: readonly FastBetOption[]
  /** The present stake. */
  currentValue: number
  /** What the maximum button stakes. */
  maxValue?: number | null
  /** Lower amounts cannot be chosen. */
  minAvailableValue: number
  /** Higher amounts cannot be chosen. */
  maxAvailableValue?: number
  /** Offers the way to the settings of the amounts. */
  showEditButton: boolean
  /** Offers the maximum button. */
  maxEnabled: boolean
}

function useFooterFastBets() {
  const slip = useSlipInfoStore()
  const view = useSlipViewSettingsStore()
  const stakeInput = useStakeInputStore()
  const userSettings = useSlipUserSettings()
  const { isLoggedIn } = useIsLoggedIn()
  const { fastBetsOptions, fastBetsShowMax, isFastBetsEnabled } = useFastBetsValues()
  const { logFastBetSelected, logSystemEvent } = useSlipEventLogging()

  // The two limits treat zero differently: an unknown minimum becomes 0, while a maximum of 0 or
  // null becomes undefined, which means that no upper limit is passed.
  const fastBetsProps = computed((): FastBetsProps => ({
    items: fastBetsOptions.value,
    currentValue: slip.selectedStakeValue,
    maxValue: slip.maxAvailableFastBetValue,
    minAvailableValue: slip.minStake ?? 0,
    maxAvailableValue: slip.maxStake || undefined,
    showEditButton: isLoggedIn.value,
    maxEnabled: fastBetsShowMax.value,
  }))

  function selectFastBet(amount: number) {
    // The maximum is told by its amount alone. With a maximum of 50, choosing an option of 50 is
    // logged as 'MAX' too.
    const isMax = amount === slip.maxAvailableFastBetValue
    // An amount that matches neither the maximum nor an option is logged with an empty text and
    // still goes on to the stake input.
    logFastBetSelected({
      click_text: isMax ? 'MAX' : (fastBetsOptions.value.find(({ value }) => value === amount)?.label ?? ''),
      max_stake: isMax,
      value: String(amount),
      bb_bet: slip.haveBetBuilderItems,
    })
    stakeInput.selectFastBet(amount)
  }

  function editFastBets() {
    logSystemEvent(SlipSystemEventDescription.EDIT_FAST_BETS)
    // The tab is chosen before the settings are shown, so they open on the fast bets.
    userSettings.selectSettingsTab(SettingsTabs.FAST_BETS)
    view.showSlipSettings()
  }

  return { fastBetsProps, isFastBetsEnabled, selectFastBet, editFastBets }
}

/** The summary, the stake and the main button below the slip's selections. */
export function useBetSlipFooter() {
  const slip = useSlipInfoStore()
  const view = useSlipViewSettingsStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const payer = useSlipPayerStore()
  const userSettings = useSlipUserSettings()
  const { savePriceChangePolicy } = usePriceChangePolicy()
  const { logSystemEvent, logSystemPopup } = useSlipEventLogging()

  function onFreebetSwitchChange(isOn: boolean) {
    freebets.onChangeFreeBetSwitch(isOn)
    // A freebet and the bonus wallet are not used together, so switching one on deselects the
    // other. Switching it off does not bring the bonus wallet back.
    if (isOn) wallet.setIsBonusWalletSelected(false)
    // Runs in both directions, and last, when the switch and the wallet have already been handled.
    payer.choosePayer()
  }

  function onAllowPriceChanges() {
    logSystemEvent(SlipSystemEventDescription.ACCEPT_ODDS_CHANGED, true)
    slip.resetPriceChangesError()
    // The save is not awaited: the price error is reset before the outcome of the request is
    // known.
    void savePriceChangePolicy({ priceChangePolicy: PriceChangePolicy.ALLOW_CHANGES })
    useAnalyticsService().clickMap({ autoUpdateCoeff: 'turnOn' })
  }

  function onAllowTotalHandicapChanges() {
    logSystemEvent(SlipSystemEventDescription.AUTO_CONFIRM_TOTALS, true)
    return slip.allowTotalHandicapChanges()
  }

  function toggleSameStakeForSingles() {
    // Read once, before the store changes. The log, the local switch and the saved default must
    // all get this same new value; going from true, each gets false.
    const isSame = !multiSingles.sameStakeForSingles
    logSystemEvent(SlipSystemEventDescription.ONE_STAKE_FOR_SINGLES_SWITCH, isSame)
    // The local value is set first, so the switch moves without waiting for the configuration to
    // be saved.
    multiSingles.setLocalSameStakeForSingles(isSame)
    return userSettings.saveBetSlipConfiguration({ sameStakeForSingleByDefault: isSame })
  }

  function onClearBetList() {
    stakeInput.hideKeyboard()
    // Nothing is removed here. This only opens the warning, after the keyboard has been put away.
    view.setClearBetListWarnVisibility(true)
    logSystemPopup('Remove all bet slip events popup view', CLEAR_BETS_LOG_MESSAGE)
  }

  function onSettingsClick() {
    logSystemEvent(SlipSystemEventDescription.SLIP_SETTINGS_CLICK)
    view.showSlipSettings()
  }

  // Kept in a constant because removeEventListener needs the very function that was added; two
  // inline arrows would never match.
  const onKeyDown = (event: KeyboardEvent) => stakeInput.handleKeyboardStakeInput(event)

  onBeforeUnmount(stakeInput.hideKeyboard)

  // Store values that change are wrapped in computed, since a plain read here would copy them
  // once. Store functions can be handed over as they are.
  return {
    ...useFooterFastBets(),
    ...useSlipMainButton(),
    betSlipSummaryProps: useBetSlipSummaryProps(),
    isMobileKeyboardShown: computed(() => stakeInput.isMobileKeyboardShown),
    isCurrentlyScrolling: computed(() => view.isCurrentlyScrolling),
    stakeInputFocus: stakeInput.stakeInputFocus,
    stakeInputBlur: stakeInput.stakeInputBlur,
    handleStakeInput: stakeInput.handleStakeInput,
    hideKeyboard: stakeInput.hideKeyboard,
    backspace: stakeInput.backspace,
    numberInput: stakeInput.numberInput,
    decimalSeparatorClick: stakeInput.decimalSeparatorClick,
    selectSystemValue: slip.selectSystemValue,
    setSelectedFreeBet: freebets.setSelectedFreeBet,
    onFreebetExpired: freebets.onFreebetExpired,
    onFreebetSwitchChange,
    onAllowPriceChanges,
    onAllowTotalHandicapChanges,
    toggleSameStakeForSingles,
    onClearBetList,
    onSettingsClick,
    // The caller must pair this with onDisappear, which detaches the listener. A repeated call
    // does no harm: the DOM ignores a listener that is already attached, so a key is not handled
    // twice.
    onAppear: () => document.addEventListener('keydown', onKeyDown),
    onDisappear: () => document.removeEventListener('keydown', onKeyDown),
  }
}
