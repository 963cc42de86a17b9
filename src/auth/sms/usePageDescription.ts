/*
 * Chooses the sentence above a code form and whether the phone number stands with it. Both answers
 * are computed from the props, which are read inside the getters so that they follow a change of
 * channel.
 */
import { computed } from 'vue'
import { CodeDeliveryMethod, PhoneCodeMethod } from '@/api/enums/auth'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SmsNumberCheckProps } from './smsNumberCheckProps'

/** The line above a code form, which says where the code went. */
export function usePageDescription(props: SmsNumberCheckProps) {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()

  const pageDescription = computed(() => {
    const { isPin } = props
    // The order decides: e-mail wins over a call, and a call over any delivery channel. An unset
    // or unlisted channel gets the SMS text.
    if (props.isEmailVerification) return $t('TOVU_INPUT_EMAIL_CODE', { email: props.email ?? '' })
    if (props.isNewTel) return isPin ? $t('TOVU_PIN_INPUT_NEW_TEL') : $t('TOVU_INPUT_NEW_TEL')
    switch (props.codeDeliveryMethod) {
      case CodeDeliveryMethod.WHATSAPP:
        return isPin ? $t('TOVU_PIN_INPUT_WHATSAPP_CODE') : $t('TOVU_INPUT_WHATSAPP_CODE')
      case CodeDeliveryMethod.TELEGRAM:
        return isPin ? $t('TOVU_PIN_INPUT_TELEGRAM_CODE') : $t('TOVU_INPUT_TELEGRAM_CODE')
      default:
        return isPin ? $t('TOVU_PIN_INPUT_SMS_CODE') : $t('TOVU_INPUT_SMS_CODE')
    }
  })

  const isPhoneShown = computed(() => {
    if (props.isEmailVerification) return false
    const method = props.codeDeliveryMethod
    // Outside the PIN flow the number shows; within it, only to a logged-in customer whose code
    // went by neither SMS nor WhatsApp.
    return (
      !props.isPin || (isLoggedIn.value && method !== PhoneCodeMethod.SMS && method !== CodeDeliveryMethod.WHATSAPP)
    )
  })

  return { pageDescription, isPhoneShown }
}
