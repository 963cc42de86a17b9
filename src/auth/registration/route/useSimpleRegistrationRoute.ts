/*
 * Runs the registration route while its component is mounted: it loads the forms, resumes a phone
 * check whose code is still awaited, keeps the address and the stage in step, and reports the
 * start of a registration. All lasting state sits in the shared store, so the hooks at the end
 * decide what survives when the page goes away. The component gets read-only computed values, a
 * way to load the forms again, and the submit handlers.
 */
import { computed, onBeforeUnmount, onMounted, onUnmounted, ref, watch } from 'vue'
import { getFormLabel, RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { waitForReportCondition } from '@/auth/registration/analytics/waitForReportCondition'
import { isPhoneCheckKept } from '@/auth/registration/flow/persistedFormState'
import { useExcludedCountryDialog } from '@/auth/registration/main/useExcludedCountryDialog'
import { isPhoneCheckStage, RegistrationStage } from '@/auth/registration/RegistrationStage'
import {
  fetchRegistrationForms,
  useSimplifiedRegistrationStore,
} from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { PLACEHOLDER_FORM_NAME } from '@/auth/registration/useCurrentFormName'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { AuthEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useRegistrationOutcome } from './useRegistrationOutcome'
import { useRegistrationSubmits } from './useRegistrationSubmits'
import { useStageRouteSync } from './useStageRouteSync'

export function useSimpleRegistrationRoute(props: { stage: RegistrationStage }) {
  const store = useSimplifiedRegistrationStore()
  const { isLoggedIn } = useIsLoggedIn()
  const isStartReported = ref(false)
  const loadForms = () => fetchRegistrationForms(true)

  async function reportStart() {
    // Taken before the wait, so the event carries what was handed over when the page opened,
    // whatever is stored while the form loads.
    const transferredFields = store.consumeTransferredFields()
    // The login page can have learnt the form's name before the store has the form.
    const hasForm = () => store.isFormLoaded && store.currentFormName !== PLACEHOLDER_FORM_NAME
    // If the wait ends without a form, no event goes out and isStartReported stays false.
    if (!(await waitForReportCondition(hasForm))) return
    reportRegistrationEvent(AuthEvent.CUSTOMER_REGISTRATION_START, {
      event_action: RegistrationLabel.REGISTRATION_START,
      event_label: getFormLabel(store.registrationType),
      method: store.registrationMethod,
      transferred_fields: transferredFields,
    })
    isStartReported.value = true
  }

  useExcludedCountryDialog(() => store.isExcludedCountry && !isLoggedIn.value, {
    method: () => store.registrationMethod,
    isStartReported,
  })
  // Either sign is enough: time left on the resend countdown, or a phone check kept in the
  // persisted form state.
  const isCodeAwaited = store.hasTimerRemaining() || isPhoneCheckKept()
  if (isFormPhoneValue(store.submittedPhone) && isCodeAwaited) store.restorePhoneCheckStage()
  // Not awaited, because the hooks below have to be registered while setup still runs
  // synchronously.
  if (!store.isFormLoaded) void loadForms()
  // Must follow the restore above: it shows the store's stage at once, and would otherwise act on
  // Main before the check is resumed.
  const { isCollapsingHistory } = useStageRouteSync(() => props.stage)
  useRegistrationOutcome()

  // The wait for a new code is what lets a reload resume the check, so it begins before the code screen has loaded.
  watch(
    () => isPhoneCheckStage(store.stage),
    (isCodeDue) => isCodeDue && store.isTimerRestarted(),
    { immediate: true },
  )

  onMounted(() => {
    store.setRegistrationFormOpened(true)
    if (!isLoggedIn.value) void reportStart()
  })

  onBeforeUnmount(() => {
    store.setRegistrationFormOpened(false)
    // The way to the success page can lead through the login page; the generated password must outlast that.
    if (store.stage === RegistrationStage.Success && !isCollapsingHistory()) void store.onLogoutReset()
  })

  onUnmounted(() => {
    // The store outlives the component. Going to Main also makes the store's watcher clear the
    // persisted form state, whereas a page reload runs no unmount hook and so keeps it.
    if (isPhoneCheckStage(store.stage)) store.returnToMainForm()
  })

  return {
    isFormLoaded: computed(() => store.isFormLoaded),
    hasFormLoadFailed: computed(() => store.hasFormLoadFailed),
    registrationStage: computed(() => store.stage),
    isPending: computed(() => store.isFormPending),
    loadForms,
    ...useRegistrationSubmits(),
  }
}
