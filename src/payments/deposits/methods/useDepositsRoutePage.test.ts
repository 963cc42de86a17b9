/*
 * Checks that the deposits list opens the verification invitation on the first visit and stays
 * quiet on the second. Both visits mount the composable afresh, so what carries over is the
 * customer's saved config and not local state.
 */
import { expect, test } from 'vitest'
import { CustomerConfig } from '@/api/enums/customer'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { blankPage } from '@testing/routing/setUpRouter'
import { useDepositsRoutePage } from './useDepositsRoutePage'

test('the list invites a customer to verify their identity once', async () => {
  const { backend, router } = await setUpPayments()
  // The page invites only if the verification route is registered, so eligibility of the customer
  // alone would not be enough.
  router.addRoute({ name: RouteName.CUSTOMER_VERIFICATION, path: '/verify', component: blankPage })
  backend.patchCustomerData({ isEkycRequestable: true })
  backend.patchCustomerConfig({ [CustomerConfig.IS_EKYC_POPUP_ON_FIRST_LOGIN_SHOWN]: false })
  await useUserStore().loadCustomerData(true)
  await router.push({ name: RouteName.DEPOSITS })

  async function visit() {
    const { result, unmount } = mountKeptAlive(useDepositsRoutePage)
    // The page leaves its loading state in the same uninterrupted stretch of code that decides
    // about the invitation, so that decision has been made once the status is ready.
    await eventually(() => expect(result.status.value).toBe('ready'))
    unmount()
  }
  const dialogs = useDialogsStore()
  await visit()
  expect(dialogs.queue).toHaveLength(1)
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', DialogAction.MODAL_CLOSE)
  // The second visit is meaningful only after the flag has been sent, since that flag is what
  // holds the invitation back.
  await eventually(() => expect(backend.inputsOf('setAdditionalPropsUser')).toHaveLength(1))
  await visit()
  expect(dialogs.queue).toEqual([])
})
