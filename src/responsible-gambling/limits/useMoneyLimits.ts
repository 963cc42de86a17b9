/*
 * Loads the deposit or bet limits, saves changes to them and moves the page between its INFO and
 * EDIT steps. A save goes through `useProtectedChange` to `send`, which reads the limits afresh,
 * merges the changes in and submits the whole set. The handlers then store the new periods, the
 * outcome and the step. The periods live in one `useCustomerLoad` resource shared by loading,
 * saving and the deadline. The first load starts in `onOpened`, after any change that waited for a
 * PIN has been sent.
 */
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { ValidationSchema } from '@/api/enums/settings'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getBetLimits, getDepositLimits, setBetLimits, setDepositLimits } from '@/api/operations/customer/limits'
import type { LimitAmounts } from '@/api/types/customer/limits'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { useDeadline } from '@/kernel/countdown/useDeadline'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { StepName } from '@/responsible-gambling/responsibleGamblingEnums'
import { useProtectedChange } from '@/responsible-gambling/useProtectedChange'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { askFirst } from '@/stores/press/askFirst'
import { sendAndFind } from '@/stores/press/sendAndFind'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { areInForce, changeLimits, type LimitKind, type PeriodLimit, readPeriodLimits } from './periodLimits'

const KINDS = {
  deposit: { get: getDepositLimits, set: setDepositLimits, type: ResponsibleGamingLimitType.DEPOSIT_LIMIT },
  bet: { get: getBetLimits, set: setBetLimits, type: ResponsibleGamingLimitType.BET_LIMIT },
}

export function useMoneyLimits(kind: LimitKind) {
  const { get, set, type } = KINDS[kind]
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const forms = useFormsStore()
  const step = ref(StepName.INFO)
  /** What became of the latest save: the limits in force are those that were typed, or others. */
  const outcome = ref<'saved' | 'differs'>()
  /** What was typed before the latest save. It fills a form that has to be drawn anew. */
  const draft = shallowRef<Partial<LimitAmounts>>()

  // The limits and the form's schema load side by side under one status, so the page does not
  // offer a form without its schema. A schema already in the store is not fetched again.
  const limits = useCustomerLoad(async () => {
    const [answer] = await Promise.all([
      get(useGraphqlClient(), { options: {} }),
      forms.customerLimitsSchema ?? forms.fetchSchema(ValidationSchema.CUSTOMER_LIMITS),
    ])
    readRecord(forms.customerLimitsSchema)
    return readPeriodLimits(answer)
  })

  function summarise(periods: readonly PeriodLimit[]) {
    // Compares with null, so a limit of 0 would count as set.
    const isSet = periods.some(({ limit }) => limit !== null)
    customer.setResponsibleGamingLimits(type, isSet)
  }

  async function load() {
    const periods = await limits.load()
    // Without periods nothing is known, and the customer's summary stays as it was.
    if (periods) summarise(periods)
  }

  async function submit(options: LimitAmounts, travel: RequestOptions): Promise<PeriodLimit[]> {
    const answer = readRecord(await set(useGraphqlClient(), { options }, travel), { result: isString })
    // An answer that arrives without OK is an error too, so its limits are not taken for the
    // result of the save.
    if (answer.result !== 'OK') throw new AbstractError({ message: $t('TOVU_RG_NOT_SAVED') })
    return readPeriodLimits(answer)
  }

  async function send(changes: Partial<LimitAmounts>): Promise<PeriodLimit[]> {
    // Another limit may have been set elsewhere since this page was opened, and must not be taken back.
    const held = await askFirst(() => limits.refresh())
    // Without a fresh reading there is nothing to merge the changes into, and sending them alone
    // could clear another limit.
    if (!held) throw new AbstractError({ message: $t('TOVU_RG_NOT_SAVED') })
    return sendAndFind(
      (travel) => submit(changeLimits(held, changes), travel),
      async () => {
        // Finds out whether a save with a lost answer took effect. If 50 was asked for and the
        // weekly limit still reads null, this gives undefined and the save is not taken as done.
        const periods = await limits.refresh()
        return periods && areInForce(changes, periods) ? periods : undefined
      },
    )
  }

  const { isSaving, isResuming, refusal, ...change } = useProtectedChange(kind, send, {
    onDone(periods, changes) {
      limits.set(periods)
      summarise(periods)
      // Judged by the limits that came back and not by the request: asking for 50 and getting 100
      // back gives "differs".
      outcome.value = areInForce(changes, periods) ? 'saved' : 'differs'
      step.value = StepName.INFO
    },
    onUnknown() {
      showOutcomeUnknown()
      step.value = StepName.INFO
      // Nobody knows which limits hold now, so the INFO step shows a new reading.
      return load()
    },
    onOpened(resumed) {
      // The page was left for the PIN screens and its form is gone, so the typed amounts are put
      // back before EDIT draws it again.
      if (resumed?.isRefused) {
        draft.value = resumed.change
        step.value = StepName.EDIT
      }
      return load()
    },
  })

  // With a period, what was left of it ends. A save asks by itself, and must not be overtaken.
  useDeadline(
    () => Math.min(...(limits.data.value ?? []).flatMap(({ endAt }) => endAt ?? [])),
    () => isSaving.value || limits.refresh(),
  )

  function save(changes: Partial<LimitAmounts>) {
    // Set before the press, so that a form drawn anew after a refusal already starts from these
    // amounts.
    draft.value = changes
    return change.save(changes)
  }

  function goTo(next: StepName) {
    // Clears what the last attempt left behind, so EDIT opens with the limits in force and without
    // an old message.
    outcome.value = undefined
    refusal.value = ''
    draft.value = undefined
    step.value = next
  }

  return {
    status: computed(() => (isResuming.value ? 'loading' : limits.status.value)),
    periods: computed(() => limits.data.value ?? []),
    schema: computed(() => forms.customerLimitsSchema),
    step,
    draft,
    refusal,
    outcome,
    isSaving,
    load,
    save,
    goTo,
  }
}
