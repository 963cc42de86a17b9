/*
 * Keeps a partner's statistics, operations, bonus codes and registered customers, and sends the
 * activation and the creation of codes. Four customer loads hold the answers. For operations and
 * customers, a changed question loads anew and an unchanged one refreshes. The two presses send a
 * change, look it up when the answer is unclear, and then refresh the data it affects. State
 * outside the loads is reset on logout.
 */
import { isEqual } from 'lodash-es'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { AffiliateErrors, AffiliatePartnerStatus, DateRangeDefaultDay } from '@/api/enums/referral'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { doActivateAffiliateProgram, doCreateBonusCode } from '@/api/operations/gamification/affiliate'
import type {
  AffiliatedCustomer,
  AffiliatedCustomersInput,
  AffiliateOperation,
} from '@/api/types/gamification/affiliate'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { usePress } from '@/stores/press/usePress'
import { useUserStore } from '@/stores/user/useUserStore'
import { reportPartnerAction } from './affiliateAnalytics'
import { requestBonusCodes, requestCustomers, requestOperations, requestStats } from './affiliateRequests'

/**
 * Used until the codes are loaded, and when the answer carries no maximum.
 */
const DEFAULT_MAX_CODES = 100
const LATEST_CUSTOMERS = 5

export const useAffiliateStore = defineStore('affiliate', () => {
  const { $t } = useI18n()

  // These loads are not asked to reject, so callers look at the result or the status instead of
  // catching.
  const stats = useCustomerLoad(requestStats)
  const history = useCustomerLoad(requestOperations)
  const codes = useCustomerLoad(requestBonusCodes)
  const customers = useCustomerLoad(requestCustomers)
  const selectedOperation = shallowRef<AffiliateOperation>()
  const operationsRange = ref<string>(DateRangeDefaultDay.ThirtyDays)
  // Kept apart from the customers load so that the widget's rows survive a change of tab or range.
  const lastRegisteredAffiliatedCustomers = shallowRef<AffiliatedCustomer[]>()
  const lastAddedBonusCode = ref('')
  const addBonusCodeError = ref('')
  const bonusCodes = computed(() => codes.data.value?.bonusCodes ?? [])

  /** Another range empties the list at once, so that old rows never stand under a new heading. */
  function getOperationsHistory() {
    const options = { page: 0, range: operationsRange.value }
    // Compares with the range the held rows were asked for, which operationsRange may already have
    // left behind. Before the first load there is none, so it loads.
    return history.data.value?.range === options.range ? history.refresh(options) : history.load(options)
  }

  async function fetchAffiliateCustomers(options: AffiliatedCustomersInput): Promise<void> {
    // Callers pass a new object each time, so the options are compared by content and not by
    // identity.
    const answer = await (isEqual(customers.data.value?.options, options)
      ? customers.refresh(options)
      : customers.load(options))
    // Filled by the first answer that has customers and then left alone until logout. An empty
    // answer leaves it open for the next one.
    if (answer && !lastRegisteredAffiliatedCustomers.value?.length)
      lastRegisteredAffiliatedCustomers.value = answer.list.slice(0, LATEST_CUSTOMERS)
  }

  // Shared by refused and unclear activations; closing the dialog is reported to analytics.
  function warn({ message }: { message: string }) {
    const options = { title: $t('JS_CAPTION_ATTENTION'), confirmMessage: message, dataTestId: 'affiliate-error' }
    useDialogs()
      .showDialog({ presetName: PresetName.ALERT_WARNING, options })
      .subscribe({
        [DialogAction.MODAL_CLOSE]: () => reportPartnerAction('Close', 'Profile partner account popup button click'),
      })
  }

  // The API can answer without an error and still not have done the job, so anything but 'OK' is
  // turned into one.
  function assertOk(answer: { result: string | null } | null) {
    if (readRecord(answer, { result: isString }).result !== 'OK')
      throw new AbstractError({ message: $t('TOVU_TECHNICAL_ERROR') })
  }

  const activation = usePress(
    async (options: { termsAccepted: boolean }) => {
      await sendAndCheck(
        async (travel) => assertOk(await doActivateAffiliateProgram(useGraphqlClient(), { options }, travel)),
        async () => {
          // The customer data must be loaded again first, since the status held so far dates from
          // before the activation.
          await useUserStore().loadCustomerData(true)
          // False becomes undefined, which stands for "not found" and not for a result.
          return useCustomerDataStore().affiliatePartnerStatus === AffiliatePartnerStatus.YES || undefined
        },
      )
    },
    {
      // The partner status lives in the customer data, so it has to be fetched again for the pages
      // to notice the change.
      onDone: () => useUserStore().loadCustomerData(true),
      onRefused: warn,
      // Reloads as well, because the activation may have gone through after all.
      onUnknown() {
        warn({ message: $t('TOVU_OUTCOME_UNKNOWN') })
        return useUserStore().loadCustomerData(true)
      },
    },
  )

  const creation = usePress(
    async (bonusCode: string) => {
      // Clears the previous attempt's error before sending. The code is noted now, so it stays
      // known even if the creation fails.
      addBonusCodeError.value = ''
      lastAddedBonusCode.value = bonusCode
      await sendAndCheck(
        async () => assertOk(await doCreateBonusCode(useGraphqlClient(), { options: { bonusCode } })),
        async () => {
          const held = await codes.refresh()
          // Without a list, or with the code absent from it, the lookup finds nothing.
          return held?.bonusCodes.some((one) => one.bonusCode === bonusCode) || undefined
        },
      )
    },
    {
      // The list is brought up to date in the background; the press does not wait for it.
      onDone: () => void codes.refresh(),
      // Shown from addBonusCodeError and not in a dialog as for the activation.
      onRefused: ({ message }) => (addBonusCodeError.value = message),
      onUnknown() {
        addBonusCodeError.value = $t('TOVU_OUTCOME_UNKNOWN')
        void codes.refresh()
      },
    },
  )

  // Covers only the state kept beside the loads.
  onLogout(() => {
    selectedOperation.value = lastRegisteredAffiliatedCustomers.value = undefined
    operationsRange.value = DateRangeDefaultDay.ThirtyDays
    lastAddedBonusCode.value = addBonusCodeError.value = ''
  })

  // isMigrated looks at the errors of all four loads, so one answer with the migration code is
  // enough to set it.
  return {
    stats: stats.data,
    statsStatus: stats.status,
    isMigrated: computed(() =>
      [stats, history, codes, customers].some(
        ({ error: { value: error } }) =>
          error instanceof GqlApiBatchedSubRequestError &&
          error.extensions.errorCode === AffiliateErrors.PROFILE_MIGRATED_ERROR,
      ),
    ),
    // Refreshes whatever the range, so the old figures stay until the new ones arrive.
    getProfileGeneralStats: (range: string = DateRangeDefaultDay.OneDay) => stats.refresh({ page: 0, range }),

    operationsHistory: history.data,
    operationsStatus: history.status,
    selectedOperation,
    selectedOperationsFilter: operationsRange,
    getOperationsHistory,
    // Only stores the choice; getOperationsHistory has to be called afterwards to fetch the rows.
    setSelectedOperationsFilter: (range: string = DateRangeDefaultDay.ThirtyDays) =>
      void (operationsRange.value = range),
    setSelectedOperation: (operation?: AffiliateOperation) => void (selectedOperation.value = operation),

    bonusCodes,
    bonusCodesStatus: codes.status,
    bonusCodesCount: computed(() => bonusCodes.value.length),
    maxBonusCodesCount: computed(() => codes.data.value?.maxCount ?? DEFAULT_MAX_CODES),
    lastAddedBonusCode,
    addBonusCodeError,
    isCreatingBonusCode: computed(() => creation.isPending.value),
    getBonusCodesHandler: () => codes.refresh(),
    // Gives true for a confirmed creation only; a refused, unclear or missing outcome gives false.
    createBonusCode: async (code: string) => (await creation.press(code))?.status === 'done',

    affiliatedCustomers: computed(() => customers.data.value?.list),
    affiliatedCustomersStatus: customers.status,
    isAffiliatedCustomersLoading: customers.isPending,
    lastRegisteredAffiliatedCustomers,
    fetchAffiliateCustomers,

    isActivating: computed(() => activation.isPending.value),
    doActivation: activation.press,
  }
})
