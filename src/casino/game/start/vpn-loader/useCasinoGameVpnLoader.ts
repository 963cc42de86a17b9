/*
 * Runs the slide show that a customer sees while a VPN game loads. A chain of timeouts holds a
 * screen, marks it as leaving, then enters the next one and starts over, from mounting until
 * unmounting. The slides are computed from translations, the day's top winner and the loyalty
 * points, so their number can change while the show runs. Touches are handled apart from the chain
 * and do not disturb it.
 */
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useBonusLoyaltyStore } from '@/bonuses/loyalty/points/useBonusLoyaltyStore'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useLoad } from '@/kernel/load/useLoad'
import { EgsTopWinnersFilter, EgsTopWinnersGameType } from '@/api/enums/casino'
import { computed, onBeforeUnmount, onMounted, ref } from 'vue'
import type { EgsTopWinner } from '@/api/types/casino/games'
import { bonusCurrency } from '@/stores/money/Currency'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { Timer } from '@/kernel/time/Timer'
import { createExplosionAnimation } from './createExplosionAnimation'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'

const DEFAULT_SLIDE_MS = 5000
const CHANGE_MS = 800
const LONG_NUMBER_LENGTH = 8

export interface VpnLoaderSlide {
  heading1: string
  heading2: string
  text1: string
  text2?: string
  text3?: string
  isLongNumber?: boolean
}

function useSlides() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const siteConfig = useSiteConfigStore()
  const loyalty = useBonusLoyaltyStore()
  const api = useEgsApi()

  const topWinners = useLoad(() =>
    api.getTopWinners({ filter: EgsTopWinnersFilter.DAY, gameType: EgsTopWinnersGameType.SLOTS, limit: 1 }, true),
  )
  onMounted(topWinners.load)

  const slide = (screen: number, more?: Partial<VpnLoaderSlide>): VpnLoaderSlide => ({
    heading1: $t(`TOVU_VPN_LOADER_SCREEN${screen}_TTL1`),
    heading2: $t(`TOVU_VPN_LOADER_SCREEN${screen}_TTL2`),
    text1: $t(`TOVU_VPN_LOADER_SCREEN${screen}_TXT1`),
    ...more,
  })

  // The length counts every character, the decimal point too: 12345.67 has 8 and is not long,
  // 123456.78 has 9 and is.
  const describeWinner = ({ winAmount: { value, currency }, egsGame }: EgsTopWinner) => ({
    text2: formatMoney(value, { currency }),
    text3: egsGame.name,
    isLongNumber: String(value).length > LONG_NUMBER_LENGTH,
  })

  // Two slides are fixed; the winner's joins once it has loaded, and the points' when loyalty is
  // enabled. The list thus holds two to four, and its positions need not match the screen numbers
  // in the translation keys.
  return computed(() => {
    const winner = topWinners.data.value?.winners[0]
    const points = formatMoney(loyalty.amountNumber, { currency: bonusCurrency })
    return [
      slide(1, { text2: $t('TOVU_VPN_LOADER_SCREEN1_TXT2'), text3: $t('TOVU_VPN_LOADER_SCREEN1_TXT3') }),
      ...(winner ? [slide(2, describeWinner(winner))] : []),
      slide(3),
      ...(siteConfig.isEgsLoyaltyEnabled ? [slide(4, { text2: points })] : []),
    ]
  })
}

export function useCasinoGameVpnLoader() {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const slides = useSlides()

  /** 0 is the welcome screen, and the slides count from 1. */
  const activeScreenId = ref(0)
  const animationModifier = ref<'' | 'leave' | 'enter'>('')
  const isButtonClicked = ref(false)
  let timer: number | undefined

  // A `slideSpeed` that is missing or 0 falls back to 5000 ms.
  function holdScreen(): void {
    timer = Timer.setTimeout(leaveScreen, siteConfig.vpnLoader?.slideSpeed || DEFAULT_SLIDE_MS)
  }

  function leaveScreen(): void {
    animationModifier.value = 'leave'
    timer = Timer.setTimeout(enterNextScreen, CHANGE_MS)
  }

  // With four slides the order is 0, 1, 2, 3, 4, 1, so the welcome screen does not return. `>=`
  // also covers a list that has become shorter than the current number.
  function enterNextScreen(): void {
    animationModifier.value = 'enter'
    activeScreenId.value = activeScreenId.value >= slides.value.length ? 1 : activeScreenId.value + 1
    holdScreen()
  }

  function onTouchStart(event: TouchEvent): void {
    if (!siteConfig.vpnLoader?.isClickEnabled) return
    isButtonClicked.value = true
    createExplosionAnimation(event, siteConfig.vpnLoader)
    useAnalyticsService().clickMap({ loaderVPN: 'true' })
  }

  onMounted(holdScreen)
  // One variable is enough, because each timeout is set by the one before it and only one is
  // pending.
  onBeforeUnmount(() => Timer.clearTimeout(timer))

  return {
    activeScreenId,
    animationModifier,
    isButtonClicked,
    /** Without the initial that may end it. */
    name: computed(() => (customer.fullName.endsWith('.') ? customer.fullName.slice(0, -3) : customer.fullName)),
    currentScreenData: computed(() => slides.value[activeScreenId.value - 1] ?? slides.value[0]),
    onTouchStart,
    // The button stays pressed while another finger is still down, and a touch that never pressed
    // it leaves it false.
    onTouchEnd: ({ touches }: TouchEvent) => void (isButtonClicked.value &&= touches.length > 0),
  }
}
