/*
 * Holds the answer to the last customer level query in status and derives from it the current and
 * next level, the turnover and the cashback. fetchBenefitProgramStatus replaces the whole status,
 * confirmParticipation and setConfirmedToFalse change only its confirmed flag, and a login empties
 * it. Missing numbers read as 0, so the store can be read before the first load. The selected id
 * and the state of the participation button are kept apart from status and survive a reload of it.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { doCollectReward, doConfirmParticipation, getBenefitCustomerLevel } from '@/api/operations/gamification/levels'
import type { BenefitCustomerLevelResult } from '@/api/types/gamification/benefitProgram'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'
import { onLogin, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/**
 * Meant for a catch: a technical API failure becomes undefined, which both callers take as "no
 * answer" and so keep the present status. Any other error is thrown on to whoever called the
 * store.
 */
function ignoreTechnicalFailure(error: unknown): undefined {
  if (error instanceof AbstractError && error.code.equals(ApiErrorCode.API_TECH)) return undefined
  throw error
}

/** The state changes only with the next load. */
async function collectReward(id: number) {
  try {
    await doCollectReward(useGraphqlClient(), { options: { id } })
  } catch (error) {
    // The promise resolves even when the call fails, and only a failed sub-request is logged. A
    // caller that wants to see the effect has to load the status again.
    if (error instanceof GqlApiBatchedSubRequestError) logger.error('Something goes wrong with collect reward', error)
  }
}

/** The programme in which the customer climbs levels by turnover. */
export const useBenefitProgramStore = defineStore('benefit-program-store', () => {
  const siteConfig = useSiteConfigStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  // A shallowRef notices only a new value, not a change inside it, so status has to be replaced as
  // a whole, as setConfirmed does with its copy.
  const status = shallowRef<BenefitCustomerLevelResult>({})
  const isButtonParticipatingClicked = ref(false)
  const selectedId = ref(0)

  const currentLevelId = computed(() => status.value.currentLevelId ?? 0)
  const levelSettings = computed(() => keepReadable(status.value.levelSettings))
  // Gives -1 when the current level is not in the list; then currentLevelData is undefined and
  // nextLevelData reads index 0. With the levels 10, 20, 30 and the current level 20, the index is
  // 1 and the next level is 30, so the order of the list matters.
  const currentIndex = computed(() => levelSettings.value.findIndex(({ levelId }) => levelId === currentLevelId.value))
  const currentLevelData = computed(() => levelSettings.value[currentIndex.value])
  const currentLevelName = computed(() => currentLevelData.value?.viewSettings?.levelName)

  function setConfirmed(confirmed: boolean) {
    status.value = { ...status.value, confirmed }
  }

  async function fetchBenefitProgramStatus() {
    if (!siteConfig.isLoyaltyEnabled) return
    const answer = await unlessLoggedOut(getBenefitCustomerLevel(useGraphqlClient(), {})).catch(ignoreTechnicalFailure)
    // Undefined, which a technical failure leaves behind, keeps the old status without a word.
    // Null keeps it too, but is logged.
    if (answer) status.value = answer
    else if (answer === null) logger.error(`Wrong data type in getCustomerLevel. Data = ${Json.stringify(answer)}`)
  }

  async function confirmParticipation() {
    const answer = await unlessLoggedOut(doConfirmParticipation(useGraphqlClient(), {})).catch(ignoreTechnicalFailure)
    // An answer without confirmation leaves the flag as it was, rather than setting it to false.
    if (answer?.confirmed) setConfirmed(true)
  }

  // Keeps the levels of whoever was logged in before from showing until the next load.
  onLogin(() => (status.value = {}))

  return {
    currentLevelId,
    nextLevelId: computed(() => status.value.nextLevelId ?? 0),
    actualTurnover: computed(() => status.value.actualTurnover ?? 0),
    currency: computed(() => status.value.currency ?? ''),
    confirmed: computed(() => status.value.confirmed ?? false),
    levelSettings,
    benefits: computed(() => status.value.benefits ?? []),
    isButtonParticipatingClicked,
    selectedId,
    currentLevelData,
    currentLevelName,
    /** The first level for a customer who has none yet. */
    nextLevelData: computed(() => levelSettings.value[currentIndex.value + 1]),
    currentLevelCardProperties: computed(() => ({
      levelTitle: currentLevelName.value,
      imageSrc: currentLevelData.value?.viewSettings?.image,
      currentCashbackPercent: status.value.currentCashbackPercent ?? 0,
      nextPeriodCashbackPercent: status.value.nextPeriodCashbackPercent ?? 0,
      expectedTurnover: currentLevelData.value?.expectedTurnover ?? 0,
    })),
    fetchBenefitProgramStatus,
    confirmParticipation,
    collectReward,
    setConfirmedToFalse: () => setConfirmed(false),
    setButtonParticipatingState: (value: boolean) => void (isButtonParticipatingClicked.value = value),
    setSelectedId: (id: number) => void (selectedId.value = id),
  }
})
