/*
 * Drives the page that shows a planned break or account deletion and lets the customer take it
 * back. The plan is derived from the customer store, so each reload of the record updates it along
 * with the flags built on it. Taking back runs from confirmTakingBack through the dialog to
 * `save`, which wraps takeBack: it reloads, compares the plan with the one asked about, sends, and
 * looks again if the outcome is in doubt. The plan is compared repeatedly because support can
 * change it at any moment.
 */
import { computed, onScopeDispose, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PostponeActionType } from '@/api/enums/customer'
import { readAcknowledgement } from '@/api/errors/readAcknowledgement'
import { doPostponeAction } from '@/api/operations/customer/profile'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isTimestamp } from '@/kernel/guards/guards'
import { ServerDate } from '@/kernel/time/ServerDate'
import { isPartOf } from '@/kernel/values/equality'
import { useProtectedChange } from '@/responsible-gambling/useProtectedChange'
import type { PlannedAction } from '@/responsible-gambling/useResponsibleGamblingStore'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { askFirst } from '@/stores/press/askFirst'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useUserStore } from '@/stores/user/useUserStore'
import { useLiveChatStore } from '@/support/live-chat/store/useLiveChatStore'

const CONFIRMATION_ID = 'take-back-plan'

/** A break protects the customer from themselves: once it has begun, or may have, only the operator can end it. */
export function canTakeBack({ type, startsAt }: PlannedAction, now: number): boolean {
  // A deletion can be taken back whatever its time. A break needs a known start that still lies
  // ahead: with a start of 1000 it can be taken back at 999 but not at 1000.
  return type === PostponeActionType.DELETE || (startsAt !== undefined && now < startsAt)
}

export function useResponsibleGamblingBreakPage() {
  const { $t } = useI18n()
  const { closeDialog } = useDialogs()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const now = useServerClock()
  const isTakenBack = ref(false)

  const plan = computed((): PlannedAction | undefined => {
    const { postponeActionType: type, postponeActionTimeMs: time } = customer
    if (type !== PostponeActionType.COOL_OFF && type !== PostponeActionType.DELETE) return undefined
    // Zero or an invalid time leaves the start undefined, which canTakeBack treats as a break that
    // may have begun.
    return { type, startsAt: isTimestamp(time) && time > 0 ? time : undefined }
  })
  /** The held record may be from before support has planned anything. */
  const record = useCustomerLoad(async () => {
    await user.loadCustomerData(true)
    return true
  })
  // Support plans it in the chat, which opens over this page.
  const chat = useLiveChatStore()
  watch(
    () => chat.isOpened,
    (isOpened) => isOpened || record.refresh(),
  )

  /** Whether the plan is still the one that the customer was asked about. */
  const isPlanned = (asked: PlannedAction) => !!plan.value && isPartOf(asked, plan.value)

  async function takeBack(asked: PlannedAction): Promise<void> {
    const planChanged = () => new AbstractError({ message: $t('TOVU_RG_PLAN_CHANGED') })
    // The server is not told which action, and another may have taken its place since the question.
    if (!(await askFirst(() => record.refresh()))) throw new AbstractError({ message: $t('TOVU_RG_NOT_SAVED') })
    // The plan is already gone, which is what the customer wanted, so this ends as a success
    // without sending.
    if (!plan.value) return
    // Uses the server's time at this moment, because the break may have begun while the question
    // was open.
    if (!isPlanned(asked) || !canTakeBack(plan.value, ServerDate.now())) throw planChanged()

    // The second function answers whether the action took effect: the record must have been
    // reloaded and the plan asked about must be gone from it. With `checksRefusals` a refusal is
    // checked in the same way.
    await sendAndCheck(
      async (travel) => readAcknowledgement(await doPostponeAction(useGraphqlClient(), {}, travel)),
      async () => (await record.refresh()) && !isPlanned(asked),
      { checksRefusals: true },
    )
    // The look after a lost answer has found another in its place.
    if (plan.value && !isPlanned(asked)) throw planChanged()
  }

  const { save, isSaving, isResuming, refusal } = useProtectedChange('plan', takeBack, {
    onDone() {
      isTakenBack.value = true
      // Clears the plan locally so that the page is right at once. The reload after it is not
      // awaited, and its failure is only reported, because the action has already succeeded.
      customer.updateLocalCustomerData({ postponeActionType: null, postponeActionTimeMs: null })
      user.loadCustomerData(true).catch(reportQuietly)
    },
    onOpened: () => record.refresh(),
  })

  async function confirmTakingBack() {
    if (!plan.value) return
    // Kept from before the dialog opens, since `plan` may change while it is open and takeBack
    // must know what the customer agreed to.
    const asked = plan.value
    const isBreak = asked.type === PostponeActionType.COOL_OFF
    const question = {
      title: isBreak ? $t('TOVU_RG_BREAK_CONFIRM_TITLE') : $t('TOVU_RG_DELETION_CONFIRM_TITLE'),
      confirmMessage: isBreak ? $t('TOVU_RG_BREAK_CONFIRM_TEXT') : $t('TOVU_RG_DELETION_CONFIRM_TEXT'),
      buttons: [{ label: isBreak ? $t('TOVU_RG_BREAK_TAKE_BACK') : $t('TOVU_RG_DELETION_TAKE_BACK') }],
    }
    if (await askToConfirm(question, CONFIRMATION_ID)) await save(asked)
  }

  // The dialog lives outside this page and would otherwise stay open after the customer has left.
  onScopeDispose(() => closeDialog(CONFIRMATION_ID))

  // hasBegun and isRevocable are not opposites. A break with an unknown start has both false, and
  // a deletion whose time has passed has both true.
  return {
    status: computed(() => (isResuming.value ? 'loading' : record.status.value)),
    plan,
    hasBegun: computed(() => plan.value?.startsAt !== undefined && plan.value.startsAt <= now.value),
    isRevocable: computed(() => plan.value !== undefined && canTakeBack(plan.value, now.value)),
    isTakenBack,
    isSaving,
    refusal,
    confirmTakingBack,
    retry: record.retry,
  }
}
