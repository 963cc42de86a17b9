/*
 * Runs the landing page of an invitation: it takes the code from the route, has the store fetch
 * the rewards for it and leads on to the registration. When the site settings turn the 'not
 * available' dialog on, the customer is sent home at once and asked whether to sign up all the
 * same. Otherwise the customer goes home only if the code has brought no rewards. Both paths start
 * during the setup.
 */
import { watch } from 'vue'
import { ReferralEventLabel, reportReferralCta } from '@/gamification/referral/referralAnalytics'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The code travels in a header, where any other character would fail the whole batch of requests. */
const PRINTABLE_ASCII = /^[ -~]*$/

export function useReferralProgramRegistration() {
  const { $t } = useI18n()
  const route = useAppRoute()
  const router = useAppRouter()
  const siteConfig = useSiteConfigStore()
  const store = useReferralProgramStore()
  const goHome = () => router.replace({ name: RouteName.HOME })

  async function tellNotAvailable() {
    // Not awaited, so the question does not wait for the navigation to finish.
    void goHome()
    const isWilling = await askToConfirm({
      iconName: CommonIconName.LOCATION_RESTRICTED,
      width: ModalWidth.SMALL,
      title: $t('TOVU_REFERRAL_PROGRAM_NOT_AVAILABLE_TITLE'),
      confirmMessage: $t('TOVU_REFERRAL_PROGRAM_NOT_AVAILABLE_DESCRIPTION'),
      buttons: [
        { label: $t('TOVU_REFERRAL_PROGRAM_NOT_AVAILABLE_SIGNUP_BUTTON') },
        { label: $t('TOVU_REFERRAL_PROGRAM_NOT_AVAILABLE_CLOSE_BUTTON') },
      ],
    })
    if (isWilling) await router.push({ name: RouteName.REGISTRATION })
  }

  async function open(code: string) {
    try {
      // A code that cannot be sent clears the store, so that rewards of an earlier code are not
      // taken for its own.
      if (PRINTABLE_ASCII.test(code)) await store.setRewards(code)
      else store.clearRewards()
    } catch (error) {
      reportQuietly(error)
    }
    // During the request the customer may have gone to another page or opened another code, and
    // then this run must not send them home.
    const isStillOpen = route.name === RouteName.REFERRAL_REGISTRATION && route.params.code === code
    // With the dialog turned on, tellNotAvailable has already started the way home.
    if (isStillOpen && !store.rewards && !siteConfig.profileReferralNotAvailableModalEnabled) await goHome()
  }

  function handleClick() {
    reportReferralCta('Promo referral program button click', ReferralEventLabel.INVITATION, {
      click_text: $t('TOVU_REFERRAL_REGISTRATION_CONTINUE'),
    })
    void router.push({ name: RouteName.REGISTRATION })
  }

  if (siteConfig.profileReferralNotAvailableModalEnabled) void tellNotAvailable()
  // The code can change while this page stays mounted, hence the watch; `immediate` handles the
  // code that the page was opened with.
  watch(
    () => route.params.code,
    (code) => isString(code) && open(code),
    { immediate: true },
  )

  return { handleClick }
}
