import { computed, nextTick, onBeforeUnmount, ref, watch } from 'vue'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { OutcomeUnknownError } from '@/api/errors/OutcomeUnknownError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { type Finding, sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { ConfirmEmailStage as Stage } from './ConfirmEmailStage'

export function useVerifyEmailRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const route = useAppRoute()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const { isLoggedIn } = useIsLoggedIn()
  const checks = createLatestGuard()

  /** What the server said of the link's token. */
  const verdict = ref<Stage>()
  /** A link is good once. Refused after a lost answer, it has most likely done its work. */
  let doubtfulToken = ''
  const isPending = ref(false)
  const isHere = () => route.name === RouteName.VERIFY_EMAIL || route.name === RouteName.VERIFY_EMAIL_STATUS_PAGE
  const token = computed(() => (isHere() && isString(route.params.token) ? route.params.token : ''))

  const confirmEmailStage = computed(() => {
    if (verdict.value === Stage.CONFIRM_SUCCESS) return verdict.value
    if (token.value && verdict.value !== Stage.WRONG_TOKEN) return verdict.value ?? Stage.PENDING_CHECK
    if (customer.isEmailConfirmed) return Stage.ALREADY_CONFIRMED
    if (user.tooManyConfirmationLinkRequests) return Stage.TOO_MANY_REQUESTS
    if (token.value) return Stage.WRONG_TOKEN
    if (user.confirmationLinkWasSent) return Stage.WAIT_FOR_CONFIRMATION
    return customer.haveValidEmailValue ? Stage.EMAIL_IS_NOT_CONFIRMED : Stage.EMAIL_UNKNOWN
  })

  /** Nothing tells a guest. */
  async function isConfirmedNow(): Promise<Finding> {
    if (!isLoggedIn.value) return undefined
    await user.loadCustomerData(true)
    return customer.isEmailConfirmed
  }

  async function askServer(): Promise<Stage> {
    // On a cold start the customer's data are still on their way, and they tell a used link from a wrong one.
    if (!customer.isLoaded) await isConfirmedNow().catch(reportQuietly)
    // The link may be another customer's: it is checked all the same, and this one's address tells nothing of theirs.
    const findOutcome = customer.isEmailConfirmed ? () => undefined : isConfirmedNow
    try {
      await sendAndCheck(async () => readRecord(await user.confirmEmailByToken(token.value)), findOutcome)
      return Stage.CONFIRM_SUCCESS
    } catch (error) {
      if (error instanceof OutcomeUnknownError) doubtfulToken = token.value
      if (!toAbstractError(error).code.equals('INVALID_VERIFICATION_TOKEN')) return Stage.TECH_ERROR
      return doubtfulToken === token.value ? Stage.ALREADY_CONFIRMED : Stage.WRONG_TOKEN
    }
  }

  async function checkToken() {
    verdict.value = undefined
    const answer = await checks.wait(askServer())
    if (!answer) return
    verdict.value = answer
    if (!isLoggedIn.value || answer === Stage.ALREADY_CONFIRMED) return
    await user.loadUserData(true).catch((error) => logger.error('Unable to reload the confirmed customer', error))
  }

  /** Answers whether a link went out. */
  async function sendLink(): Promise<boolean> {
    if (isPending.value) return false
    isPending.value = true
    await user.resendVerificationEmail().finally(() => (isPending.value = false))
    return !user.tooManyConfirmationLinkRequests
  }

  async function sendAgain() {
    if (await sendLink()) useTooltipStore().showTooltip({ notificationText: $t('TOVU_REQUEST_SUBMITTED') })
  }

  async function onConfirmClick() {
    const stage = confirmEmailStage.value
    if (stage === Stage.WRONG_TOKEN) await sendAgain()
    else if (stage === Stage.TECH_ERROR) await checkToken()
    else if (stage === Stage.EMAIL_IS_NOT_CONFIRMED) user.setConfirmationLinkWasSent(await sendLink())
  }

  function forgetRequests() {
    user.setConfirmationLinkWasSent(false)
    user.setTooManyConfirmationLinkRequests(false)
  }

  // A mailed link may arrive while the page that announced it is still shown.
  watch(
    token,
    () => {
      if (!token.value) return
      forgetRequests()
      void checkToken()
    },
    { immediate: true },
  )
  // Without a link there is nothing here for a guest, nor for a customer who has just logged out.
  watch(
    () => isHere() && !token.value && !isLoggedIn.value,
    (isIdle) => isIdle && nextTick(() => router.replace({ name: RouteName.HOME })),
    { immediate: true },
  )
  onBeforeUnmount(forgetRequests)

  return {
    email: computed(() => (customer.haveValidEmailValue ? customer.email : '')),
    isLoggedIn,
    confirmEmailStage,
    isPending,
    onConfirmClick,
    sendAgain,
    goToSupport: () => router.replace({ name: RouteName.SUPPORT }),
    onClose: () => router.push({ name: RouteName.HOME }),
  }
}
