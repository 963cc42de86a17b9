import { computed, nextTick, ref, type Ref } from 'vue'
import { LoginType } from '@/api/enums/auth'
import type { NativeLogin } from '@/auth/login/sign-in/useNativeLogin'
import { consumePendingLoginPrefill } from '@/auth/login/pendingLoginPrefill'
import { useLoginStore } from '@/auth/login/useLoginStore'
import { useCasAuthStore } from '@/auth/sso/useCasAuthStore'
import { getLastDeviceCasUsername, useSingleSignOn } from '@/auth/sso/useSingleSignOn'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import { isString } from '@/kernel/guards/guards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isLoginOf } from '@/stores/storage/authData'
import { DeviceCustomerLoginStorage } from '@/stores/storage/DeviceCustomerLoginStorage'
import { LOCAL_STORAGE_LOGIN_TAB_KEY } from '@/stores/storage/storageKeys'
import { getLoginType } from '@/stores/user/getLoginType'
import { CAS_FAKE_PASSWORD, LOGIN_LABEL_KEYS, LoginFieldName } from './loginFields'

export type LoginForm = ReturnType<typeof useLoginForm>

const LOGIN_KEYS: readonly string[] = [LoginFieldName.LOGIN, LoginFieldName.LOGIN_SUFFIX, LoginFieldName.LOGIN_PREFIX]

/** Keeps the login store in step with the form, and offers the logins that the phone or single sign-on has saved. */
export function useLoginForm(form: Readonly<Ref<VFormRef | null>>, native: NativeLogin) {
  const store = useLoginStore()
  const siteConfig = useSiteConfigStore()
  const cas = useCasAuthStore()
  const sso = useSingleSignOn()

  /** The password field holds a password that the visitor did not type. */
  const isPasswordSaved = ref(false)
  const isLoginTouched = ref(false)
  /** The server's message for a refused login. */
  const incorrectLoginMessage = ref<string | null>(null)

  // The server may know a kind of login that this version has no field for.
  const tabs = computed(() => siteConfig.loginTypes?.filter(({ type }) => type && type in LOGIN_LABEL_KEYS) ?? [])
  const loginTypes = computed(() => tabs.value.flatMap(({ type }) => type ?? []))
  const getLastLogin = () => native.usernameFromNative.value || getLastDeviceCasUsername(sso.savedLogins.value)

  function prefill(type: LoginType, login: string, password: string) {
    isPasswordSaved.value = store.prefillLoginForm(type, login, password) && password !== ''
  }

  function clearPassword() {
    store.setPassword('')
    isPasswordSaved.value = false
  }

  function rememberLogin(value: unknown = form.value?.getCurrentOutput().formData[LoginFieldName.LOGIN]) {
    store.rememberLogin(store.loginType, value)
  }

  function resetTab() {
    store.setUiSchemaLoginDefault({ activeTab: store.loginType, value: store.loginType === LoginType.PHONE ? {} : '' })
    clearPassword()
  }

  /** A default never replaces what was typed, and a field that was touched would report itself as missing. */
  function overwriteField(name: LoginFieldName, value?: string) {
    if (!form.value) return
    const snapshot = form.value.getSnapshot()
    if (value) snapshot.formData[name] = value
    else delete snapshot.formData[name]
    snapshot.touched.delete(name)
    form.value.restoreFromSnapShot(snapshot, true)
  }

  /** After a refusal the login stays, and the password is to be typed anew. */
  function dropRefusedPassword() {
    rememberLogin()
    clearPassword()
    overwriteField(LoginFieldName.PASSWORD)
  }

  function chooseTab() {
    const stored = useLocalStorageManager().getItem(LOCAL_STORAGE_LOGIN_TAB_KEY)
    const byDefault = tabs.value.find(({ isDefault }) => isDefault)?.type
    const [first = LoginType.ACCOUNT] = loginTypes.value
    store.setLoginType(loginTypes.value.find((type) => type === stored) ?? byDefault ?? first)
  }

  async function prepare() {
    store.clearFakePassword()
    if (!store.hasEnteredData) store.clearSavedLogins(sso.savedLogins.value)
    const pending = consumePendingLoginPrefill()
    if (pending) store.applyLoginPrefill(pending)
    if (!store.hasEnteredData) chooseTab()
    if (sso.isOn.value) await cas.getSavedLogins()

    const savedLogin = getLastLogin()
    // The phone keeps no password of customers whose login needs a further code.
    const lastLogin = savedLogin || (DeviceCustomerLoginStorage.getLogin() ?? '')
    const type = getLoginType(lastLogin)
    if (lastLogin && !store.hasEnteredData && loginTypes.value.includes(type)) {
      prefill(type, lastLogin, savedLogin && CAS_FAKE_PASSWORD)
    }
    // The phone may keep the password of somebody else, into whose account one tap would then lead.
    const account = pending?.hasEnteredData && (pending.email ?? (pending.phone && getPhoneString(pending.phone)))
    await native.insertAuthData((storedType, login, password) => {
      if (!account || isLoginOf(login, account)) prefill(storedType, login, password)
    })
  }

  function onTabClick(type: LoginType) {
    if (type === store.loginType) return
    incorrectLoginMessage.value = null
    rememberLogin()
    store.setLoginType(type)

    const lastLogin = getLastLogin()
    if (sso.isOn.value && lastLogin && getLoginType(lastLogin) === type && !store.hasEnteredData) {
      prefill(type, lastLogin, native.passwordFromNative.value || CAS_FAKE_PASSWORD)
    } else if (!store.defaultFieldLogin[type]) {
      resetTab()
    }
  }

  function onChange({ formData, errors, field }: FormOutput) {
    const login = formData[LoginFieldName.LOGIN]
    if (isPartialFormPhoneValue(login)) {
      const isOtherCountry = field === LoginFieldName.LOGIN_PREFIX && login.prefix !== store.phoneNumber?.prefix
      if (isOtherCountry && isPasswordSaved.value) clearPassword()
      store.rememberPhone(login)
    }
    if (field !== LoginFieldName.LOGIN) return

    if (!login) {
      resetTab()
    } else if (sso.isReady.value && !errors?.[LoginFieldName.LOGIN]) {
      rememberLogin(login)
      if (isPasswordSaved.value) clearPassword()
      if (isString(login) && sso.savedLogins.value.includes(login)) {
        store.prefillFakePassword(CAS_FAKE_PASSWORD)
        isPasswordSaved.value = true
      }
    }
  }

  function onLoginInput(typed: string) {
    const login = typed.trim()
    rememberLogin(login)
    // A tick later, so that the input sees its value change and drops the blank too.
    if (login !== typed) void nextTick(() => overwriteField(LoginFieldName.LOGIN, login))
  }

  function onInput({ formData, field }: FormOutput) {
    const typed = formData[field] ?? ''
    if (field === LoginFieldName.PASSWORD) {
      store.setHasEnteredData(true)
      store.setPassword(isString(typed) ? typed : '')
      isPasswordSaved.value = false
      incorrectLoginMessage.value = null
    } else if (LOGIN_KEYS.includes(field)) {
      store.setHasEnteredData(true)
      isLoginTouched.value = true
      // A saved password belongs to the login that it came with.
      if (field !== LoginFieldName.LOGIN_PREFIX && isPasswordSaved.value) clearPassword()
      if (field === LoginFieldName.LOGIN && isString(typed)) onLoginInput(typed)
    }
  }

  return {
    loginTypes,
    isPasswordSaved,
    isLoginTouched,
    incorrectLoginMessage,
    prepare,
    dropRefusedPassword,
    onTabClick,
    onChange,
    onInput,
  }
}
