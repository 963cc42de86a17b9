/*
 * Loads the referral record when the page is mounted and derives the steps, the title, the bonus
 * text and the timer from it. Until the record arrives the list of steps is empty and the timer is
 * undefined. A record whose offer is not open sends the customer to the not-found page, and so
 * does the end of the timer unless the participation is completed. The ready signal also hangs on
 * the record being there.
 */
import { computed, onMounted, watch } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { ProgramParticipationStatus } from '@/api/enums/referral'
import { getReferralData } from '@/gamification/referral/referralRequests'
import { READY_PROFILE } from '@/kernel/device/hostBridge'
import { useLoad } from '@/kernel/load/useLoad'
import { useReadySignal } from '@/native/useReadySignal'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getBonusText } from './bonusTexts'
import { isOfferOpen } from './isOfferOpen'

export function useReferralBonusRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const user = useUserStore()
  const { data: refData, status, load, retry } = useLoad(getReferralData)

  const details = computed(() => refData.value?.referralDetails)
  const requirements = computed(() => details.value?.requirements ?? [])
  const activeIndex = computed(() => requirements.value.findIndex(({ satisfied }) => !satisfied))
  // findIndex gives -1 when no unsatisfied step is left, and for an empty list too, so this is
  // also true before the record has arrived. With the steps done, open, open the index is 1 and
  // this is false.
  const isCompleted = computed(() => activeIndex.value < 0)
  const bonusTitle = computed(() => {
    if (isCompleted.value) return $t('TOVU_REF_BONUS_STEP_BONUS_TITLE')
    return $t(details.value?.referralReward ? 'TOVU_REF_BONUS_STEP_MY_BONUS' : 'TOVU_REF_BONUS_STEP_BONUS')
  })

  /** It does not wait for the server: a late answer would lead the customer away from wherever they have gone. */
  function goToBonuses() {
    void user.setAdditionalPropsUser({ config: CustomerConfig.IS_REFERRAL_TO_BONUSES_CLICKED, value: { value: true } })
    void router.push({ name: RouteName.BONUSES })
  }

  // Replaces the history entry, so that going back does not lead to the refused page again.
  const showNotFound = () => router.replace({ name: RouteName.ERROR_NOT_FOUND_404 })

  function handleTimerEnd() {
    if (details.value?.status !== ProgramParticipationStatus.COMPLETED) void showNotFound()
  }

  onMounted(() => load())
  watch(refData, (referral) => referral && !isOfferOpen(referral) && showNotFound())
  useReadySignal(READY_PROFILE, () => !!refData.value)

  return {
    refData,
    status,
    retry,
    requirements,
    activeIndex,
    isCompleted,
    bonusTitle,
    bonus: computed(() => refData.value && getBonusText(refData.value)),
    timer: computed(() => details.value?.triggerExpirationDate),
    goToTerms: () => router.push({ name: RouteName.REFERRAL_PROGRAM_AGREEMENT }),
    goToBonuses,
    handleTimerEnd,
  }
}
