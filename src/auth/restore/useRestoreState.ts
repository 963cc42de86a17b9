import { computed, ref, shallowRef, watch } from 'vue'
import { LoginType, PhoneCodeMethod } from '@/api/enums/auth'
import type { CodeChannel } from '@/api/types/auth/pinCode'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { setterOf } from '@/kernel/values/setterOf'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type RestoreType, toPhoneRecord } from './restoreFields'
import { keepSentCode, keepVerifiedPhone, readSentCode, readVerifiedPhone } from './sentCode'

/** Where one password restore stands. The screens clear what they own when they close. */
export function useRestoreState() {
  const siteConfig = useSiteConfigStore()
  const sentCode = readSentCode()
  const isPhoneTabEnabled = computed(() => Boolean(siteConfig.isPhoneTabEnabledOnPasswordRestorePage))

  const activeTab = ref<RestoreType>(isPhoneTabEnabled.value ? LoginType.PHONE : LoginType.EMAIL)
  /** From when on a new code may be asked for. */
  const retrySmsCodeTimestamp = ref(sentCode?.retrySmsCodeTimestamp ?? 0)
  // Where the link or the code went.
  const currentEmail = ref<string | null>(null)
  const currentPhone = shallowRef(sentCode?.currentPhone ?? null)
  // What an opened link claims.
  const willVerifiedEmail = ref<string | null>(null)
  const willVerifiedUid = ref<string | null>(null)
  // What the server has accepted; false once it has rejected the link.
  const verifiedEmail = ref<string | null | false>(null)
  const verifiedUid = ref<string | null | false>(null)
  const verifiedPhone = shallowRef(readVerifiedPhone())
  const phoneCheckType = ref(sentCode?.phoneCheckType ?? null)
  const codeDeliveryMethod = ref<CodeChannel>()
  // Why the link was rejected.
  const fetchInitErrorMessage = ref<string | null>(null)
  const fetchInitErrorCode = ref<string | null>(null)
  const mainFormErrorMessage = ref<string | null>(null)
  const isPhoneVerificationMaxAttempts = ref(false)

  // Each new code is kept as long as the first; a restart alone prolongs nothing.
  watch([currentPhone, phoneCheckType, retrySmsCodeTimestamp], ([phone, method, retryAt]) =>
    keepSentCode(phone && { currentPhone: phone, phoneCheckType: method, retrySmsCodeTimestamp: retryAt }),
  )
  watch(verifiedPhone, keepVerifiedPhone)

  /** The start value of the resend countdown: it does not count down itself. */
  const retrySmsCodeTime = computed(() => {
    const left = retrySmsCodeTimestamp.value - ServerDate.now()
    return left < 0 ? null : Math.floor(left / SECOND_MS)
  })

  const restorePasswordLastStepType = computed((): RestoreType | null => {
    if (willVerifiedEmail.value && willVerifiedUid.value) return LoginType.EMAIL
    return verifiedPhone.value ? LoginType.PHONE : null
  })

  /** Keeps the verified phone, by which the new-password page goes on. */
  function clearCurrentRestoreData() {
    currentEmail.value = currentPhone.value = phoneCheckType.value = null
    isPhoneVerificationMaxAttempts.value = false
  }

  function clearVerifiedData() {
    willVerifiedUid.value = willVerifiedEmail.value = null
    verifiedUid.value = verifiedEmail.value = verifiedPhone.value = null
  }

  return {
    activeTab,
    retrySmsCodeTimestamp,
    currentEmail,
    currentPhone,
    willVerifiedEmail,
    willVerifiedUid,
    verifiedEmail,
    verifiedUid,
    verifiedPhone,
    phoneCheckType,
    codeDeliveryMethod,
    fetchInitErrorMessage,
    fetchInitErrorCode,
    mainFormErrorMessage,
    isPhoneVerificationMaxAttempts,
    smsResendCodeTimer: computed(() => siteConfig.smsResendCodeTimer),
    isPhoneTabEnabled,
    isEmailTabEnabled: computed(() => Boolean(siteConfig.isEmailTabEnabledOnPasswordRestorePage)),
    retrySmsCodeTime,
    restorePasswordLastStepType,
    /** The code comes by a call. */
    isNewTel: computed(() => phoneCheckType.value === PhoneCodeMethod.CALL_PASSWORD_CODE),
    setActiveTab: setterOf(activeTab),
    setEmail: setterOf(currentEmail),
    setPhone: setterOf(currentPhone),
    setPhoneCodeMethod: setterOf(phoneCheckType),
    setWillVerifiedEmail: setterOf(willVerifiedEmail),
    setWillVerifiedUid: setterOf(willVerifiedUid),
    setVerifiedEmail: setterOf(verifiedEmail),
    setVerifiedUid: setterOf(verifiedUid),
    setVerifiedPhone: (phone: FormPhoneValue | null) => void (verifiedPhone.value = phone && toPhoneRecord(phone)),
    setFetchInitErrorMessage: setterOf(fetchInitErrorMessage),
    setFetchInitErrorCode: setterOf(fetchInitErrorCode),
    setPhoneVerificationMaxAttempts: setterOf(isPhoneVerificationMaxAttempts),
    setRetrySmsCodeTime: (seconds = 0) => void (retrySmsCodeTimestamp.value = ServerDate.now() + seconds * SECOND_MS),
    clearCurrentRestoreData,
    clearVerifiedData,
  }
}
