import { defineStore, storeToRefs } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { LoginType } from '@/api/enums/auth'
import type { PendingOAuthTfa } from '@/auth/oauth/OAuthStorage'
import { type FormPhoneValue, isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { getPhoneString, useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { isBoolean, isString } from '@/kernel/guards/guards'
import { createSlot } from '@/kernel/values/createSlot'
import { setterOf } from '@/kernel/values/setterOf'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { IS_CLEAR_PASSWORD_KEY } from '@/stores/auth/useAuthStore'
import { CAS_FAKE_PASSWORD, getDefaultLoginValue, type LoginValue } from './form/loginFields'
import { LOGIN_SCHEMAS } from './form/loginSchemas'
import { useLoginUiSchema } from './form/useLoginUiSchema'
import { endLoginDoubts } from './loginDoubts'
import type { LoginPrefill } from './pendingLoginPrefill'
import { useLoginTypeStore } from './useLoginTypeStore'

/** What the login form holds. It outlives the page, so that a visitor who comes back finds what they typed. */
export const useLoginStore = defineStore('login', () => {
  const { parsePhone } = useFormDefaultPhoneValue()
  const { loginType } = storeToRefs(useLoginTypeStore())
  const phoneNumber = shallowRef<Partial<FormPhoneValue> | null>(null)
  const defaultFieldLogin = ref(getDefaultLoginValue())
  /** While true, the page neither chooses the tab nor offers a saved login. */
  const hasEnteredData = ref(false)
  const password = ref('')
  /** The password is the placeholder of a saved login; the same asterisks typed by hand are not. */
  const isFakePassword = ref(false)
  /** The field holds the key store's password, or what was made of it by editing. */
  const hasStoredPassword = ref(false)
  const transferredFields = createSlot<boolean>()
  const pendingOAuthTfa = createSlot<PendingOAuthTfa>()

  const uiSchema = useLoginUiSchema({
    loginType,
    phoneNumber,
    defaultFieldLogin,
    password,
    isPasswordConcealed: computed(() => isFakePassword.value || hasStoredPassword.value),
  })

  function setPassword(value: string) {
    password.value = value
    isFakePassword.value = false
    if (!value) hasStoredPassword.value = false
  }

  /** Fills the password field with the placeholder or with a stored password. Neither can be shown. */
  function prefillFakePassword(value: string) {
    password.value = value
    isFakePassword.value = value === CAS_FAKE_PASSWORD
    hasStoredPassword.value = value !== '' && !isFakePassword.value
  }

  /** Removes a password that the visitor did not type. */
  function clearFakePassword() {
    if (isFakePassword.value || hasStoredPassword.value) setPassword('')
  }

  function setUiSchemaLoginDefault({ activeTab, value }: { activeTab: LoginType; value: LoginValue }) {
    defaultFieldLogin.value[activeTab] = value
  }

  function resetUiSchemaLoginDefault() {
    defaultFieldLogin.value = getDefaultLoginValue()
  }

  function rememberPhone(phone: Partial<FormPhoneValue>) {
    phoneNumber.value = phone
    setUiSchemaLoginDefault({ activeTab: LoginType.PHONE, value: phone })
  }

  function rememberLogin(activeTab: LoginType, value: unknown) {
    if (isString(value)) setUiSchemaLoginDefault({ activeTab, value })
    else if (isPartialFormPhoneValue(value)) rememberPhone(value)
  }

  function clearFields() {
    resetUiSchemaLoginDefault()
    phoneNumber.value = null
    setPassword('')
  }

  function resetForm() {
    clearFields()
    hasEnteredData.value = false
  }

  /** Forgets those of the remembered logins that single sign-on has saved. */
  function clearSavedLogins(usernames: readonly string[]) {
    for (const activeTab of Object.values(LoginType)) {
      const login = defaultFieldLogin.value[activeTab]
      const username = isString(login) ? login : login.suffix && getPhoneString(login)
      if (!username || !usernames.includes(username)) continue
      setUiSchemaLoginDefault({ activeTab, value: getDefaultLoginValue()[activeTab] })
      if (activeTab === LoginType.PHONE) phoneNumber.value = null
    }
  }

  /** Gives false when the password is left out, as it is after a logout. */
  function prefillLoginForm(type: LoginType, login: string, knownPassword: string): boolean {
    loginType.value = type
    if (type === LoginType.PHONE) {
      const phone = parsePhone(login)
      if (phone) rememberPhone(phone)
    } else {
      setUiSchemaLoginDefault({ activeTab: type, value: login })
    }
    if (useLocalStorageManager().getItem(IS_CLEAR_PASSWORD_KEY)) return false
    prefillFakePassword(knownPassword)
    return true
  }

  function applyLoginPrefill(prefill: LoginPrefill) {
    const { phone, email } = prefill
    if (phone || email) clearFields()
    if (phone) rememberPhone(phone)
    if (email) setUiSchemaLoginDefault({ activeTab: LoginType.EMAIL, value: email })
    if (prefill.loginType) loginType.value = prefill.loginType
    if (isBoolean(prefill.hasEnteredData)) hasEnteredData.value = prefill.hasEnteredData
    if (isBoolean(prefill.transferredFields)) transferredFields.put(prefill.transferredFields)
  }

  // A session that was opened without this form leaves it filled, and the next visitor may be somebody else.
  onLogout(resetForm)
  onLogin(endLoginDoubts)

  return {
    loginType,
    phoneNumber,
    defaultFieldLogin,
    hasEnteredData,
    isFakePassword,
    schema: computed(() => LOGIN_SCHEMAS[loginType.value]),
    uiSchema,
    setLoginType: setterOf(loginType),
    setPhoneNumber: setterOf(phoneNumber),
    setHasEnteredData: setterOf(hasEnteredData),
    setPassword,
    prefillFakePassword,
    clearFakePassword,
    setUiSchemaLoginDefault,
    resetUiSchemaLoginDefault,
    rememberPhone,
    rememberLogin,
    resetForm,
    clearSavedLogins,
    prefillLoginForm,
    applyLoginPrefill,
    setTransferredFields: transferredFields.put,
    consumeTransferredFields: transferredFields.take,
    setPendingOAuthTfa: pendingOAuthTfa.put,
    consumePendingOAuthTfa: () => pendingOAuthTfa.take() ?? null,
  }
})
