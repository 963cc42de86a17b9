/*
 * Prepares an application in which a logged-in customer can be sent to a PIN, code or login page
 * and back. The set-up goes from the session through the boot answers and the customer's data to
 * the router, and hands back a `show` function with which the test mounts the component it is
 * about. A separate helper plays the part of a withdrawal that waits for the check to end.
 */
import { mount } from '@vue/test-utils'
import { onTestFinished, vi } from 'vitest'
import type { Component } from 'vue'
import { registerAuthHooks, type WithdrawalSubmitData } from '@/stores/auth/authHooks'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'

/** The page that asks for a check. */
export const CALLER = { name: 'caller' }

const PAGES = [CALLER.name, RouteName.LOGIN, RouteName.PIN_CODE]
/**
 * Registered through `addProfileRoute`, unlike the pages above, which are default routes.
 */
const CUSTOMER_PAGES = [RouteName.PIN_CODE_PROFILE, RouteName.OTP_VERIFICATION]

/** A logged-in customer, and blank routes for the pages that check a PIN or a code. */
export async function setUpIdentityCheck(session: true | string = true) {
  // A new list for each set-up, so a test sees only its own entries.
  vi.stubGlobal('dataLayer', [])
  const { app, backend, graphqlClient } = await setUpApp({ session })
  await feedBootAnswers()
  await useUserStore().loadCustomerData()
  const router = await setUpRouter(app, (routes) => {
    for (const name of PAGES) routes.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
    for (const name of CUSTOMER_PAGES) routes.addProfileRoute({ name, path: `/${name}`, component: blankPage })
    // The action is required and the payment system optional, so '/completion/a' and
    // '/completion/a/7' both match.
    const path = '/completion/:customerAction/:paymentSystemId?'
    routes.addDefaultRoute({ name: RouteName.REGISTRATION_COMPLETION, path, component: blankPage })
  })

  function show(component: Component, props: Record<string, unknown> = {}) {
    const page = mount(component, { attachTo: document.body, props })
    // A test may unmount the page itself, so the clean-up first looks whether it still exists.
    onTestFinished(() => void (page.exists() && page.unmount()))
    return page
  }

  return { backend, graphqlClient, router, dialogs: useDialogsStore(), show }
}

/** Gives a test of whether the withdrawal still waits. */
export function holdWithdrawal(): () => boolean {
  // Both hooks and the returned function share this variable: dropping the data sets it to null,
  // and from then on the function returns false.
  let waiting: WithdrawalSubmitData | null = { paymentSystemId: '7', formParams: [{ key: 'amount', value: '25' }] }
  registerAuthHooks({
    getWithdrawalSubmitData: () => waiting,
    hasSubmitDataForGTM: () => true,
    dropWithdrawalSubmitData: () => void (waiting = null),
  })
  return () => waiting !== null
}
