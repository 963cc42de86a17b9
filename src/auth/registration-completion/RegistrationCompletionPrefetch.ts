/*
 * Decides whether the completion page may open: true lets the customer in, a route sends them
 * elsewhere. The target comes from the route parameters, and the store then asks the server what
 * is still missing for it.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { CustomerCompletionAction } from '@/kernel/enums/CustomerCompletionAction'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { getCompletionTarget, getPaymentsListName } from './completionTarget'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

export default class RegistrationCompletionPrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const target = getCompletionTarget(to)
    // A deposit without a payment system goes home here, before any request; an action without a
    // payments list goes on to the fetch.
    if (getPaymentsListName(target.customerAction) && !target.paymentSystemId) return { name: RouteName.HOME }

    const store = useRegistrationCompletionStore()
    // Unless a phone code check has asked to keep it, a number typed on an earlier visit would
    // come back as the default of the phone field.
    if (!store.keepLastEnteredPhone) store.setLastEnteredPhone(null)
    const hasFields = await store.fetchIncompleteRegistrationFields(target)
    // The notice of a country that is no longer served needs no form.
    return hasFields || target.customerAction === CustomerCompletionAction.ExAllowedCountry || { name: RouteName.HOME }
  }
}
