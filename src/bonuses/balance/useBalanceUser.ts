import { type Component, computed } from 'vue'
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import { BalanceMode } from '@/bonuses/wallets/BalanceMode'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useWithdrawalStatsStore } from '@/payments/core/useWithdrawalStatsStore'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import MainBalance from './MainBalance.vue'
import { reportWalletClick, useBonusGrab, type WithdrawBonusHandler } from './useBonusGrab'

const CBCBalance = getAsyncComponent(() => import('./CBCBalance.vue'))
const SportBalance = getAsyncComponent(() => import('./SportBalance.vue'))
const CashbackBalance = getAsyncComponent(() => import('./CashbackBalance.vue'))

export interface BalanceUserProps {
  /** The main card alone, all cards side by side, or all in a swiper. */
  mode: BalanceMode
  /** On the profile page, not in the balance modal. */
  isInProfile?: boolean
  /** A bonus has reached the balance. A property, since an event would be lost once the block has gone. */
  onWithdrawBonus: WithdrawBonusHandler
}

interface Card {
  key: string
  is: Component
  props: object
}

export function useBalanceUser(props: BalanceUserProps, close: () => void) {
  const siteConfig = useSiteConfigStore()
  const bonuses = useBonusStore()
  const profileBonuses = useProfileBonusesStore()
  const cashback = useCashbackStore()
  const { grab, isGrabbingCasino, isGrabbingSport } = useBonusGrab((...paid) => props.onWithdrawBonus(...paid))

  function getBonusCard(key: 'egs' | 'sport', is: Component, isGrabbing: boolean): Card {
    function onClickCard() {
      reportWalletClick({ event_label: `${props.isInProfile ? 'Profile' : 'Header'} ${key} bonus balance` })
      profileBonuses.setHideSwitcher(false)
      close()
    }
    return { key, is, props: { mode: props.mode, isGrabbing, onGrab: grab, onClickCard } }
  }

  const otherCards = computed(() => {
    const cards: Card[] = []
    if (props.mode === BalanceMode.Single) return cards
    if (bonuses.bonusCbc) cards.push(getBonusCard('egs', CBCBalance, isGrabbingCasino.value))
    if (bonuses.bonusSbc && siteConfig.sportBonusWalletEnabled) {
      cards.push(getBonusCard('sport', SportBalance, isGrabbingSport.value))
    }
    if (cashback.isCashbackAvailable && siteConfig.isTovuBonusCashbackWidgetEnabled) {
      cards.push({ key: 'cashback', is: CashbackBalance, props: { onClose: close } })
    }
    return cards
  })

  // Bonus events don't poll, so this is where a customer without a socket catches up.
  bonuses.fetchBonusWagers().catch(reportQuietly)
  profileBonuses.fetchBonuses().catch(reportQuietly)
  useWithdrawalStatsStore().loadWithdrawalStats().catch(reportQuietly)

  return {
    cards: computed((): Card[] => {
      // A wallet whose card is switched off must not squeeze the main one.
      const mode = otherCards.value.length > 0 ? props.mode : BalanceMode.Single
      return [{ key: 'main', is: MainBalance, props: { mode, onOpenDeposit: close } }, ...otherCards.value]
    }),
  }
}
