/*
 * Supplies the title and the back and close handlers of the top bar above the completion form. The
 * action in the route picks the title, and both handlers go through one shared exit that prefers
 * the payments list.
 */
import { computed } from 'vue'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { leaveModal } from '@/routing/history/leaveModal'
import { isRouteRegistered, useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getCompletionTarget, getPaymentsListName } from './completionTarget'

export function useRegistrationCompletionTopBarRouteComponent() {
  const router = useAppRouter()
  const route = useAppRoute()
  const { $t } = useI18n()

  const action = computed(() => getCompletionTarget(route).customerAction)
  const isAsoTerms = computed(() => action.value === CustomerCompletionAction.AsoTerms)

  const topBarTitle = computed(() =>
    action.value === CustomerCompletionAction.ForbiddenCountry
      ? $t('TOVU_REGISTRATION_COMPLETION_COUNTRY_TITLE')
      : $t('TOVU_REGISTRATION_COMPLETION_COMMON_TITLE'),
  )

  /** The payment method's own page would only lead back here, so a payment leaves for the list. */
  function leave(otherwise: () => unknown) {
    const name = getPaymentsListName(action.value)
    // Replacing takes the form out of the history, so going back from the list does not reopen it.
    // The fallback runs only when the list's route is not registered.
    return isRouteRegistered(name) ? router.replace({ name }) : otherwise()
  }

  return {
    topBarTitle,
    isAsoTerms,
    onBack: () => leave(() => router.back()),
    // Without a payments list, AsoTerms closes to the home page and other actions close the modal.
    onClose: () => leave(() => (isAsoTerms.value ? router.replace({ name: RouteName.HOME }) : leaveModal(router))),
  }
}
