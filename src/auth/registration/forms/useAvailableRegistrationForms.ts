/*
 * Loads the registration forms on offer, keeps those that can be drawn, and derives the selected
 * form and the social providers from that one answer. If the attribution cookies were not settled
 * when loading began, a second request follows in the background once they are. Cookies within the
 * time limit replace the list at once, while later ones wait until the screen is closed. The
 * caller therefore has to report opening and closing, or a late list could be swapped in under an
 * open form.
 */
import { computed, ref, shallowRef } from 'vue'
import { awaitAppsflyerCookies, isAppsflyerCookiesResolved } from '@/analytics/attribution/appsflyer'
import { CustomerRegistrationType } from '@/api/enums/auth'
import type { AvailableFormsResult, RegistrationForm } from '@/api/types/auth/registration'
import { isFormSchema } from '@/forms/schema/schemaGuards'
import { isUiFormSchema } from '@/forms/server/isUiFormSchema'
import { Json } from '@/kernel/json/Json'
import { logger } from '@/kernel/logging/logger'
import { SECOND_MS } from '@/kernel/time/durations'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { sortFormsByPriority, useFormsRequestStore } from './useFormsRequestStore'

/** The form can be drawn. A social registration may do without one. */
function isUsable({ oAuthProvider, formName, uiFormSchema, formValidationSchema }: RegistrationForm): boolean {
  if (oAuthProvider && !uiFormSchema) return true
  if (!formName) return false
  // Both schemas must hold: the one that lays the form out, and the validation schema, which
  // arrives as text and counts as unusable when parsing gives null.
  return isUiFormSchema(uiFormSchema) && Json.parse(formValidationSchema, { validator: isFormSchema }) !== null
}

/** The forms that the server offers, and the one that the visitor has chosen. */
export function useAvailableRegistrationForms() {
  const siteConfig = useSiteConfigStore()
  const { requestForms } = useFormsRequestStore()
  const answer = shallowRef<AvailableFormsResult>()
  const selectedType = ref<CustomerRegistrationType | null>(null)
  const isFormLoaded = ref(false)
  const hasFormLoadFailed = ref(false)

  let isScreenShown = false
  let deferredAction: (() => unknown) | undefined

  const availableForms = computed(() => sortFormsByPriority(answer.value).filter(isUsable))
  // Without a chosen type, the first form by priority that is not social wins. A chosen type
  // without a form gives null and does not fall back to another form.
  const selectedForm = computed(
    () =>
      availableForms.value.find((form) =>
        selectedType.value ? form.registrationType === selectedType.value : !form.oAuthProvider,
      ) ?? null,
  )
  const socialProviderForms = computed(() => availableForms.value.filter((form) => form.oAuthProvider))
  const socialProviders = computed(() => socialProviderForms.value.flatMap((form) => form.oAuthProvider ?? []))

  /** A form is not swapped under the visitor's hands. Only the latest action waits. */
  function runWhenScreenIsLeft(action: () => unknown) {
    if (isScreenShown) deferredAction = action
    else action()
  }

  function setRegistrationFormOpened(isOpened: boolean) {
    isScreenShown = isOpened
    if (isOpened) return
    const action = deferredAction
    // Cleared before the call, so that anything the action defers in its turn is not wiped.
    deferredAction = undefined
    action?.()
  }

  /** Gives false when there is still no form to show. */
  function accept(loaded: AvailableFormsResult | null): boolean {
    // A null answer leaves the earlier list in place, and the check below then judges that one.
    if (loaded) answer.value = loaded
    if (availableForms.value.length === 0) {
      logger.warn('Available registration form is not found')
      return false
    }
    isFormLoaded.value = true
    hasFormLoadFailed.value = false
    return true
  }

  /** The server chooses the forms by the attribution cookies, which are set some time after the start. */
  async function refetchWithCookies(onRefetch?: () => void) {
    const apply = (loaded: AvailableFormsResult | null) => accept(loaded) && onRefetch?.()

    // The setting is in seconds, so 600 becomes 600,000 ms, and a missing setting counts as 0.
    if (await awaitAppsflyerCookies((siteConfig.registrationFormMaxPreloadTimeout ?? 0) * SECOND_MS)) {
      const loaded = await requestForms()
      // Undefined means that the request failed, and then the list already loaded stays untouched.
      if (loaded !== undefined) apply(loaded)
    } else if (await awaitAppsflyerCookies()) {
      runWhenScreenIsLeft(async () => {
        const loaded = await requestForms()
        // Deferred a second time, because the visitor may have opened the screen again while the
        // request was under way.
        if (loaded) runWhenScreenIsLeft(() => apply(loaded))
      })
    }
  }

  /** Never fails. `onRefetch` runs if the list is replaced later. */
  async function fetchForms(onRefetch?: () => void): Promise<void> {
    isFormLoaded.value = hasFormLoadFailed.value = false
    // Read before the request goes out. Cookies that settle during it came too late for this
    // answer, and a check made afterwards would skip the follow-up.
    const areCookiesSettled = isAppsflyerCookiesResolved()
    const loaded = await requestForms()
    if (loaded === undefined || !accept(loaded)) hasFormLoadFailed.value = true
    // Not awaited, so the caller gets the first list without waiting for the cookies.
    if (!areCookiesSettled) void refetchWithCookies(onRefetch)
  }

  return {
    isFormLoaded,
    hasFormLoadFailed,
    availableForms,
    selectedForm,
    registrationType: computed(() => selectedForm.value?.registrationType ?? CustomerRegistrationType.FULL),
    availableFormsBannerUrl: computed(() => answer.value?.regBannerUrl ?? ''),
    isExcludedCountry: computed(() => answer.value?.isExcludedCountry ?? false),
    socialProviderForms,
    socialProviders,
    hasSocialProviders: computed(() => socialProviders.value.length > 0),
    getSocialProviderFormName: (provider: string): string =>
      socialProviderForms.value.find((form) => form.oAuthProvider === provider)?.formName ||
      CustomerRegistrationType.SIMPLE_SOCIAL_V2,
    fetchForms,
    // A function, because the flag is a plain variable: a copy of its value would go stale, and
    // nothing can watch it.
    isRegistrationFormOpened: () => isScreenShown,
    setRegistrationFormOpened,
    setSelectedRegistrationType: (type: CustomerRegistrationType | null) => void (selectedType.value = type),
  }
}
