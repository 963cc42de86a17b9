/*
 * Feeds the bonus wallet block of the slip. The values to show are computed reads of the wallet
 * store, and two handlers act on what the customer does. The switch passes the choice on to the
 * wallet store, the event log, the freebet store and the payer store in that order, and may end in
 * the `slip` callback. The info handler raises a snackbar whose optional button leads to the link
 * derived from the wager.
 */
import { computed } from 'vue'
import type { SportWager } from '@/api/types/bets/slip'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { SnackbarAction } from '@/stores/snackbars/snackbar'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useSlipPayerStore } from './useSlipPayerStore'
import { useSlipWalletStore } from './useSlipWalletStore'

const INFO_SNACKBAR_ID = 'slip-bonus-popup'
const INFO_DURATION_SECONDS = 5

/** The campaign's terms, or else its promotion. */
function getWagerLink(wager: SportWager) {
  // Terms win when both links are possible. A promotion needs its category as well as its action
  // URL, so a wager with just one of them gives null.
  const { campaignTerms: cmsKey, campaignId, campaignType } = wager
  if (cmsKey) return { name: RouteName.CMS_PROMO_TERMS, params: { cmsKey }, query: { campaignId, campaignType } }
  const { promoActionCategoryId: categoryId, promoActionUrl: actionUrl } = wager
  return categoryId && actionUrl ? { name: RouteName.PROMOTION_DETAILS, params: { categoryId, actionUrl } } : null
}

/** The bonus wallet block of the slip. The wallet has stake limits of its own, which `slip` knows how to apply. */
export function useSportBonusWallet(slip: { autofixCurrentStakeValue: () => void }) {
  const wallet = useSlipWalletStore()
  const freebets = useFreebetStore()
  const payer = useSlipPayerStore()
  const snackbars = useSnackbarsStore()
  const formatMoney = useFormatMoney()
  const { $t } = useI18n()
  const { logBonusWalletSwitch } = useSlipEventLogging()

  function getMoreButton(): SnackbarAction | undefined {
    const link = wallet.wagerInfo && getWagerLink(wallet.wagerInfo)
    // Without a link, or where the router has no such route, the snackbar comes without its accept
    // button.
    if (!link || !isRouteRegistered(link.name)) return undefined
    return {
      label: $t('TOVU_SPORT_BONUS_WALLET_MORE_BUTTON'),
      buttonKind: ButtonKind.SECONDARY,
      action: () => useAppRouter().push(link),
    }
  }

  function showBonusWalletInfo(text: string) {
    snackbars.show({
      id: INFO_SNACKBAR_ID,
      title: wallet.wagerInfo?.campaignName ?? '',
      text,
      iconName: CommonIconName.INFO_OUTLINE,
      duration: INFO_DURATION_SECONDS,
      // The slip's sheet would cover it.
      isDesktopInModal: true,
      requiresAuth: true,
      accept: getMoreButton(),
      cancel: {},
    })
  }

  function onBonusWalletSwitch(isOn: boolean) {
    wallet.setIsBonusWalletSelected(isOn)
    logBonusWalletSwitch(isOn)
    // Switching on ends the freebet mode, but switching off does not bring it back. The payer is
    // chosen in both directions, after the two stores have taken the change, so that the choice
    // can go by their new state.
    if (isOn) freebets.deactivateFreebetMode()
    payer.choosePayer()
    if (!isOn) return
    slip.autofixCurrentStakeValue()
  }

  // Without wager info the amount is a formatted 0, the end is null and the progress is '0'.
  return {
    isBonusWalletAvailable: computed(() => wallet.isBonusWalletAvailable),
    bonusWalletSwitchChecked: computed(() => wallet.isBonusWalletSelected),
    bonusWalletAmount: computed(() => formatMoney(wallet.wagerInfo?.availableBalance ?? 0)),
    bonusWalletEndAt: computed(() => wallet.wagerInfo?.expiredAt ?? null),
    bonusWalletProgress: computed(() => String(wallet.wagerInfo?.progressPercent ?? 0)),
    showBonusWalletInfo,
    onBonusWalletSwitch,
  }
}
