import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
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
  const isPending = ref(false)
  const token = computed(() => (isString(route.params.token) ? route.params.token : ''))

  const confirmEmailStage = computed(() => {
    if (verdict.value === Stage.CONFIRM_SUCCESS) return verdict.value
    if (customer.isEmailConfirmed) return Stage.ALREADY_CONFIRMED
    if (user.tooManyConfirmationLinkRequests) return Stage.TOO_MANY_REQUESTS
    if (token.value) return verdict.value ?? Stage.PENDING_CHECK
    if (user.confirmationLinkWasSent) return Stage.WAIT_FOR_CONFIRMATION
    return customer.haveValidEmailValue ? Stage.EMAIL_IS_NOT_CONFIRMED : Stage.EMAIL_UNKNOWN
  })

  async function askServer(): Promise<Stage> {
    try {
      return (await user.confirmEmailByToken(token.value)) ? Stage.CONFIRM_SUCCESS : Stage.TECH_ERROR
    } catch (error) {
      return toAbstractError(error).code.equals('INVALID_VERIFICATION_TOKEN') ? Stage.WRONG_TOKEN : Stage.TECH_ERROR
    }
  }

  async function checkToken() {
    verdict.value = undefined
    const answer = await checks.wait(askServer())
    if (!answer) return
    verdict.value = answer
    if (!isLoggedIn.value) return
    // Also after a failure: the server may have confirmed the address although its answer was lost.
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
      if (!token.value || customer.isEmailConfirmed) return
      forgetRequests()
      void checkToken()
    },
    { immediate: true },
  )
  onMounted(() => token.value || isLoggedIn.value || router.replace({ name: RouteName.HOME }))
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
