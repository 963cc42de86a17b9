import { vi } from 'vitest'
import { getFormDataObject, getInitialFormDataMap } from '@/forms/engine/formDataMap'
import { mapFormData } from '@/forms/server/formParams'
import type { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentsSubmitAction } from '@/payments/core/paymentsEnums'
import { getSubmitPaymentPayload } from '@/payments/core/submit/submitRequest'
import { PaymentsModule } from '@/payments/PaymentsModule'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { logIn } from '../customerApp'
import { feedBootAnswers } from '../feedBootAnswers'
import { blankPage, setUpRouter } from '../routing/setUpRouter'
import { type AppSetUp, setUpApp } from '../setUpApp'

interface PaymentsSetUp extends AppSetUp {
  /** Changes to the payments block of the site configuration. */
  payments?: SiteConfigPatch['payments']
  /** Registers the payments' real routes. Without it, empty pages stand for the lists and the details. */
  hasRealRoutes?: boolean
}

const PAGES = {
  [RouteName.DEPOSITS]: '/deposits',
  [RouteName.DEPOSITS_DETAILS]: '/deposits/:name',
  [RouteName.WITHDRAWALS]: '/withdrawals',
  [RouteName.WITHDRAWALS_DETAILS]: '/withdrawals/:name',
  [RouteName.DEPOSITSOK]: '/depositok',
  [RouteName.DEPOSITSPROCESS]: '/depositprocess',
  [RouteName.DEPOSITSFAIL]: '/depositfail',
  [RouteName.WITHDRAWALOK]: '/withdrawalok',
  [RouteName.CUSTOMER_TRANSACTIONS_HISTORY]: '/history',
  [RouteName.SUPPORT]: '/support',
  [RouteName.PROFILE]: '/profile',
}

/** Those that payments lead to, unless they are registered. */
export function addBlankPages(router: AppRouter): void {
  for (const [name, path] of Object.entries(PAGES)) {
    if (!router.hasRoute(name)) router.addRoute({ name, path, component: blankPage })
  }
}

/** The demo customer, logged in, with the site configuration and a router. */
export async function setUpPayments({ payments, hasRealRoutes, ...options }: PaymentsSetUp = {}) {
  const { backend, app } = await setUpApp(options)
  vi.stubGlobal('dataLayer', [])
  if (payments) backend.patchSiteConfig({ payments })
  await feedBootAnswers()
  await logIn()
  const router = await setUpRouter(app, (router) => {
    if (hasRealRoutes) new PaymentsModule().install({ router })
    addBlankPages(router)
  })
  return { backend, router }
}

type PaymentStore = Pick<ReturnType<typeof useDepositStore>, 'formProps' | 'paymentSystemId' | 'amount'> & {
  paymentSystemData: { schemaId?: string | null } | null
}

/** The request that the store's current form would make with these values typed into it. */
export function fillPaymentForm(store: PaymentStore, values: Record<string, string> = {}) {
  if (values.amount) store.amount = values.amount
  if (!store.formProps) throw new Error('The store shows no form')
  const { schema, uiSchema } = store.formProps
  return getSubmitPaymentPayload({
    paymentSystemId: store.paymentSystemId ?? '',
    schemaId: store.paymentSystemData?.schemaId ?? '',
    formParams: mapFormData(getFormDataObject({ ...getInitialFormDataMap(schema, uiSchema), ...values }, schema)),
    action: PaymentsSubmitAction.SUBMIT,
  })
}

/** The fields of a new card, good for some years yet. */
export function newCard(cardnumber: string) {
  return {
    cardnumber,
    cardholder: 'Ada Lindqvist',
    expiration: `12/${(new Date().getFullYear() % 100) + 3}`,
    cvc: '737',
  }
}
