import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAppRouter } from '@/routing/useAppRouter'
import { SlipCtaEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface SlipMainButtonProps {
  /** What a press does. */
  mode: BetSlipMainButtonMode
  /** Takes no press. */
  disabled: boolean
  /** The sum of the stakes of several singles. */
  multiSinglesTotalPrice: number
  /** Several singles are placed at once. */
  isMultiSinglesMode: boolean
}

export function useSlipMainButtonPlaceBetClick() {
  const root = useSlipRootStore()

  // Not awaited: acceptance can take a minute, and the views follow the result state.
  return { placeBetFromMainButton: () => void root.handleMainButtonClick() }
}

export function useSlipMainButton() {
  const root = useSlipRootStore()
  const slip = useSlipInfoStore()
  const router = useAppRouter()
  const { clickMap } = useAnalyticsService()
  const { logCtaButtonClick } = useSlipEventLogging()
  const { placeBetFromMainButton } = useSlipMainButtonPlaceBetClick()

  const mainButtonProps = computed((): SlipMainButtonProps => ({
    mode: root.mainButtonMode,
    disabled: root.placeBetButtonDisabled || root.isMainButtonResting,
    multiSinglesTotalPrice: slip.multiSinglesTotalPrice,
    isMultiSinglesMode: slip.isMultiSinglesMode,
  }))

  async function mainButtonClick(): Promise<void> {
    if (root.isMainButtonResting) return
    switch (root.mainButtonMode) {
      case BetSlipMainButtonMode.NOT_LOGGED_IN:
        logCtaButtonClick(slip.isStreamMode ? SlipCtaEventDescription.LIVE_STREAM_LOGIN : SlipCtaEventDescription.LOGIN)
        clickMap({ enter: 'betSlipLogIn' })
        await router.push({ name: RouteName.LOGIN })
        break
      case BetSlipMainButtonMode.NOT_ENOUGH_BALANCE:
        root.handleSlipClose()
        clickMap({ deposit: 'betSlipDeposit' })
        logCtaButtonClick(SlipCtaEventDescription.DEPOSITS)
        await router.push({ name: RouteName.DEPOSITS })
        break
      case BetSlipMainButtonMode.IDENTIFICATION_REQUIRED:
        break
      default:
        placeBetFromMainButton()
    }
  }

  return { mainButtonProps, mainButtonClick }
}
