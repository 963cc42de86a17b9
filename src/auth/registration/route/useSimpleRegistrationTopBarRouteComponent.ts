/*
 * Supplies the top bar of the registration with its title, icon, arrow state and button handlers,
 * all derived from the stage in the shared store. Pressing back runs onBack, which may first ask
 * through the leave modal, and then leave picks the way out for the current stage. Where leave
 * changes just the stage, the route sync turns that into a navigation.
 */
import { computed } from 'vue'
import { CustomerRegistrationType } from '@/api/enums/auth'
import { isPhoneCheckStage, RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useRegistrationShowLeaveModal } from './useRegistrationShowLeaveModal'

/**
 * A stage without an entry, such as ChangePasswordSuccess, gets an empty title.
 */
const TITLE_KEYS: Partial<Record<RegistrationStage, string>> = {
  [RegistrationStage.Main]: 'TOVU_REGISTRATION_NAV_TITLE',
  [RegistrationStage.PhoneCheck]: 'TOVU_REGISTRATION_PHONE_CHECK_NAV_TITLE',
  [RegistrationStage.PhoneCheckByCall]: 'TOVU_REGISTRATION_PHONE_CHECK_NAV_TITLE',
  [RegistrationStage.ChangePhone]: 'TOVU_REGISTRATION_CHANGE_PHONE_NAV_TITLE',
  [RegistrationStage.Success]: 'TOVU_REGISTRATION_SUCCESS_NAV_TITLE',
  [RegistrationStage.ChangePassword]: 'TOVU_REGISTRATION_CHANGE_PASSWORD_NAV_TITLE',
}

export function useSimpleRegistrationTopBarRouteComponent() {
  const store = useSimplifiedRegistrationStore()
  const siteConfig = useSiteConfigStore()
  const router = useAppRouter()
  const { $t } = useI18n()
  // The page that the registration was opened from, whatever steps follow.
  const { previousRouteName, previousRouteUrl } = useRouterStore()

  const isSocial = computed(() => store.registrationType === CustomerRegistrationType.SIMPLE_SOCIAL_V2)
  const isMain = computed(() => store.stage === RegistrationStage.Main)
  const isLastStage = computed(() => store.stage === RegistrationStage.ChangePasswordSuccess)
  /** The account exists. No step leads back from here, but the page under the registration may hold a filled slip. */
  const isSuccess = computed(() => store.stage === RegistrationStage.Success)
  /** Otherwise the bar steps back in the history by itself, and the stage follows the address. */
  const onlyEmitEvents = computed(() => Boolean(siteConfig.showModalOnLeaveEnabled) || isPhoneCheckStage(store.stage))
  const { showLeaveModal } = useRegistrationShowLeaveModal(isSocial)

  // From the login page it steps back in the history. Otherwise it replaces the registration's
  // entry: a known name with a URL goes to that URL, a name without a URL goes to the named route,
  // and no name at all goes home.
  function leaveMainForm() {
    if (previousRouteName === RouteName.LOGIN) return router.back()
    return router.replace((previousRouteName && previousRouteUrl) || { name: previousRouteName ?? RouteName.HOME })
  }

  // The order of the checks matters: the last stage goes home before anything is reset, and a
  // social registration is reset before any other way out is taken. A phone check returns to the
  // main form rather than to the stage visited before it.
  async function leave() {
    if (isLastStage.value) return router.replace({ name: RouteName.HOME })
    if (isSocial.value) await store.resetRegistrationState()
    if (isMain.value) return leaveMainForm()
    return isPhoneCheckStage(store.stage) ? store.returnToMainForm() : store.goToPreviousStage()
  }

  async function onBack() {
    // When the bar steps back in the history by itself, acting here as well would leave two steps
    // at once.
    if (!onlyEmitEvents.value) return
    // The question is asked on the main form alone, and not for an excluded country. The modal
    // receives leave as a callback, so nothing is left until it calls that.
    await (isMain.value && !store.isExcludedCountry ? showLeaveModal(undefined, leave) : leave())
  }

  async function onClose() {
    if (!siteConfig.showModalOnLeaveEnabled) return
    // Closing from ChangePassword steps back in the history, and the route sync then returns the
    // stage to Success. The remaining stages ignore the event.
    if (isLastStage.value) await router.replace({ name: RouteName.HOME })
    else if (store.stage === RegistrationStage.ChangePassword) router.back()
  }

  return {
    title: computed(() => {
      const key = TITLE_KEYS[store.stage]
      return key ? $t(key) : ''
    }),
    onlyEmitEvents,
    isSuccess,
    isBackArrowActive: computed(() => isMain.value || isSuccess.value || store.previousStages.length > 0),
    customPrefixIconName: computed(() => (isLastStage.value || isSuccess.value ? CommonIconName.CROSS : undefined)),
    onBack,
    onClose,
  }
}
