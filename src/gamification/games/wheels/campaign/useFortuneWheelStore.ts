import { until } from '@vueuse/core'
import { defineStore } from 'pinia'
import { computed, reactive, ref, shallowRef, toRefs, watch } from 'vue'
import type { BonusGameRewardDetails, WheelCampaign } from '@/api/types/gamification/fortuneWheels'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'
import { logFailure, requestCalculation, requestCampaigns, requestRounds } from './campaignRequests'

const POLLING_PERIOD = 5000

const getInitialState = () => ({
  /** 0 while no campaign has a wheel. */
  fortuneWheelId: 0,
  campaignState: '',
  categoryId: '',
  actionUrl: '',
  showNotification: false,
  /** The place of the won reward in the round, from 0; -1 when the round has no such reward. */
  roundWinIndex: 0,
  isAdditionalRoundActive: false,
  /** An additional round has been granted and not yet played. */
  showSpinButton: false,
})

/** The wheel of a promotion, with one round a day. No action here rejects. */
export const useFortuneWheelStore = defineStore('fortune-wheel', () => {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const campaigns = useCustomerLoad(requestCampaigns, { initial: null, rejects: true })
  const rounds = useCustomerLoad(requestRounds, { initial: null, rejects: true })
  const state = reactive(getInitialState())
  const roundWinDetails = shallowRef<BonusGameRewardDetails | null>(null)
  /** No page has shown the last prize yet: the customer left before the wheel stopped. */
  const isWinUntold = ref(false)

  function adopt(campaign: WheelCampaign) {
    state.fortuneWheelId = campaign.campaignId
    state.campaignState = campaign.state ?? ''
    state.actionUrl = campaign.actionUrl ?? ''
    state.categoryId = campaign.categoryId ?? ''
    state.showNotification = !!campaign.showNotification
  }

  async function fetchActiveOrAvailableCampaigns(): Promise<void> {
    if (!isLoggedIn.value) return
    await campaigns.refresh().catch((error) => logFailure('active or available campaigns', error))
    // A poll may have overtaken this load.
    await until(campaigns.isPending).toBe(false)
  }

  /** Answers whether a fresh round is held. */
  async function fetchRounds(campaignId: number): Promise<boolean> {
    await rounds.refresh(campaignId).catch((error) => logFailure('fetch rounds', error))
    await until(rounds.isPending).toBe(false)
    return !!rounds.data.value && !rounds.error.value
  }

  const calculation = usePress(requestCalculation, {
    onDone({ rewardId, details }) {
      const rewards = rounds.data.value?.round.rewards ?? []
      state.roundWinIndex = rewards.findIndex((reward) => reward.rewardId === rewardId)
      roundWinDetails.value = details
      isWinUntold.value = true
    },
    /** The round names the prize of a spin that was counted, and the page shows it. */
    async onUnknown(_error, campaignId) {
      const played = rounds.data.value?.round
      const present = (await fetchRounds(campaignId)) ? rounds.data.value?.round : undefined
      isWinUntold.value = !!present?.calculatedResult
      if (isWinUntold.value) return
      // With a spin left, the round that would name the prize has given way to the next one.
      const isCounted = !!present && present.dayNumber === played?.dayNumber && present.roundId !== played?.roundId
      showOutcomeUnknown(isCounted ? $t('TOVU_PROMOTIONS_FORTUNE_WHEEL_SPIN_COUNTED') : undefined)
    },
  })

  /** Answers whether this call won a prize. A failure opens a dialog. */
  async function calculateRound(campaignId: number, key: string): Promise<boolean> {
    const outcome = await calculation.press(campaignId, key)
    // Only the round can name the prize now, and no earlier one may stand in for it.
    if (outcome?.status === 'unknown') roundWinDetails.value = null
    return outcome?.status === 'done'
  }

  watch(campaigns.data, (list) => list?.[0] && adopt(list[0]), { flush: 'sync' })

  useWebSockets().subscribeAuthorized({
    method: 'onBonusGameRoundEvent',
    isEnabled: useWebSocketsConfig().isWheelNotificationEnabled,
    polling: { timeout: POLLING_PERIOD, callback: fetchActiveOrAvailableCampaigns },
    onMessage({ onBonusGameRoundEvent: event }) {
      if (event?.additional) state.showSpinButton = state.isAdditionalRoundActive = true
    },
  })

  onLogout(() => {
    Object.assign(state, getInitialState())
    roundWinDetails.value = null
    isWinUntold.value = false
  })

  return {
    ...toRefs(state),
    campaign: campaigns.data,
    roundState: rounds.data,
    roundWinDetails,
    isWinUntold,
    isCalculating: calculation.isPending,
    isFortuneWheelAvailable: computed(() => rounds.data.value?.round.active ?? true),
    roundKey: computed(() => (rounds.data.value?.key ?? '') + getNativeAppConfig().wheelKeySuffix),
    fetchActiveOrAvailableCampaigns,
    fetchRounds,
    calculateRound,
    setFortuneWheelId: (id: number) => void (state.fortuneWheelId = id),
    setCampaignState: (value: string) => void (state.campaignState = value),
    setActionUrl: (url: string) => void (state.actionUrl = url),
    setCategoryId: (id: string) => void (state.categoryId = id),
    setShowNotificationStatus: (value: boolean) => void (state.showNotification = value),
    setShowSpinButton: (value: boolean) => void (state.showSpinButton = value),
  }
})
