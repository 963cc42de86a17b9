/*
 * Runs the page where a customer switches notification channels on and off. The consents live in
 * the user store; loading fills them, the rows are computed from them, and a toggle saves the
 * opposite value. Email is the exception: until the address is confirmed, its toggle opens a
 * window instead, and confirming there saves the consent and may send a link and move on to the
 * status page.
 */
import { computed, ref } from 'vue'
import type { NotificationConsents } from '@/api/types/customer/customerData'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isBoolean } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { useLoad } from '@/kernel/load/useLoad'
import { ConfirmEmailStage } from '@/profile/email-confirmation/ConfirmEmailStage'
import { showFailure } from '@/profile/showFailure'
import { useAppRouter } from '@/routing/useAppRouter'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

type Channel = keyof NotificationConsents

/**
 * The rows appear in this order. The titles are translation keys, translated when the rows are
 * computed.
 */
const CHANNELS: readonly { channel: Channel; iconName: IconName; title: string }[] = [
  { channel: 'email', iconName: CommonIconName.MAIL, title: 'TOVU_SUBSCRIPTIONS_EMAIL' },
  { channel: 'sms', iconName: CommonIconName.SMS, title: 'TOVU_SUBSCRIPTIONS_SMS' },
  { channel: 'telephone', iconName: CommonIconName.PHONE, title: 'TOVU_SUBSCRIPTIONS_CALLS' },
  { channel: 'pushNotification', iconName: CommonIconName.NOTIFICATION_PUSH, title: 'TOVU_SUBSCRIPTIONS_PUSH' },
  { channel: 'siteNotification', iconName: CommonIconName.BELL, title: 'TOVU_SUBSCRIPTIONS_SITE' },
]

export function useCustomerSubscriptionsPage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const customer = useCustomerDataStore()
  const user = useUserStore()

  // The answer is read from the store after the request has filled it. The check requires email to
  // be a boolean, so consents without it count as a failed load.
  const consents = useLoad(async () => {
    await user.getNotificationConsents()
    return readRecord(user.consents, { email: isBoolean })
  })
  const isModalShown = ref(false)
  /** Set as the window opens: an address that is saved in it must not change it at the last moment. */
  const modalStage = ref<ConfirmEmailStage>()
  const isSendingLink = ref(false)

  async function save(changes: NotificationConsents) {
    try {
      await user.changeConsents(changes)
    } catch (error) {
      // The consents are read again after the warning, so that the switches follow the server and
      // not the refused change.
      showFailure(error, { title: $t('TOVU_OPERATION_FAILED') })
      await consents.refresh()
    }
  }

  async function toggle(channel: Channel) {
    // A consent that is missing counts as off, so its first toggle sends true. Only the toggled
    // channel is sent.
    if (channel !== 'email' || customer.isEmailConfirmed) return save({ [channel]: !user.consents[channel] })
    modalStage.value = customer.haveValidEmailValue
      ? ConfirmEmailStage.EMAIL_IS_NOT_CONFIRMED
      : ConfirmEmailStage.EMAIL_UNKNOWN
    isModalShown.value = true
  }

  // Serves both stages of the window, but only a known, unconfirmed address goes on to the sending
  // of a link.
  async function onConfirmEmail() {
    // The consent takes effect once the address is confirmed.
    void user.changeConsents({ email: true }).catch(reportQuietly)
    // With an unknown address there was none to resend to when the window opened, so only the
    // consent is saved.
    if (modalStage.value === ConfirmEmailStage.EMAIL_UNKNOWN) return
    isSendingLink.value = true
    // The flag is cleared after a failure too. The failure itself passes on to the caller, and the
    // steps below do not run.
    await user.resendVerificationEmail().finally(() => (isSendingLink.value = false))
    await waitForPageChange()
    // The customer may have moved to another page during the waits above; pulling them to the
    // status page would then interrupt them.
    if (router.getName() !== RouteName.CUSTOMER_SUBSCRIPTIONS) return
    user.setConfirmationLinkWasSent(true)
    await router.push({ name: RouteName.VERIFY_EMAIL_STATUS_PAGE })
  }

  // Started at setup and not awaited; the page follows it through status and can call retry.
  void consents.load()

  return {
    status: consents.status,
    retry: consents.retry,
    rows: computed(() =>
      CHANNELS.map((row) => ({ ...row, title: $t(row.title), isEnabled: Boolean(user.consents[row.channel]) })),
    ),
    email: computed(() => customer.email),
    isModalShown,
    modalStage,
    isSendingLink,
    toggle,
    onConfirmEmail,
  }
}
