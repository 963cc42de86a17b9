/*
 * Drives the main step of the registration: the tabs, the form with its schema and errors, and the
 * way out to the login page. The state lives in the registration store, and this code moves typed
 * values between it and the mounted form. Values are saved on a change of tab, on submit and
 * before unmounting, so that restoreFromSnapshot can put them into a fresh form. Submitting marks
 * the form as pending and then hands the output to the caller's function.
 */
import { computed, onBeforeUnmount, onMounted, useTemplateRef } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerFieldType, CustomerRegistrationType } from '@/api/enums/auth'
import { saveActiveTabForLogin } from '@/auth/login/saveActiveTabForLogin'
import { getChosenPhoneCountry } from '@/auth/registration/forms/filledFields'
import { RegistrationRouterParametersHolder } from '@/auth/registration/RegistrationRouterParametersHolder'
import { getTypedLoginPrefill } from '@/auth/registration/store/loginPrefills'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useRegistrationIdleRedirectStore } from '@/auth/registration/useRegistrationIdleRedirectStore'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { useFilledFields, useWhenRegistrationFormPartiallyFilled } from './useFilledFields'
import { useMainUiSchema } from './useMainUiSchema'
import { useRegistrationHook } from './useRegistrationHook'

const { SIMPLE_EMAIL, SIMPLE_PHONE } = CustomerRegistrationType

export function useMainStage(submit: (output: FormOutput) => void) {
  const store = useSimplifiedRegistrationStore()
  const siteConfig = useSiteConfigStore()
  const idleRedirect = useRegistrationIdleRedirectStore()
  const { $t } = useI18n()

  const inputEmail = RegistrationRouterParametersHolder.getInputEmail()
  // An address handed over with the navigation calls for the email form, and it is passed on below
  // as the default of the email field.
  if (inputEmail) store.setCurrentRegistrationType(SIMPLE_EMAIL)
  // Called without a value once the address has been read, so that a later visit does not pick it
  // up again.
  RegistrationRouterParametersHolder.setInputEmail()

  const form = useTemplateRef<VFormRef>('form')
  const uiSchema = useMainUiSchema(inputEmail)
  const { saveFilledFields, restoreFromSnapshot } = useFilledFields(form)

  const tabsItems = computed(() =>
    store.availableForms.flatMap(({ registrationType: id, oAuthProvider }) => {
      // Social forms get no tab, and neither does a form without a type, which could not be
      // selected.
      if (!id || oAuthProvider) return []
      // Any type other than the email one gets the phone label.
      return { id, label: id === SIMPLE_EMAIL ? $t('TOVU_REG_TAB_NAME_EMAIL') : $t('TOVU_REG_TAB_NAME_PHONE') }
    }),
  )

  function onTabClick(type: CustomerRegistrationType) {
    // A change of tab during a request would leave its answer to a form that is no longer shown.
    if (store.isFormPending) return
    // Saved before the switch, because saving looks up the fields of the store's current form to
    // find those that were emptied. After the switch it would go through the fields of the new
    // form.
    saveFilledFields()
    store.setCurrentRegistrationType(type)
  }

  /** The account keeps its country for good, so that follows the phone number until the visitor has chosen another. */
  function onChange(output: FormOutput) {
    const country = getChosenPhoneCountry(output)
    // Without a chosen phone country nothing is written, so a country saved earlier stays.
    if (country) store.saveFormFilledFields({ [CustomerFieldType.COUNTRY_SELECT]: country })
  }

  function onSubmit(output: FormOutput) {
    if (store.registrationType === SIMPLE_PHONE) store.setMetrikaPhoneCheck('clickRegistrationButton')
    // Blocks the tabs from here on. Nothing in this function lifts the status again, so the code
    // that handles the submission has to.
    store.setFormPendingStatus(true)
    saveActiveTabForLogin(store.registrationType)
    // Must come before the submission, which may lead on to another step and take this form away.
    saveFilledFields()
    submit(output)
  }

  /** The link itself opens the page. */
  function onLoginLinkClick() {
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      click_text: 'Log in',
      event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
      event_label: 'Registration form',
    })
    // Taken from the form as it stands at the click, because the values have not been saved to the
    // store at this point.
    store.setPendingLoginPrefill(getTypedLoginPrefill(form.value?.getCurrentOutput().formData))
  }

  function announceClosedRegistration() {
    useDialogs().showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: {
        title: $t('TOVU_REGISTRATION_DISABLED_TITLE'),
        confirmMessage: $t('TOVU_REGISTRATION_DISABLED'),
        iconName: undefined,
        isCloseAllowed: true,
        buttons: [{ action: DialogAction.CONFIRM, label: $t('TOVU_REGISTRATION_DISABLED_BTN') }],
      },
    })
  }

  // A guest who did not ask for this page is checked only once they show an interest in it.
  useRegistrationHook(idleRedirect.isRedirectCalled ? useWhenRegistrationFormPartiallyFilled(form) : true)

  onMounted(() => {
    idleRedirect.setStartTimeRegistration(Date.now())
    if (siteConfig.isRegistrationDisabled) announceClosedRegistration()
  })
  // Hooked in before the unmount, while the template ref still points to the form. Afterwards it
  // is null, and saving would return without having kept anything.
  onBeforeUnmount(saveFilledFields)

  // The terms checkbox counts as hidden unless its field says outright that hidden is false, so a
  // missing field or a missing flag hides it too.
  return {
    bannerUrl: computed(() => store.availableFormsBannerUrl),
    tabsItems,
    registrationType: computed(() => store.registrationType),
    schema: computed(() => store.currentFormProperties?.schema),
    uiSchema,
    customErrors: computed(() => store.regFormCustomErrors),
    isFormPending: computed(() => store.isFormPending),
    isTermsCheckboxHidden: computed(() => uiSchema.value?.fields?.[CustomerFieldType.TERMS_CHECKBOX]?.hidden !== false),
    cpfCheckCooldownSeconds: computed(() => store.cpfCheckCooldownSeconds),
    isRegistrationShowLoginMessageEnabled: computed(() => siteConfig.isRegistrationShowLoginMessageEnabled),
    isRegistrationHintMessageEnabled: computed(() => siteConfig.isRegistrationHintMessageEnabled),
    registrationHintMessageLink: computed(() => siteConfig.registrationHintMessageLink),
    onTabClick,
    onChange,
    onSubmit,
    onLoginLinkClick,
    restoreFromSnapshot,
  }
}
