/*
 * Keeps the slip's display state in separate refs and changes it through small setters. Most
 * setters write a single flag and leave the others alone. The exceptions join two flags in one
 * step: opening or closing the settings also sets the height, and an animated visibility change
 * also marks the animation as playing. That mark stays until the caller reports the end of the
 * animation.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { TopLevelTabs } from './slipTabs'

/** How the slip is presented: shown or hidden, its height, its tab and what covers it. */
export const useSlipViewSettingsStore = defineStore('slip-view-settings', () => {
  // The slip starts hidden, so something has to show it first.
  const isHidden = ref(true)
  const isLeaveEnterAnimationPlaying = ref(false)
  const isFullyShownOnMobile = ref(false)
  const isFullHeight = ref(false)
  const isCollapsed = ref(false)
  const isCurrentlyScrolling = ref(false)
  const activeTopTabId = ref(TopLevelTabs.SLIP)
  const isSettingsVisible = ref(false)
  const isClearBetListWarnVisible = ref(false)
  const isSlipFromBookingCodeOverlayVisible = ref(false)

  function setSlipVisibility(isVisible: boolean) {
    isHidden.value = !isVisible
  }

  /** Shows or hides the slip with its animation. */
  function handleSlipVisibilityChange(isVisible: boolean) {
    // Calling `setSlipVisibility` directly changes the visibility without marking an animation.
    setSlipVisibility(isVisible)
    isLeaveEnterAnimationPlaying.value = true
  }

  // The height is not part of this reset: a slip at full height stays so.
  function setDefaultSlipView() {
    isSettingsVisible.value = false
    activeTopTabId.value = TopLevelTabs.SLIP
  }

  function showSlipSettings() {
    isSettingsVisible.value = true
    isFullHeight.value = true
  }

  // The height from before the settings were opened is not remembered, so a slip that was already
  // at full height loses it here.
  function hideSlipSettings() {
    isFullHeight.value = false
    isSettingsVisible.value = false
  }

  return {
    isHidden,
    isLeaveEnterAnimationPlaying,
    isFullyShownOnMobile,
    isFullHeight,
    isCollapsed,
    isCurrentlyScrolling,
    activeTopTabId,
    isSettingsVisible,
    isClearBetListWarnVisible,
    isSlipFromBookingCodeOverlayVisible,
    setSlipVisibility,
    handleSlipVisibilityChange,
    setDefaultSlipView,
    showSlipSettings,
    hideSlipSettings,
    // `void` makes these one-line setters return undefined instead of the assigned value.
    stopLeaveEnterAnimation: () => void (isLeaveEnterAnimationPlaying.value = false),
    setIsFullyShownOnMobile: (value: boolean) => void (isFullyShownOnMobile.value = value),
    setSlipFullHeight: (value: boolean) => void (isFullHeight.value = value),
    selectTopTab: (tab: TopLevelTabs) => void (activeTopTabId.value = tab),
    setClearBetListWarnVisibility: (value: boolean) => void (isClearBetListWarnVisible.value = value),
    // Changes the flag alone. `showSlipSettings` and `hideSlipSettings` are the pair that moves
    // the height with it.
    setSlipSettingsVisibility: (value: boolean) => void (isSettingsVisible.value = value),
    showSlipFromBookingCodeOverlay: () => void (isSlipFromBookingCodeOverlayVisible.value = true),
    hideSlipFromBookingCodeOverlay: () => void (isSlipFromBookingCodeOverlayVisible.value = false),
    setCurrentlyScrolling: (value: boolean) => void (isCurrentlyScrolling.value = value),
    setSlipCollapsed: (value: boolean) => void (isCollapsed.value = value),
    toggleSlipCollapsed: () => void (isCollapsed.value = !isCollapsed.value),
    expandSlip: () => void (isCollapsed.value = false),
  }
})
