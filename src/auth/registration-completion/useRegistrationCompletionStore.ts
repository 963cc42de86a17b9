import camelCase from 'lodash-es/camelCase'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getIncompleteRegistrationFields, updateIncompleteRegistrationFields } from '@/api/operations/auth/registration'
import type { IncompleteFieldsResult, UpdateIncompleteFieldsResult } from '@/api/types/auth/registrationCompletion'
import type { FormDataObject } from '@/forms/schema/formValues'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { mapFormData } from '@/forms/server/formParams'
import { isUiFormSchema } from '@/forms/server/isUiFormSchema'
import { isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'
import { setterOf } from '@/kernel/values/setterOf'
import { RegCompletionRouteParametersHandler } from '@/routing/pendingAddresses'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import type { CompletionTarget } from './completionTarget'

const toServerAction = ({ customerAction }: CompletionTarget) => (customerAction ? camelCase(customerAction) : null)

/** The form for the data that a short registration has left open. The server decides what is missing. */
export const useRegistrationCompletionStore = defineStore('registration-completion-completion', () => {
  const client = useGraphqlClient()
  const unlessLoggedOut = useUnlessLoggedOut()

  const serverForm = shallowRef<IncompleteFieldsResult | null>(null)
  /** A submitted form that waits for the PIN check. */
  const formData = shallowRef<FormDataObject | null>(null)
  /** Typed before a code check, and shown again to a customer who comes back from it. */
  const lastEnteredPhone = shallowRef<FormPhoneValue | null>(null)
  const keepLastEnteredPhone = ref(false)

  function requestForm(target: CompletionTarget) {
    const options = { customerAction: toServerAction(target), paymentSystemId: target.paymentSystemId }
    return getIncompleteRegistrationFields(client, { options })
  }

  /** False, with nothing changed, when the server asks for no field. */
  async function fetchIncompleteRegistrationFields(target: CompletionTarget): Promise<boolean> {
    const answer = await unlessLoggedOut(requestForm(target))
    if (!answer) return false
    const form = readRecord(answer, {
      uiFormSchema: optional(isUiFormSchema),
      formValidationSchema: optional(isString),
    })
    if (!form.uiFormSchema?.fields?.length) return false
    serverForm.value = form
    return true
  }

  async function updateIncompleteFields(
    data: FormDataObject,
    target: CompletionTarget = {},
  ): Promise<UpdateIncompleteFieldsResult | null> {
    const options = {
      schemaId: serverForm.value?.schemaId ?? '',
      formParams: mapFormData(data),
      paymentSystemId: target.paymentSystemId ?? null,
      customerAction: toServerAction(target),
    }
    // A field that is still missing may wait for the code that the save has sent.
    const isComplete = async () => readRecord(await requestForm(target)).uiFormSchema?.fields?.length === 0 || undefined
    const answer = await sendAndCheck(
      (repeat) => updateIncompleteRegistrationFields(client, { options }, repeat),
      isComplete,
    )
    return answer === undefined ? { result: 'OK' } : answer
  }

  onLogout(() => {
    serverForm.value = formData.value = lastEnteredPhone.value = null
    RegCompletionRouteParametersHandler.setRedirectLocation(undefined)
  })

  return {
    uiSchema: computed(() => serverForm.value?.uiFormSchema),
    /** A JSON Schema, as text. */
    formValidationSchema: computed(() => serverForm.value?.formValidationSchema),
    formData,
    lastEnteredPhone,
    keepLastEnteredPhone,
    fetchIncompleteRegistrationFields,
    updateIncompleteFields,
    setFormData: setterOf(formData),
    setLastEnteredPhone: setterOf(lastEnteredPhone),
    setKeepLastEnteredPhone: setterOf(keepLastEnteredPhone),
  }
})
