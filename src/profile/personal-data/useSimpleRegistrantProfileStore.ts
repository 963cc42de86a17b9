import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType } from '@/api/enums/auth'
import { GqlApiError } from '@/api/errors/batchErrors'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getCustomerProfileFields, updateCustomerProfileFields } from '@/api/operations/auth/registration'
import type { RegistrationForm } from '@/api/types/auth/registration'
import type { ProfileForm } from '@/api/types/customer/profile'
import type { FormDataObject } from '@/forms/schema/formValues'
import { CustomerFormError } from '@/forms/server/CustomerFormError'
import { addCustomFieldError, extractCustomerFormErrors } from '@/forms/server/customErrors'
import { mapFormData } from '@/forms/server/formParams'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { askFirst } from '@/stores/press/askFirst'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { getFields, holdsValues, lockAcceptedFields, readProfileForm, renewUntouched } from './profileForm'
import { useProfileSchema } from './useProfileSchema'

const { EMAIL, PHONE_INPUT, SUBSCRIBE } = CustomerFieldType
const INVALID_PHONE = 'INVALID_PHONE'

/** The customer's personal data, as a form that the server describes. */
export const useSimpleRegistrantProfileStore = defineStore('simple-registrant-profile', () => {
  const client = useGraphqlClient()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  const held = useCustomerLoad(
    async (token?: string) => readProfileForm(await getCustomerProfileFields(client, { options: { token } })),
    { initial: null, rejects: true },
  )
  const form = held.data
  const saves = createLatestGuard()
  /** Never sent. */
  const disabledFields = shallowRef<string[]>([])
  const profileSchema = useProfileSchema(form)

  const setDisabled = (ids: string[]) => (disabledFields.value = [...new Set(ids)])

  function setProfileForm(next: ProfileForm | null) {
    if (next) return held.set(next)
    held.reset()
    setDisabled([])
  }

  /** The server decides by the token which fields may be edited. Answers whether this load still counted. */
  async function getProfileFields(token?: string): Promise<boolean> {
    const loaded = await held.refresh(token)
    if (!loaded) return false
    const ids = getFields(loaded).flatMap(({ id, disabled }) => (disabled ? id : []))
    // In the second generation the contacts change only through their own steps.
    setDisabled(siteConfig.profileV2Enabled ? [...ids, PHONE_INPUT, EMAIL] : [...disabledFields.value, ...ids])
    return true
  }

  async function send(formData: FormDataObject, isAcceptEmail: boolean): Promise<RegistrationForm | undefined> {
    const isStillWanted = saves.start()
    const disabled = disabledFields.value
    const isSent = ([id]: [string, unknown]) => !disabled.includes(id) || (isAcceptEmail && id === EMAIL)
    const token = isString(formData.TOKEN) ? formData.TOKEN : undefined
    const shown = form.value
    let current: ProfileForm | undefined
    const readCurrent = async () =>
      (current = readRecord(await getCustomerProfileFields(client, { options: { token } })))

    // The server takes the whole form. After a logout it would be the next customer's.
    const renew = async () => (shown ? renewUntouched(formData, shown, await readCurrent()) : formData)
    const renewed = await unlessLoggedOut(askFirst(renew))
    if (!renewed) return undefined
    const data = Object.fromEntries(Object.entries(renewed).filter(isSent))
    const formParams = mapFormData({ ...data, [SUBSCRIBE]: customer.emailSubscription !== 0 })
    // The server may write a value in its own way, so a difference proves nothing.
    const isSaved = async () => holdsValues(await readCurrent(), data) || undefined
    try {
      const options = { schemaId: shown?.schemaId, formParams }
      const save = async (repeat: RequestOptions) =>
        readRecord(
          (await updateCustomerProfileFields(client, { options }, { ...repeat, isStillWanted }))?.registrationForm,
        )
      return (await sendAndCheck(save, isSaved)) ?? current
    } catch (error) {
      if (!(error instanceof GqlApiBatchedSubRequestError) || error.extensions.errorCode !== INVALID_PHONE) throw error
      const errors = extractCustomerFormErrors(form.value?.uiFormSchema ?? {}, formData)
      const withPhone = addCustomFieldError(errors, PHONE_INPUT, error.message, formData[PHONE_INPUT])
      throw new CustomerFormError(withPhone, INVALID_PHONE)
    }
  }

  function holdSavedForm(saved: ProfileForm, sent: ProfileForm | null) {
    // The page has been left meanwhile, and may have been opened again.
    if (!form.value || form.value !== sent) return
    if (customer.isRegistrationFinish) return held.set(readProfileForm(saved))
    const locked = lockAcceptedFields(form.value, saved)
    held.set(locked.form)
    setDisabled([...disabledFields.value, ...locked.goneIds])
  }

  /** Rejects with a `CustomerFormError` when the server refuses single fields. */
  async function updateCustomerData(request: { formData: FormDataObject; isAcceptEmail?: boolean }): Promise<void> {
    const { formData, isAcceptEmail = false } = request
    const sent = form.value
    const saved = await unlessLoggedOut(send(formData, isAcceptEmail))
    if (!saved) return
    if (saved.formError) throw new GqlApiError({ message: saved.formError })
    // The good fields may have been stored beside a refused one. A failed reload does not undo the save.
    await user.loadUserData(true).catch(reportQuietly)
    if (saved.hasFieldsErrors) {
      throw new CustomerFormError(extractCustomerFormErrors(saved.uiFormSchema ?? {}, formData), 'FORM_ERROR')
    }
    try {
      holdSavedForm(saved, sent)
    } catch (error) {
      // The data are saved, even if the form that came back cannot be shown.
      reportQuietly(error)
    }
  }

  onLogout(() => setDisabled([]))

  return {
    form,
    disabledFields,
    profileSchema,
    isFormLoaded: computed(() => profileSchema.value !== null),
    status: held.status,
    isLoading: held.isPending,
    setProfileForm,
    getProfileFields,
    updateCustomerData,
  }
})
