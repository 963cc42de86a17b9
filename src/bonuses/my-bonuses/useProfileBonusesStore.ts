import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { doRefuseBonus, getBonusMatrix, getCustomerBonuses } from '@/api/operations/bonuses/customerBonuses'
import type {
  BonusMatrixInput,
  CustomerBonus,
  CustomerBonusesResult,
  RefuseBonusInput,
  RefuseBonusResult,
} from '@/api/types/bonuses/bonuses'
import { requestBonusWagersRefresh } from '@/bonuses/wallets/bonusWagersRefresh'
import { useBonusWithdrawals } from '@/bonuses/wallets/useBonusWithdrawals'
import { isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, listOf, optional, readList, readRecord } from '@/kernel/guards/readAnswer'
import { createChangeLog } from '@/kernel/load/createChangeLog'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndFind } from '@/stores/press/sendAndFind'
import { ProfileButtonsTab } from './ProfileButtonsTab'

type BonusIdentity = Pick<CustomerBonus, 'bonusId' | 'campaignType'>
type Refusal = Omit<RefuseBonusInput, 'emptyBalance'> & { emptyBalance?: boolean | null }

const amount = optional(isNumber)
const BONUS_SHAPE = {
  bonusId: isNumber,
  campaignType: (type: unknown) => type === BonusCampaignType.SPORT || type === BonusCampaignType.EGS,
  campaignName: optional(isString),
  bonusAmount: amount,
  transferAmount: amount,
  availableBefore: amount,
  requirements: optional(listOf()),
}

/** A bonus that no card could show costs only its own card. Throws when nothing in the answer can be read. */
function readBonuses(answer: CustomerBonusesResult) {
  const { sport, egs, hideOnBoardingPage } = readRecord(answer)
  readList([sport ?? [], egs ?? []].flat(), BONUS_SHAPE)
  return { sport: keepReadable(sport, BONUS_SHAPE), egs: keepReadable(egs, BONUS_SHAPE), hideOnBoardingPage }
}

/** The customer's sport and casino bonuses, and the flags that their page shares with other screens. */
export const useProfileBonusesStore = defineStore('profile-bonuses', () => {
  const { $t } = useI18n()
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessSportOvertaken = createOvertakingGuard()
  const unlessEgsOvertaken = createOvertakingGuard()
  const removals = createChangeLog()
  const { withdrawCasinoBonus, withdrawSportBonus } = useBonusWithdrawals()

  /** Until the first load has ended, whichever way. */
  const loading = ref(true)
  /** The latest load. What was held stays. */
  const hasLoadFailed = ref(false)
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

  async function loadBonuses(campaignType?: BonusCampaignType) {
    const options = { campaignType }
    const request = unlessLoggedOut(getCustomerBonuses(useGraphqlClient(), { options }).then(readBonuses))
    try {
      const [forSport, forEgs] = await Promise.all([
        campaignType === BonusCampaignType.EGS ? undefined : unlessSportOvertaken(request),
        campaignType === BonusCampaignType.SPORT ? undefined : unlessEgsOvertaken(request),
      ])
      const answer = forSport ?? forEgs
      if (!answer) return
      if (forSport) sportBonuses.value = forSport.sport
      if (forEgs) egsBonuses.value = forEgs.egs
      hasLoadFailed.value = false
      bonusCampaignType.value = campaignType
      if (answer.hideOnBoardingPage) hideOnBoardingPage.value = true
    } catch (error) {
      hasLoadFailed.value = true
      throw error
    } finally {
      loading.value = false
    }
  }

  function removeBonusFromStore({ bonusId, campaignType }: BonusIdentity) {
    const isOther = (bonus: CustomerBonus) => bonus.bonusId !== bonusId
    removals.change(() => {
      if (campaignType === BonusCampaignType.SPORT) sportBonuses.value = sportBonuses.value.filter(isOther)
      if (campaignType === BonusCampaignType.EGS) egsBonuses.value = egsBonuses.value.filter(isOther)
    })
  }

  const fetchBonuses = (campaignType?: BonusCampaignType) => removals.keepThrough(loadBonuses(campaignType))

  async function refuseBonus({ emptyBalance, ...refusal }: Refusal): Promise<RefuseBonusResult> {
    const options = { ...refusal, emptyBalance: emptyBalance ?? false }
    const send = async () =>
      readRecord(await doRefuseBonus(useGraphqlClient(), { options }), { result: (result) => result !== 'ERROR' })
    if (refusal.preview) return send()
    const result = await sendAndFind(send, async () => {
      await fetchBonuses()
      const isListed = [...sportBonuses.value, ...egsBonuses.value].some(({ bonusId }) => bonusId === refusal.bonusId)
      // The server may list a refused bonus for a while yet.
      return isListed ? undefined : {}
    })
    requestBonusWagersRefresh()
    return result
  }

  /** Gives the amount that has reached the balance. */
  async function collectBonus({ bonus }: { bonus: CustomerBonus }) {
    let paid = bonus.transferAmount
    if (bonus.campaignType === BonusCampaignType.SPORT) {
      paid = (await withdrawSportBonus(bonus.campaignId)) ?? paid
      if (!paid) throw new Error($t('TOVU_SPORT_BONUS_EXCHANGE_ERROR_MESSAGE'))
    } else if (bonus.campaignType === BonusCampaignType.EGS) {
      paid = (await withdrawCasinoBonus()) ?? paid
    } else {
      logger.error('Failed to collect bonus: BonusCampaignType is missing')
      return undefined
    }
    removeBonusFromStore(bonus)
    return paid
  }

  onLogin(() => {
    removals.forget()
    sportBonuses.value = []
    egsBonuses.value = []
    complexData.value = null
    waitingRefreshDelay.value = hideOnBoardingPage.value = hasLoadFailed.value = false
  })

  return {
    loading,
    hasLoadFailed,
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
