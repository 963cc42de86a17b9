/*
 * Derives four computed prop records for the slip's root view from the placing, stake, cash-out,
 * pending-bet and settings state. Data flows one way here: the stores are read and nothing is
 * written back to them. The login check is applied once, in a shared tab value that the container
 * and the layout both use, so the two agree on which tab is open. A record is rebuilt as a new
 * object when a value that it read changes.
 */
import { computed, type Ref } from 'vue'
import { useCashoutStore } from '@/slip/core/cash-out/useCashoutStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputValidationTimeout } from '@/slip/core/stake/stakeSettings'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useFastBetsValues } from '@/slip/core/user-settings/useFastBetsStore'
import { useSlipUserSettings } from '@/slip/core/user-settings/useSlipUserSettings'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCurrencyStore } from '@/stores/money/useCurrencyStore'
import { TopLevelTabs } from './slipTabs'
import { useSlipViewSettingsStore } from './useSlipViewSettingsStore'

/** The slip's stores, folded into one record for each part of its root view. */
export function useSlipViewProps(lastChosenBetMode: Readonly<Ref<string>>) {
  const view = useSlipViewSettingsStore()
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const pendingBets = usePendingBetsStore()
  const userSettings = useSlipUserSettings()
  const cashout = useCashoutStore()
  const stakeInput = useStakeInputStore()
  const multiSingles = useMultiSinglesStore()
  const currency = useCurrencyStore()
  // These composables hand out refs, so they can be destructured and read with `.value`. The
  // stores above are kept whole instead: pulling a plain property out of one would freeze its
  // value at setup.
  const { isLoggedIn } = useIsLoggedIn()
  const { isCouponCollapsible } = useSlipSiteConfigSettings()
  const { fastBetsOptions, fastBetsShowMax, isFastBetsEnabled } = useFastBetsValues()
  const { stakeInputValidationTimeout } = useStakeInputValidationTimeout()

  // A customer who is logged out gets the slip tab whatever the store holds. The stored tab is not
  // overwritten, so with MY_BETS stored, a login shows MY_BETS without another selection.
  const topTab = computed(() => (isLoggedIn.value ? view.activeTopTabId : TopLevelTabs.SLIP))

  // `selectedContentTab` joins the tab and the last chosen bet mode with a slash, so it changes
  // when either does. On MY_BETS the mode is left out, and choosing another mode does not alter
  // the value there.
  const containerProps = computed(() => ({
    fullHeight: view.isFullHeight,
    isHidden: view.isHidden,
    closeDisabled: placing.isPlacing,
    isCurrentlyScrolling: view.isCurrentlyScrolling,
    slipSize: slip.displayedSlipEventsCount,
    myBetsCount: pendingBets.pendingBetsCount,
    buttonDragEnabled: false,
    selectedContentTab:
      topTab.value === TopLevelTabs.MY_BETS ? topTab.value : `${topTab.value}/${lastChosenBetMode.value}`,
  }))

  // `activeTopTabId` must come from `topTab`, not straight from the view store, or a logged-out
  // customer could be given the stored MY_BETS tab.
  const slipLayoutProps = computed(() => ({
    fullHeight: view.isFullHeight,
    isLogged: isLoggedIn.value,
    activeTopTabId: topTab.value,
    isSettingsVisible: view.isSettingsVisible,
    isCollapsed: view.isCollapsed,
    isCollapseEnabled: isCouponCollapsible.value,
    slipSize: slip.displayedSlipEventsCount,
    myBetsCount: pendingBets.pendingBetsCount,
    resultState: placing.resultState,
    activeSettingsTabId: userSettings.activeSettingsTabId,
    cashoutInProgress: cashout.slipCashoutInProgress,
    showMobileKeyboard: stakeInput.isMobileKeyboardShown,
    showHelpButton: false,
    clearBetListWarnVisible: view.isClearBetListWarnVisible,
  }))

  // The separate stake input shows only in multi-singles mode with differing stakes: with
  // `sameStakeForSingles` on it is false even in that mode. The three item ids turn null into
  // undefined, which Vue treats as a prop that was not passed, while null would count as a value.
  const betSlipMainProps = computed(() => ({
    isHidden: view.isHidden,
    betMode: slip.betMode,
    singleModeDisabled: !slip.singleModeAvailable,
    expressModeDisabled: !slip.expressModeAvailable,
    systemModeDisabled: !slip.systemModeAvailable,
    betEvents: slip.betEvents,
    bankersAvailable: slip.bankersAvailable,
    fastBetsItems: fastBetsOptions.value,
    maxFastBetEnabled: fastBetsShowMax.value,
    isFastBetsEnabled: isFastBetsEnabled.value,
    isLoggedIn: isLoggedIn.value,
    stakeInputValidationTimeout: stakeInputValidationTimeout.value,
    sameStakeForSingles: multiSingles.sameStakeForSingles,
    isMultiSinglesMode: slip.isMultiSinglesMode,
    currencySymbol: currency.formattedCurrency,
    showStakeInput: slip.isMultiSinglesMode && !multiSingles.sameStakeForSingles,
    hideInputErrorsId: multiSingles.hideInputErrorsId ?? undefined,
    lastFocusedItemId: multiSingles.lastFocusedItemId ?? undefined,
    focusedItemId: multiSingles.focusedItemId ?? undefined,
    isAcceptingBet: placing.resultState === BetSlipResultState.PENDING,
  }))

  // `isTotalHandicapChanged` needs a replaced handicap and automatic acceptance switched off. A
  // deposit return error hides it, but only while the result is ERROR: with the same error flag
  // and another result state, the change is still reported.
  const resultViewProps = computed(() => ({
    mode: placing.resultState,
    errorMessage: placing.placeBetErrorText,
    limitsExceeded: placing.limitsExceeded,
    isSelfExcluded: placing.isSelfExcluded,
    totalBetsPlaced: placing.totalEntriesInSlip,
    totalBetsAccepted: placing.totalBetsAccepted,
    isMultiSinglesMode: slip.isMultiSinglesMode,
    isTotalHandicapChanged:
      !slip.autoAcceptTotalHandicapChanges &&
      placing.isTotalHandicapReplacedInResult &&
      !(placing.isDepositReturnError && placing.resultState === BetSlipResultState.ERROR),
    isDepositReturnError: placing.isDepositReturnError,
    depositReturnErrorKind: placing.depositReturnErrorKind,
  }))

  // The records are returned as computed refs, so script code reads them through `.value`.
  return { containerProps, slipLayoutProps, betSlipMainProps, resultViewProps }
}
