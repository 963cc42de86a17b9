import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { ValidationSchema } from '@/api/enums/settings'
import { getBetLimits, getDepositLimits, setBetLimits, setDepositLimits } from '@/api/operations/customer/limits'
import type { LimitAmounts } from '@/api/types/limits'
import { useFormsStore } from '@/forms/engine/useFormsStore'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { StepName } from '@/responsible-gambling/responsibleGamblingEnums'
import { useProtectedChange } from '@/responsible-gambling/useProtectedChange'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { showOutcomeUnknown } from '@/stores/press/showOutcomeUnknown'
import { areInForce, type LimitKind, type PeriodLimit, readPeriodLimits } from './periodLimits'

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
  /** What was typed before the PIN screens, when the server has refused it after them. */
  const draft = shallowRef<LimitAmounts>()

  const limits = useCustomerLoad(async () => {
    const [answer] = await Promise.all([
      get(useGraphqlClient(), { options: {} }),
      forms.customerLimitsSchema ?? forms.fetchSchema(ValidationSchema.CUSTOMER_LIMITS),
    ])
    readRecord(forms.customerLimitsSchema)
    return readPeriodLimits(answer)
  })

  function summarise(periods: readonly PeriodLimit[]) {
    const isSet = periods.some(({ limit }) => limit !== null)
    customer.setResponsibleGamingLimits(type, isSet)
  }

  async function load() {
    const periods = await limits.load()
    if (periods) summarise(periods)
  }

  async function send(options: LimitAmounts): Promise<PeriodLimit[]> {
    const answer = readRecord(await set(useGraphqlClient(), { options }), { result: isString })
    if (answer.result !== 'OK') throw new AbstractError({ message: $t('TOVU_RG_NOT_SAVED') })
    return readPeriodLimits(answer)
  }

  const { save, isSaving, isResuming, refusal } = useProtectedChange(kind, send, {
    onDone(periods, amounts) {
      limits.set(periods)
      summarise(periods)
      outcome.value = areInForce(amounts, periods) ? 'saved' : 'differs'
      step.value = StepName.INFO
    },
    onUnknown() {
      showOutcomeUnknown()
      step.value = StepName.INFO
      return load()
    },
    onOpened(resumed) {
      if (resumed?.isRefused) {
        draft.value = resumed.change
        step.value = StepName.EDIT
      }
      return load()
    },
  })

  function goTo(next: StepName) {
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
