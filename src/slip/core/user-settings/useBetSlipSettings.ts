/*
 * Gathers what the slip's settings panel reads and does from several stores, and keeps no state of
 * its own. Values go out as refs, so the panel follows the stores, while each handler passes a
 * change on to the store that owns it. The handlers for totals, the maximum and the standard stake
 * also log the new state before they ask for the save. Unsaved text in the stake fields is dropped
 * by onBastBetSettingsLeave.
 */
import { storeToRefs } from 'pinia'
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PriceChangePolicy } from '@/api/enums/bets'
import { SlipSystemEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { SettingsTabs } from '@/slip/core/view/slipTabs'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { usePriceChangePolicy } from '@/stores/customer/usePriceChangePolicy'
import { useFastBetsStore } from './useFastBetsStore'
import { useSlipUserSettings } from './useSlipUserSettings'

/** The slip's settings panel. Each switch is saved at once. */
export function useBetSlipSettings() {
  const slip = useSlipInfoStore()
  const view = useSlipViewSettingsStore()
  const settings = useSlipUserSettings()
  const fastBets = useFastBetsStore()
  const { priceChangePolicy, totalHandicapPriceChangePolicy, savePriceChangePolicy } = usePriceChangePolicy()
  const { logSystemEvent } = useSlipEventLogging()

  // The common tab is chosen again, so the panel does not reopen on the tab it was left on.
  function onSettingsBackClick() {
    view.hideSlipSettings()
    settings.selectSettingsTab(SettingsTabs.COMMON_SETTINGS)
  }

  function changePriceChangePolicy(policy: PriceChangePolicy) {
    slip.resetPriceChangesError()
    void savePriceChangePolicy({ priceChangePolicy: policy })
  }

  function changeTotalHandicapPolicy(policy: PriceChangePolicy) {
    // Logs true for ALLOW_CHANGES alone; another policy counts as switched off.
    logSystemEvent(SlipSystemEventDescription.AUTO_CONFIRM_TOTALS, policy === PriceChangePolicy.ALLOW_CHANGES)
    void savePriceChangePolicy({ totalHandicapPriceChangePolicy: policy })
    slip.acceptEntriesReplace()
  }

  function toggleShowSlipOnFirstAdded() {
    return settings.saveBetSlipConfiguration({ showSlipOnFirstAdded: !settings.showSlipOnFirstAdded })
  }

  function toggleMaxSwitch() {
    // The store still holds the old state here, so its negation is the state being switched to.
    // After the call below the negation would be wrong, because handleFastBetMaxSwitch shows the
    // new state at once.
    logSystemEvent(SlipSystemEventDescription.MAX_STAKE_SWITCH, !fastBets.fastBetsShowMax)
    return fastBets.handleFastBetMaxSwitch()
  }

  function toggleUseStandardBet() {
    // Worked out once, so the event and the save carry the same value.
    const useStandardBet = !settings.useStandardBet
    logSystemEvent(SlipSystemEventDescription.DEFAULT_STAKE_SWITCH, useStandardBet)
    return settings.saveBetSlipConfiguration({ useStandardBet })
  }

  function onBastBetSettingsLeave() {
    fastBets.clearFastBetInputValues()
    // The order matters: this empties the text, then onStandardBetFocus fills in the saved amount
    // if there is one. With 20 saved and 1001 typed, the field ends at 20 without an error; the
    // other way round it would end empty.
    settings.clearEditStandardBet()
    settings.onStandardBetFocus()
  }

  function logAutoConfirmChanged(isOn: boolean) {
    logSystemEvent(SlipSystemEventDescription.ACCEPT_ODDS_CHANGED, isOn)
    useAnalyticsService().clickMap({ autoUpdateCoeff: isOn ? 'turnOn' : 'turnOff' })
  }

  // storeToRefs passes on the state and computed values of the settings store but not its
  // functions, so those are listed by name.
  return {
    ...storeToRefs(settings),
    priceChangePolicy,
    totalHandicapPriceChangePolicy,
    totalHandicapReplaceEnabled: computed(() => slip.totalHandicapReplaceEnabled),
    minFastBet: computed(() => fastBets.minAvailableFastBet),
    maxFastBet: computed(() => fastBets.maxAvailableFastBet),
    maxEnabled: computed(() => fastBets.fastBetsShowMax),
    changesIsSaved: computed(() => fastBets.fastBetsSaved),
    fastBets: computed(() => fastBets.fastBetInputItems),
    minStandardBet: computed(() => settings.standardBetLimitations?.min ?? 0),
    maxStandardBet: computed(() => settings.standardBetLimitations?.max),
    selectSettingsTab: settings.selectSettingsTab,
    onSettingsBackClick,
    changePriceChangePolicy,
    changeTotalHandicapPolicy,
    toggleShowSlipOnFirstAdded,
    initFastBetInputValues: fastBets.initFastBetInputValues,
    handleFastBetValuesBlur: fastBets.handleFastBetValuesBlur,
    handleFastBetValuesChange: fastBets.handleFastBetValuesChange,
    toggleMaxSwitch,
    toggleUseStandardBet,
    onStandardBetFocus: settings.onStandardBetFocus,
    onStandardBetInput: settings.onStandardBetInput,
    onStandardBetBlur: settings.onStandardBetBlur,
    onBastBetSettingsLeave,
    logAutoConfirmChanged,
    logAutoConfirmOnlyIncrease: (isOn: boolean) => logSystemEvent(SlipSystemEventDescription.ACCEPT_ONLY_HIGHER, isOn),
  }
}
