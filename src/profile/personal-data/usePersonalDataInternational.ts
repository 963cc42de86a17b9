/*
 * Loads the form into the shared profile store as soon as the composable is called, and saves
 * through that same store, so its schema and status are only views of the store. A failed save
 * resolves to false: its errors go to customErrors, and a dialog steps in where the fields cannot
 * show them. Unmounting empties the store and removes the token, except during a PIN detour.
 */
import { computed, onBeforeUnmount, ref, shallowRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { splitDataKey } from '@/forms/schema/dataKeys'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { getIgnoredFields } from '@/forms/schema/uiFields'
import type { FormDataObject } from '@/forms/schema/formValues'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { showFailure } from '@/profile/showFailure'
import { useStillHere } from '@/routing/useStillHere'
import { useI18n } from '@/stores/i18n/useI18n'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { removeEditToken } from './editToken'
import { usePersonalDataStageStore } from './usePersonalDataStageStore'
import { useSimpleRegistrantProfileStore } from './useSimpleRegistrantProfileStore'

/** Loads and saves the form for both generations of the page. */
export function usePersonalDataInternational(token?: string) {
  const { $t } = useI18n()
  const store = useSimpleRegistrantProfileStore()
  const stage = usePersonalDataStageStore()

  const customErrors = shallowRef<FormCustomErrors>({})
  const isSubmitPending = ref(false)
  const isStillHere = useStillHere()
  const isTokenHasInSchemaFields = computed(() => Boolean(store.profileSchema?.uiSchema.fields?.TOKEN))

  // Failures are reported and not passed on, so awaiting firstLoad or retry does not throw for a
  // failed load; the status tells the outcome.
  const load = () => store.getProfileFields(token).catch(reportQuietly)

  function showSaveFailure(error: unknown) {
    const title = $t('JSPDEP_UKASH_DECLINED')
    showFailure(error, { title, isProfileLayout: false, dataTestId: 'personal-data-update-error' })
  }

  /** An error on a hidden, locked or empty field would be seen by nobody. */
  function canShowErrors(errors: FormCustomErrors, formData: FormDataObject): boolean {
    // One error on a submitted field that is not ignored is enough. With no errors at all the
    // answer is false.
    const ignored = getIgnoredFields(store.profileSchema?.uiSchema ?? {})
    return Object.keys(errors)
      .map((key) => splitDataKey(key).field)
      .some((field) => field in formData && !ignored.has(field))
  }

  /** Answers whether the data were saved. */
  async function submit({ formData, errors }: FormOutput): Promise<boolean> {
    useAnalyticsService().pushDL(CommonEvent.SYSTEM_EVENT, {
      click_text: 'Save',
      event_action: 'Profile settings personal information click',
    })
    // A second submit during a save is turned away here, after its click has been counted above.
    if (errors || isSubmitPending.value) return false
    isSubmitPending.value = true
    customErrors.value = {}
    try {
      // The save is mapped to true so that a falsy result can only mean that the session ended;
      // that case shows neither a success nor an error.
      const isSaved = await stage.unlessLoggedOut(store.updateCustomerData({ formData }).then(() => true))
      if (!isSaved) return false
      useTooltipStore().showTooltip({ notificationText: $t('TOVU_DATA_UPDATED'), isProfileModalTooltip: false })
      return true
    } catch (error) {
      // An error of another kind leaves customErrors empty, as reset above, and so leads to the
      // dialog. The errors must be set before the check below, which reads them and may wait for a
      // navigation to finish.
      if (error instanceof CustomerFormError) customErrors.value = error.customErrors
      if (!canShowErrors(customErrors.value, formData) || !(await isStillHere())) showSaveFailure(error)
      return false
    } finally {
      isSubmitPending.value = false
    }
  }

  const firstLoad = load()

  onBeforeUnmount(() => {
    // The page that the PIN screens lead back to goes on with this form and this token.
    if (stage.isAwaitingPinReturn) return
    removeEditToken()
    store.setProfileForm(null)
  })

  return {
    firstLoad,
    status: computed(() => store.status),
    retry: load,
    profileSchema: computed(() => store.profileSchema),
    customErrors,
    isSubmitPending,
    isTokenHasInSchemaFields,
    submit,
  }
}
