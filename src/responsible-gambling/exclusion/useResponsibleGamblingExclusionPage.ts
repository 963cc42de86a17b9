/*
 * Drives the self-exclusion page: it loads the current state, offers periods if the site has them,
 * and sends a confirmed request. confirmExclusion fixes the request and asks the customer, then
 * `save` wraps `send`, and onExcluded records the result. An unknown outcome is settled by loading
 * the state again, which can lead to the same onExcluded. The chosen months and the reason live in
 * refs that are refilled when an interrupted change is resumed.
 */
import { computed, onScopeDispose, ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { SelfExclusionTimeUnitType } from '@/api/enums/customer'
import { FeedbackChannel } from '@/api/enums/support'
import { doSelfExclusion, doSelfExclusionFlex, getSelfExclusion } from '@/api/operations/customer/limits'
import type { SelfExclusion, SelfExclusionResult } from '@/api/types/customer/limits'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isBoolean, isTimestamp } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { useProtectedChange } from '@/responsible-gambling/useProtectedChange'
import type { ExclusionRequest } from '@/responsible-gambling/useResponsibleGamblingStore'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { useUserFeedbackResponse } from '@/support/feedback/useUserFeedbackResponse'
import { ButtonKind } from '@/vocabulary/ButtonKind'

const FIXED_MONTHS = 6
const CONFIRMATION_ID = 'self-exclusion'

function readExclusion(answer: SelfExclusionResult | null | undefined): SelfExclusion {
  // `until` may be missing, but `isSelfExcluded` must be a boolean, since the page's success and
  // failure hang on it.
  return readRecord(readRecord(answer).selfExclusion, { isSelfExcluded: isBoolean, until: optional(isTimestamp) })
}

function requestExclusion({ months, isChosen }: ExclusionRequest) {
  // The two operations take different shapes: the fixed period goes as { months: 6 }, while a
  // chosen 3 goes as an amount of 3 with MONTHS as its unit.
  if (!isChosen) return doSelfExclusion(useGraphqlClient(), { options: { months } })
  const options = { timeUnitType: SelfExclusionTimeUnitType.MONTHS, timeUnitAmount: months }
  return doSelfExclusionFlex(useGraphqlClient(), { options })
}

export function useResponsibleGamblingExclusionPage(props: { hasChoice?: boolean }) {
  const { $t } = useI18n()
  const { closeDialog } = useDialogs()
  const { sendUserResponse } = useUserFeedbackResponse()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const chosenMonths = ref<number>()
  const reason = ref('')

  const exclusion = useCustomerLoad(async () =>
    readExclusion(await getSelfExclusion(useGraphqlClient(), { options: {} })),
  )

  /** A site that offers none still lets a customer exclude themselves, for the fixed period. */
  const options = computed(() => (props.hasChoice ? (siteConfig.selfExclusionOptions ?? []) : []))
  // With options on offer this stays undefined until the customer picks one, and confirmExclusion
  // does nothing until then.
  const months = computed(() => (options.value.length > 0 ? chosenMonths.value : FIXED_MONTHS))
  // Needs both the page's choice and the site's feedback setting, as the reason is delivered as
  // feedback.
  const hasReason = computed(() => Boolean(props.hasChoice && siteConfig.isResponsibleGamblingFeedbackEnabled))

  const namePeriod = (count: number) =>
    count === 1 ? $t('TOVU_RG_EXCLUSION_ONE_MONTH') : $t('TOVU_RG_EXCLUSION_MONTHS', { count: String(count) })

  async function send(request: ExclusionRequest): Promise<SelfExclusion> {
    const state = readExclusion(await requestExclusion(request))
    // An answer can arrive properly and still say that no exclusion is in force. Throwing keeps
    // onDone from treating it as a success.
    if (!state.isSelfExcluded) throw new AbstractError({ message: $t('TOVU_RG_EXCLUSION_FAILED') })
    return state
  }

  function onExcluded(state: SelfExclusion, { reason: body }: ExclusionRequest) {
    // The page's own state and the customer record are set from what is already known, without
    // waiting for the reload below.
    exclusion.set(state)
    customer.updateLocalCustomerData({ isSelfExcluded: true })
    user.loadCustomerData(true).catch(reportQuietly)
    // Sent only once the exclusion is in force, and not at all for an empty reason. A failure is
    // reported quietly, because it does not undo the exclusion.
    if (body) sendUserResponse({ body, channel: FeedbackChannel.SELF_EXCLUSION }).catch(reportQuietly)
  }

  const { save, isSaving, isResuming, refusal } = useProtectedChange('exclusion', send, {
    onDone: onExcluded,
    async onUnknown(_error, request) {
      // Asks for the state instead of sending again. If it shows an exclusion, the finishing steps
      // run as after a normal answer, with the reason from the original request; a failed load or
      // a negative state tells the customer that the outcome is unknown.
      const state = await exclusion.load()
      if (state?.isSelfExcluded) onExcluded(state, request)
      else showOutcomeUnknown()
    },
    onOpened(resumed) {
      // Puts back the period and the reason of a resumed change; with nothing to resume, both
      // fields are cleared.
      chosenMonths.value = resumed?.change.months
      reason.value = resumed?.change.reason ?? ''
      return exclusion.refresh()
    },
  })

  async function confirmExclusion() {
    if (!months.value) return
    // A snapshot taken before the dialog opens, so the period named in the question is the one
    // sent, whatever happens to the form meanwhile. A reason of blanks alone trims to an empty
    // text and is not sent.
    const request = {
      months: months.value,
      isChosen: options.value.length > 0,
      reason: hasReason.value ? reason.value.trim() : '',
    }
    const question = {
      title: $t('TOVU_RG_EXCLUSION_CONFIRM_TITLE', { period: namePeriod(request.months) }),
      confirmMessage: $t('TOVU_RG_EXCLUSION_CONFIRM_TEXT'),
      buttons: [{ label: $t('TOVU_RG_EXCLUSION_BUTTON'), kind: ButtonKind.RED }],
    }
    if (await askToConfirm(question, CONFIRMATION_ID)) await save(request)
  }

  // Leaving the page withdraws the question, so it cannot be confirmed from elsewhere.
  onScopeDispose(() => closeDialog(CONFIRMATION_ID))

  return {
    status: computed(() => (isResuming.value ? 'loading' : exclusion.status.value)),
    exclusion: exclusion.data,
    options,
    chosenMonths,
    months,
    hasReason,
    reason,
    refusal,
    isSaving,
    namePeriod,
    confirmExclusion,
    retry: exclusion.retry,
  }
}
