import { randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { html } from 'hono/html'
import type { RouteEnv, Routes } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { outsidePage } from '@backend/pages/outsidePage'
import { type Card, saveCard } from './cards'
import { creditDeposit, declineDeposit, type DepositOrder } from './creditDeposit'

const ORDERS_PATH = '/provider/orders'
export const CHECKOUT_PATH = '/provider/checkout'
const LATER_DELAY = 4000

/** Each is the end of a result page's path. */
type Outcome = 'ok' | 'process' | 'fail'

/** A deposit that waits for the customer's word on the provider's page. */
interface ProviderOrder {
  deposit: DepositOrder
  /** The page's own origin, which the development server does not share with the back end. */
  appOrigin: string
  /** With a card, the page is its bank's, and stands in a frame. */
  card?: Card
  outcome?: Outcome
}

const useOrders = defineState(() => new Map<string, ProviderOrder>())

const RESULT_TEXTS: Record<Outcome, string> = { ok: 'Paid', process: 'Payment in progress', fail: 'Not paid' }
const resultPath = (outcome: string) => `/deposit${outcome}`
/** Where a payment that was made in a tab ends. */
export const RESULT_PATHS = Object.keys(RESULT_TEXTS).map(resultPath)
const BANK_CHOICES = { ok: 'Confirm', fail: 'Decline' }
const PROVIDER_CHOICES = { ok: 'Pay', process: 'Later', fail: 'Cancel' }

export function openOrder(call: Call, deposit: DepositOrder, card?: Card): { orderId: string; pageUrl: string } {
  const orderId = randomUUID()
  useOrders(call).set(orderId, { deposit, card, appOrigin: call.headers.origin ?? call.origin })
  return { orderId, pageUrl: `${call.origin}${ORDERS_PATH}/${orderId}` }
}

/** Only the first word counts. */
function settle(world: World, order: ProviderOrder, outcome: Outcome): void {
  if (order.outcome) return
  order.outcome = outcome
  const { deposit, card } = order
  if (outcome === 'fail') return declineDeposit(world, deposit, 'This payment was not confirmed.')
  if (outcome === 'process') return world.after(LATER_DELAY, () => creditDeposit(world, deposit))
  if (card) saveCard(deposit.customer, card)
  creditDeposit(world, deposit)
}

/** A frame gets the app's own page. A tab is closed as soon as the app sees the path. */
function sendBack(c: Context<RouteEnv>, { appOrigin, card, outcome }: ProviderOrder) {
  return c.redirect(`${appOrigin}/${card ? '#/' : ''}deposit${outcome}`, 303)
}

function showOrder(c: Context<RouteEnv>, orderId: string) {
  const order = useOrders(c.var.call).get(orderId)
  if (!order)
    return c.html(outsidePage('No such order', html`<p>Go back to Mirk and start the payment again.</p>`), 404)
  if (order.outcome) return sendBack(c, order)

  const { deposit, card } = order
  const buttons = Object.entries(card ? BANK_CHOICES : PROVIDER_CHOICES).map(
    ([outcome, label]) => html`<button name="outcome" value="${outcome}">${label}</button>`,
  )
  const amount = deposit.amount.toLocaleString('en', { minimumFractionDigits: 2 })
  const content = html`<p>Pay to Mirk ${card && `with the card •••• ${card.pan.slice(-4)}`}</p>
    <strong>${amount} ${deposit.customer.wallet.currency}</strong>
    <form method="post" action="${ORDERS_PATH}/${orderId}">${buttons}</form>`
  return c.html(outsidePage(card ? 'Harbour Bank' : deposit.systemName, content))
}

export function addProviderRoutes(app: Routes): void {
  app.get(`${ORDERS_PATH}/:id`, (c) => showOrder(c, c.req.param('id')))
  app.post(CHECKOUT_PATH, async (c) => showOrder(c, String((await c.req.parseBody()).order)))
  app.post(`${ORDERS_PATH}/:id`, async (c) => {
    const order = useOrders(c.var.call).get(c.req.param('id'))
    const { outcome } = await c.req.parseBody()
    if (order && (outcome === 'ok' || outcome === 'process' || outcome === 'fail')) settle(c.var.call, order, outcome)
    return showOrder(c, c.req.param('id'))
  })

  for (const [outcome, title] of Object.entries(RESULT_TEXTS)) {
    app.get(resultPath(outcome), (c) => c.html(outsidePage(title, html`<p>You can return to Mirk now.</p>`)))
  }
}
