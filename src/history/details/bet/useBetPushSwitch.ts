/*
 * Drives the switch for push messages about bet outcomes, and offers to turn them on in a snackbar
 * when the page was opened by a push. The push state is loaded first, since the offer depends on
 * support and on the current setting. Accepting the offer leads to the onboarding route, as does a
 * first use of the switch.
 */
import { computed, effectScope, onBeforeMount, onScopeDispose } from 'vue'
import { usePushNotificationSettingsStore } from '@/notifications/push/usePushNotificationSettingsStore'
import { usePushNotificationsSettings } from '@/notifications/push/usePushNotificationsSettings'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'

const OFFER_ID = 'betPush'

/** The switch of the push messages about the outcomes of bets. */
export function useBetPushSwitch() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const settings = usePushNotificationSettingsStore()
  const snackbars = useSnackbarsStore()
  const { isPushSupported, isPushDeliveryPossible, loadPushState } = usePushNotificationsSettings()
  // Stopped together with the surrounding scope, which lets the mount hook see after its await
  // that the page is gone.
  const view = effectScope()

  const isPushEnabled = computed(() => isPushDeliveryPossible.value && settings.isBetOutcomePushEnabled)

  const openPrompt = () => router.push({ name: RouteName.PUSH_NOTIFICATIONS_BETS_ONBOARDING })

  function onPushSwitch(): Promise<unknown> {
    const isIntroduced = settings.isBetOutcomePushEnabled || settings.wasSaved()
    // Where delivery is possible but nothing was enabled or saved yet, the click opens the
    // onboarding instead of toggling.
    return isPushDeliveryPossible.value && isIntroduced ? settings.toggleBetOutcomePush() : openPrompt()
  }

  onBeforeMount(async () => {
    await loadPushState()
    // Without the `active` check a snackbar could appear after the hide below had already run.
    if (!view.active || !isPushSupported.value || isPushEnabled.value || !router.isOpenedByPush()) return
    snackbars.show({
      id: OFFER_ID,
      title: $t('TOVU_PUSH_BETS_SNACKBAR_TTL'),
      text: $t('TOVU_PUSH_BETS_SNACKBAR_MSG'),
      iconName: CommonIconName.BELL_ON,
      requiresAuth: true,
      accept: { label: $t('TOVU_PUSH_BETS_SNACKBAR_BTN'), action: openPrompt },
      cancel: { label: '&nbsp;' },
    })
    await router.removePushQuery()
  })
  onScopeDispose(() => void snackbars.hide(OFFER_ID))

  return { isPushSupported, isPushEnabled, onPushSwitch }
}
