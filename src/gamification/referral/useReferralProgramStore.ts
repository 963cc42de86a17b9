import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerConfig } from '@/api/enums/customer'
import { doConfirmations, doRewarding } from '@/api/operations/gamification/referral'
import type { ReferralProgramDetails, ReferralRewardInput } from '@/api/types/gamification/referral'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { readRecord } from '@/kernel/guards/readAnswer'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import {
  getAvailabilityData,
  getDetailsData,
  getReferralData,
  getRewardsData,
  sortByRegistrationDate,
} from './referralRequests'
import { ReferralProgramViewMode } from './referralViews'

export const useReferralProgramStore = defineStore('referral-program', () => {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const formatMoney = useFormatMoney()
  const unlessLoggedOut = useUnlessLoggedOut()
  const isOn = () => !!siteConfig.isProfileReferralProgramEnabled

  const ownRecord = useCustomerLoad(getReferralData, { initial: null })
  const rewards = useCustomerLoad(getRewardsData, { initial: null, rejects: true })
  const availability = useCustomerLoad(getAvailabilityData, { initial: null, rejects: true })
  const details = useCustomerLoad(async () => sortByRegistrationDate(await getDetailsData()), {
    initial: null,
    rejects: true,
  })
  const isAccessGranted = ref(false)
  /** The customer has joined since the login. */
  const isConfirmed = ref(false)
  const viewMode = ref(ReferralProgramViewMode.MAIN)
  const previousViewMode = ref(ReferralProgramViewMode.MAIN)
  /** An invited friend would see the pop-up. The map has the flag as soon as it is set, the record only after a reload. */
  const isPopupDue = computed(
    () =>
      !!siteConfig.isReferralProgramMainBlockEnabled &&
      !!customer.customerConfig &&
      !customer.isReferralProgramNotificationClicked &&
      !customer.customerConfig[CustomerConfig.IS_REFERRAL_PROGRAM_NOTIFICATION_CLICKED],
  )

  /** The own record comes with the first batch, so that the pop-up need not wait for it. */
  async function loadAtLogin(): Promise<void> {
    if (isOn()) await Promise.all([availability.refresh().catch(reportQuietly), setProgramReferral()])
  }

  async function setProgramReferral(): Promise<void> {
    if (!isOn()) return
    await ownRecord.refresh()
    if (ownRecord.error.value) ownRecord.data.value = null
  }

  async function setRewards(referralCode: string): Promise<void> {
    if (isOn()) await rewards.load(referralCode)
  }

  async function getRefDetails(): Promise<void> {
    const loaded = isOn() && (await details.refresh())
    if (loaded) isAccessGranted.value = !loaded.playerRequirements?.some(({ satisfied }) => satisfied === false)
  }

  /** Joins the programme, and tells whether the server agreed. */
  async function confirmation(silent = false): Promise<boolean> {
    if (!isOn()) return false
    const joining = sendAndCheck(
      async (travel) => readRecord(await doConfirmations(useGraphqlClient(), { options: {} }, { silent, ...travel })),
      async () => (await details.refresh())?.confirmed ?? undefined,
    )
    const answer = await unlessLoggedOut(joining.then((given) => given ?? { confirmed: true }))
    if (answer === undefined) return false
    // The customer has joined also when the details fail now. The programme's page asks for them again.
    const reloaded = getRefDetails().catch(reportQuietly)
    const confirmed = await unlessLoggedOut(reloaded.then(() => answer.confirmed === true))
    if (confirmed) isConfirmed.value = true
    return !!confirmed
  }

  /** The answer to a choice lacks the link and some figures of the friends' steps and rewards: they stay until the reload. */
  function completeAnswer(answer: ReferralProgramDetails): ReferralProgramDetails {
    const { referralUrl, referrals } = details.data.value ?? {}
    const held = new Map(referrals?.map((friend) => [friend.customerId, friend]))
    return {
      ...answer,
      referralUrl,
      referrals: answer.referrals?.map((friend) => {
        const { requirements, playerRewardOptions } = held.get(friend.customerId) ?? friend
        return { ...friend, requirements, playerRewardOptions }
      }),
    }
  }

  /** Takes the reward for a friend. It rejects as the mutation does, so a screen calls `chooseReward`. */
  async function rewarding(options: ReferralRewardInput, silent = false): Promise<void> {
    if (!isOn()) return
    const answer = await unlessLoggedOut(doRewarding(useGraphqlClient(), { options }, { silent }))
    if (answer === undefined) return
    details.set(completeAnswer(sortByRegistrationDate(readRecord(answer))))
    details.refresh().catch(reportQuietly)
  }

  // It is the store's, so that a friend who is left and opened again cannot be rewarded twice.
  const choice = usePress((options: ReferralRewardInput) => rewarding(options), {
    // The reward may have been granted all the same, which the friend's record tells.
    async onUnknown(_error, { referralId, type }) {
      await getRefDetails().catch(reportQuietly)
      const friend = details.data.value?.referrals?.find(({ customerId }) => customerId === referralId)
      if (friend?.playerReward?.rewardType !== type) showOutcomeUnknown()
    },
  })

  function setViewMode(mode: ReferralProgramViewMode): void {
    previousViewMode.value = viewMode.value
    viewMode.value = mode
  }

  onLogout(() => {
    isAccessGranted.value = isConfirmed.value = false
    viewMode.value = previousViewMode.value = ReferralProgramViewMode.MAIN
  })

  return {
    programReferral: ownRecord.data,
    programDetails: details.data,
    /** Of the two answers that the programme's page cannot do without. */
    programStatus: computed(() =>
      availability.status.value === 'ready' ? details.status.value : availability.status.value,
    ),
    rewards: rewards.data,
    availability: availability.data,
    isAccessGranted,
    isConfirmed,
    viewMode,
    previousViewMode,
    totalReward: computed(() => formatMoney(details.data.value?.totalRewardAmount ?? 0)),
    isPopupDue,
    loadAtLogin,
    setProgramReferral,
    clearProgramReferral: ownRecord.reset,
    setRewards,
    clearRewards: rewards.reset,
    getAvailability: availability.refresh,
    getRefDetails,
    confirmation,
    rewarding,
    isChoosingReward: computed(() => choice.isPending.value),
    chooseReward: choice.press,
    setViewMode,
  }
})
