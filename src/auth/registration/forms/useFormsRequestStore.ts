import { defineStore } from 'pinia'
import { isAppsflyerCookiesResolved } from '@/analytics/attribution/appsflyer'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { getAvailableForms } from '@/api/operations/auth/registration'
import type { AvailableFormsResult, RegistrationForm } from '@/api/types/auth/registration'
import { PLACEHOLDER_FORM_NAME, useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { createSlot } from '@/kernel/values/createSlot'
import { onLogout } from '@/stores/auth/logoutHooks'

/** Undefined after a failure. */
type FormsAnswer = AvailableFormsResult | null | undefined

async function sendRequest(): Promise<FormsAnswer> {
  try {
    return await getAvailableForms(useGraphqlClient(), {})
  } catch (error) {
    // A login drops whatever is still queued.
    if (!(error instanceof ApiRequestAbortedError)) logger.error('Unable to fetch forms', error)
    return undefined
  }
}

export function sortFormsByPriority(answer: FormsAnswer): RegistrationForm[] {
  return keepReadable(answer?.forms).sort((one, other) => (one.priority ?? 0) - (other.priority ?? 0))
}

/** Kept apart from the registration store, so that the login page can ask for the forms without loading their code. */
export const useFormsRequestStore = defineStore('registration-forms-request', () => {
  const formName = useCurrentFormName()
  const preloaded = createSlot<Promise<FormsAnswer>>()

  /** Never fails. A preloaded answer serves the first call. */
  async function requestForms(): Promise<FormsAnswer> {
    return (await preloaded.take()) ?? sendRequest()
  }

  /** Does nothing once the forms have been loaded. */
  async function preloadForms(): Promise<void> {
    if (formName.value !== PLACEHOLDER_FORM_NAME) return
    const request = sendRequest()
    // The server chooses the forms by the attribution cookies, so an answer without them is good only for the name.
    if (isAppsflyerCookiesResolved()) preloaded.put(request)
    const first = sortFormsByPriority(await request).find((form) => !form.oAuthProvider)
    if (first?.formName && formName.value === PLACEHOLDER_FORM_NAME) formName.value = first.formName
  }

  onLogout(preloaded.take)

  return { requestForms, preloadForms }
})
