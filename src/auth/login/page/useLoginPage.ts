/*
 * Puts the login page together from the form, the biometric login, the shield and the sign-in, and
 * hands the template its state and handlers. The form and the native login are created first
 * because the sign-in works on both. After mounting, the form is prepared, then the biometric
 * login is tried, then the shield starts. Work that continues after an await checks whether the
 * page is still open.
 */
import { computed, onBeforeMount, onBeforeUnmount, onMounted, ref, useTemplateRef } from 'vue'
import { CustomerFieldType, LoginType } from '@/api/enums/auth'
import { LOGIN_LABEL_KEYS, LoginFieldName } from '@/auth/login/form/loginFields'
import { useLoginForm } from '@/auth/login/form/useLoginForm'
import { useLoginShieldIntegration } from '@/auth/login/sign-in/useLoginShieldIntegration'
import { useNativeLogin } from '@/auth/login/sign-in/useNativeLogin'
import { useSignIn } from '@/auth/login/sign-in/useSignIn'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { phoneInputInFormFilledFields } from '@/auth/registration/forms/filledFields'
import { useFormsRequestStore } from '@/auth/registration/forms/useFormsRequestStore'
import { useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataMap } from '@/forms/schema/formValues'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getRouteName } from '@/routing/routePredicates'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { reportLoginPageShown, reportRegistrationClick } from './loginAnalytics'

/**
 * Returns a copy with the error at the password field. The schema in the store stays as it is, so
 * the message disappears as soon as the error is null.
 */
function withPasswordError(uiSchema: FormUiSchema, error: string | null): FormUiSchema {
  const field = uiSchema.fields?.[LoginFieldName.PASSWORD]
  if (!error || !field) return uiSchema
  const password = { ...field, options: { ...field.options, error } }
  return { ...uiSchema, fields: { ...uiSchema.fields, [LoginFieldName.PASSWORD]: password } }
}

export function useLoginPage() {
  const store = useLoginStore()
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()

  const form = useTemplateRef<VFormRef>('form')
  const native = useNativeLogin()
  const shield = useLoginShieldIntegration()
  const loginForm = useLoginForm(form, native)
  const { isSending, onSignIn } = useSignIn(loginForm, native)

  const isFormReady = ref(false)
  // Covers both ways in, so that the tab cannot change under a login that is being sent.
  const isPending = computed(() => isSending.value || native.isSubmitPending.value)
  // Read by code that resumes after an await, when the page may be gone. Nothing renders it, so it
  // need not be reactive.
  let isOpen = true

  const tabs = computed(() => loginForm.loginTypes.value.map((id) => ({ id, label: $t(LOGIN_LABEL_KEYS[id]) })))

  function onTabClick(type: LoginType) {
    if (!isPending.value) loginForm.onTabClick(type)
  }

  /** The typed contact, under the keys of the registration form. */
  function getTypedContact(): FormDataMap | undefined {
    // A prefilled login that nobody touched does not count as typed and gives no contact.
    const login = loginForm.isLoginTouched.value && form.value?.getCurrentOutput().formData[LoginFieldName.LOGIN]
    if (login && store.loginType === LoginType.EMAIL) return { [CustomerFieldType.EMAIL]: login }
    // A phone value with a prefix but no number is no contact either, and neither is an account
    // number.
    const hasNumber = isFormPhoneValue(login) && login.suffix
    return hasNumber ? phoneInputInFormFilledFields({ [CustomerFieldType.PHONE_INPUT]: login }) : undefined
  }

  async function onRegistrationButtonClick() {
    const wanted = routerStore.getLoginGatedRoute()
    reportRegistrationClick({
      text: $t('JSPNAV_USTAT_REGISTER'),
      formName: useCurrentFormName().value,
      routeName: getRouteName(wanted ? router.resolve(wanted) : router.currentRoute.value),
    })
    // Read before the import, while the form is sure to be mounted.
    const contact = getTypedContact()
    const { useRegistrationStore } = await import('@/auth/registration/store/useSimplifiedRegistrationStore')
    if (!isOpen) return
    const registration = useRegistrationStore()
    if (contact) registration.saveFormFilledFields(contact)
    registration.setTransferredFields(Boolean(contact))
    await router.push({ name: RouteName.REGISTRATION })
  }

  // Vue does not wait for an async hook: the page mounts while prepare is running, and isFormReady
  // tells the template when it is done.
  onBeforeMount(async () => {
    await loginForm.prepare()
    isFormReady.value = true
    if (isOpen) await native.authByFinger()
    // Starting after the unmount would leave the shield running, because stop has already been
    // called by then.
    if (isOpen) shield.start()
  })

  onMounted(() => {
    // Consuming the flag clears it, so a later visit does not report the same transfer again.
    reportLoginPageShown(store.consumeTransferredFields())
    void useFormsRequestStore().preloadForms()
  })

  onBeforeUnmount(() => {
    // Goes first, so that pending continuations find the page closed.
    isOpen = false
    shield.stop()
    store.clearFakePassword()
    useEventsBus().emit(BusEvent.LOGIN_MODAL_CLOSE, {})
    // The hook is optional, and a visitor who leaves because the login succeeded does not get the
    // promotion.
    if (!isLoggedIn.value) useAuthHooks().showUnavailablePromotion?.()
  })

  return {
    tabs,
    loginType: computed(() => store.loginType),
    schema: computed(() => store.schema),
    uiSchema: computed(() => withPasswordError(store.uiSchema, loginForm.incorrectLoginMessage.value)),
    isFormReady,
    isPending,
    onTabClick,
    onChange: loginForm.onChange,
    onInput: loginForm.onInput,
    onSignIn,
    onClickSingInButton: () => form.value?.submit(),
    onRegistrationButtonClick,
  }
}
