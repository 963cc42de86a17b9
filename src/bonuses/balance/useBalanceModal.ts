/*
 * Drives the balance modal: which wallets it explains, where its promotion button leads and when
 * it closes. Besides the button, going back and a MAKE_WAY event on the bus close it through the
 * same callback.
 */
import { computed } from 'vue'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { noop } from '@/kernel/values/functions'
import { getPromotionDetailsLocation } from '@/routing/getPromotionDetailsLocation'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

export function useBalanceModal(close: () => void) {
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const bonuses = useBonusStore()

  async function onCmsAction() {
    // Without a cbc wallet both values are undefined; when no promotion location results, the
    // lobby is opened instead.
    const { category, actionUrl } = bonuses.bonusCbc ?? {}
    const promotion = getPromotionDetailsLocation({ categoryId: category?.toLowerCase(), actionUrl })
    await router.push(promotion ?? { name: CasinoRouteName.CASINO_LOBBY })
    // Runs once the navigation has settled, so a push that rejects leaves the modal open.
    close()
  }

  useCloseOnBack(close)
  useBusSafeSubscribe(BusEvent.MAKE_WAY, close)
  // Fetched on the side; a failure is swallowed, since the rest of the modal does not wait for it.
  if (siteConfig.isTovuBonusCashbackWidgetEnabled) useCashbackStore().getCashback(true).catch(noop)

  return {
    mode: computed(() => bonuses.balanceMode),
    /** The wallets that have an article. */
    wallets: computed(() => [
      { type: 'cbc', titleKey: 'TOVU_WHAT_IS_CBC_BALANCE', cmsKey: 'TOVU_CBC_BALANCE_DES_V2' },
      ...(bonuses.bonusSbc && siteConfig.sportBonusWalletEnabled
        ? [{ type: 'sbc', titleKey: 'TOVU_WHAT_IS_SBC_BALANCE', cmsKey: 'TOVU_SBC_BALANCE_DES' }]
        : []),
    ]),
    onCmsAction,
  }
}
