import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { doRefuseBonus, getBonusMatrix, getCustomerBonuses } from '@/api/operations/bonuses/customerBonuses'
import { doWithdrawSportBonus, withdrawBonusCBC } from '@/api/operations/bonuses/wagers'
import type { BonusMatrixInput, CustomerBonus, RefuseBonusInput } from '@/api/types/bonuses'
import { requestBonusWagersRefresh } from '@/bonuses/wallets/bonusWagersRefresh'
import { isNumber, isString } from '@/kernel/guards/guards'
import { listOf, optional, readList, readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { ProfileButtonsTab } from './ProfileButtonsTab'

type BonusIdentity = Pick<CustomerBonus, 'bonusId' | 'campaignType'>
type Refusal = Omit<RefuseBonusInput, 'emptyBalance'> & { emptyBalance?: boolean | null }

/** A bonus that no card could show costs only its own card. */
function readBonuses(list: CustomerBonus[] | null): CustomerBonus[] {
  const amount = optional(isNumber)
  return readList(list ?? [], {
    bonusId: isNumber,
    campaignType: (type) => type === BonusCampaignType.SPORT || type === BonusCampaignType.EGS,
    campaignName: optional(isString),
    bonusAmount: amount,
    transferAmount: amount,
    availableBefore: amount,
    requirements: optional(listOf()),
  })
}

async function refuseBonus({ emptyBalance, ...refusal }: Refusal) {
  const options = { ...refusal, emptyBalance: emptyBalance ?? false }
  const result = await doRefuseBonus(useGraphqlClient(), { options })
  if (!refusal.preview) requestBonusWagersRefresh()
  return result
}

/** The customer's sport and casino bonuses, and the flags that their page shares with other screens. */
export const useProfileBonusesStore = defineStore('profile-bonuses', () => {
  const { $t } = useI18n()
  const unlessLoggedOut = useUnlessLoggedOut()

  /** Until the first load has ended, whichever way. */
  const loading = ref(true)
  const sportBonuses = shallowRef<readonly CustomerBonus[]>([])
  const egsBonuses = shallowRef<readonly CustomerBonus[]>([])
  /** What the last answered load asked for; nothing means both lists. */
  const bonusCampaignType = ref<BonusCampaignType>()
  const isBonusPageVisited = ref(false)
  const isOnboardingIconShown = ref(true)
  const hideOnBoardingPage = ref(false)
  /** The complex bonus whose options are open. */
  const complexData = shallowRef<BonusMatrixInput | null>(null)
  const activeTab = ref<ProfileButtonsTab>()
  /** An action is waiting for its delayed refresh, and periodic ones are skipped meanwhile. */
  const waitingRefreshDelay = ref(false)
  const isHideSwitcher = ref(false)

  async function fetchBonuses(campaignType?: BonusCampaignType) {
    try {
      const answer = await unlessLoggedOut(getCustomerBonuses(useGraphqlClient(), { options: { campaignType } }))
      if (!answer) return
      if (!campaignType || campaignType === BonusCampaignType.SPORT) sportBonuses.value = readBonuses(answer.sport)
      if (!campaignType || campaignType === BonusCampaignType.EGS) egsBonuses.value = readBonuses(answer.egs)
      bonusCampaignType.value = campaignType
      if (answer.hideOnBoardingPage) hideOnBoardingPage.value = true
    } finally {
      loading.value = false
    }
  }

  function removeBonusFromStore({ bonusId, campaignType }: BonusIdentity) {
    const isOther = (bonus: CustomerBonus) => bonus.bonusId !== bonusId
    if (campaignType === BonusCampaignType.SPORT) sportBonuses.value = sportBonuses.value.filter(isOther)
    if (campaignType === BonusCampaignType.EGS) egsBonuses.value = egsBonuses.value.filter(isOther)
  }

  /** Gives the amount that has reached the balance. Only the sport wallet's answer names it. */
  async function collectBonus({ bonus }: { bonus: CustomerBonus }) {
    let amount = bonus.transferAmount
    if (bonus.campaignType === BonusCampaignType.SPORT) {
      const answer = await doWithdrawSportBonus(useGraphqlClient(), { options: { campaignId: bonus.campaignId } })
      amount = readRecord(answer, { withdrawnAmount: optional(isNumber) }).withdrawnAmount
      if (!amount) throw new Error($t('TOVU_SPORT_BONUS_EXCHANGE_ERROR_MESSAGE'))
    } else if (bonus.campaignType === BonusCampaignType.EGS) {
      // The casino wallet is withdrawn as a whole.
      await withdrawBonusCBC(useGraphqlClient(), {})
    } else {
      logger.error('Failed to collect bonus: BonusCampaignType is missing')
    }
    removeBonusFromStore(bonus)
    return amount
  }

  onLogin(() => {
    sportBonuses.value = []
    egsBonuses.value = []
    complexData.value = null
    waitingRefreshDelay.value = hideOnBoardingPage.value = false
  })

  return {
    loading,
    sportBonuses,
    egsBonuses,
    bonusCampaignType,
    isBonusPageVisited,
    isOnboardingIconShown,
    hideOnBoardingPage,
    complexData,
    activeTab,
    waitingRefreshDelay,
    isHideSwitcher,
    initialTab: computed(() =>
      sportBonuses.value.length > 0 && egsBonuses.value.length === 0 ? ProfileButtonsTab.SPORTS : ProfileButtonsTab.EGS,
    ),
    totalBonusesLength: computed(() => sportBonuses.value.length + egsBonuses.value.length),
    fetchBonuses,
    collectBonus,
    refuseBonus,
    removeBonusFromStore,
    getBonusMatrix: (options: BonusMatrixInput) => getBonusMatrix(useGraphqlClient(), { options }),
    setIsBonusesPageVisited: (value: boolean) => void (isBonusPageVisited.value = value),
    setHideOnBoardingPageState: (value: boolean) => void (hideOnBoardingPage.value = value),
    setComplexData: (value: BonusMatrixInput | null) => void (complexData.value = value),
    setActiveTab: (value?: ProfileButtonsTab) => void (activeTab.value = value),
    setWaitingRefreshDelay: (value: boolean) => void (waitingRefreshDelay.value = value),
    setHideSwitcher: (value: boolean) => void (isHideSwitcher.value = value),
    switchOnboardingTopBarIcon: (value: boolean) => void (isOnboardingIconShown.value = value),
  }
})
