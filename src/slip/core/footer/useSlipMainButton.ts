/*
 * Supplies the slip's main button with its props and its click handler. The props come from the
 * root and info stores plus a terms text, so that a view can tell by plain comparison that the
 * deal has changed. The click handler reads the mode at the moment of the press and then leads to
 * login or deposits, does nothing, or hands over to the root store.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAppRouter } from '@/routing/useAppRouter'
import { SlipCtaEventDescription } from '@/slip/core/analytics/slipEventEnums'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface SlipMainButtonProps {
  /** What a press does. */
  mode: BetSlipMainButtonMode
  /** All that a press agrees to beside the label, as a text to compare. */
  terms: string
  disabled: boolean
  totalStake: number
}

/** Odds count while they are to be accepted, and when they have changed in a way that the customer does not let pass. */
function useSlipTerms() {
  const root = useSlipRootStore()
  const slip = useSlipInfoStore()
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()

  return computed(() => {
    // An active free bet goes before the wallet. When free bet 7 lapses, this part changes from
    // "7" to "true" or "false".
    const payer = freebets.activeFreeBetId ?? wallet.isUsingBonusWallet
    // In other modes this is false, so the present odds do not alter the text through this part.
    const odds = root.mainButtonMode === BetSlipMainButtonMode.MUST_ACCEPT_CHANGES && slip.allOdds
    return [odds, slip.questionText, slip.slipEventsCount, slip.totalStake, payer, slip.unaskedMoveCount].join()
  })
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
  const terms = useSlipTerms()

  const mainButtonProps = computed((): SlipMainButtonProps => ({
    mode: root.mainButtonMode,
    terms: terms.value,
    disabled: root.placeBetButtonDisabled,
    totalStake: slip.totalStake,
  }))

  // Awaits the navigation to login or deposits, but not the placing of a bet, so the resolved
  // promise says nothing about a bet's result.
  async function mainButtonClick(): Promise<void> {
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
        // Without this case the press would fall through to the default and go on to the root
        // store's bet handling.
        break
      default:
        // Accepting changed odds takes this way too. A mode newly added to the enum also lands
        // here unless it gets a case of its own.
        placeBetFromMainButton()
    }
  }

  return { mainButtonProps, mainButtonClick }
}
