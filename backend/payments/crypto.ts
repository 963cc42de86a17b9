/*
 * Lets a customer deposit by paying an invented coin address. getCryptoNetworkInfo picks coin and
 * network, openAddress finds or makes the address and sends out a link to its wallet page, and the
 * form on that page ends in payAddress, which credits the deposit. The list of addresses joins the
 * two halves: the wallet page knows nothing but the address, and finds coin, customer and bonus
 * through it.
 */
import { randomBytes } from 'node:crypto'
import { html } from 'hono/html'
import { renderSVG } from 'uqr'
import { requireCustomer } from '@backend/accounts/customers'
import { sendPageLink } from '@backend/auth/codes/outbox'
import { assertAllowed } from '@backend/core/checks'
import type { Routes } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'
import type { Handler } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import { outsidePage } from '@backend/pages/outsidePage'
import { creditDeposit, readBonus } from './creditDeposit'
import { type PaymentSystem, readAmount, requireSystem } from './paymentSystems'

const WALLET_PATH = '/test-wallet'

interface Coin extends PaymentSystem {
  ticker: string
  /** The price of one coin. */
  rate: number
  /** Names by key; the first is the default. */
  networks: Record<string, string>
}

const common = {
  category: 'Crypto',
  isCrypto: true,
  max: 20_000,
  enrollmentTime: 'Within minutes',
  description: 'These coins are invented. The link to a test wallet that pays the address appears in the terminal.',
}

export const TESTCOIN: Coin = {
  ...common,
  id: 'deptestcoin',
  name: 'Testcoin',
  logo: 'coin',
  min: 20,
  ticker: 'TST',
  rate: 2500,
  networks: { testnet: 'Testcoin network' },
}

export const COINS: Coin[] = [
  TESTCOIN,
  {
    ...common,
    id: 'depplaytoken',
    name: 'Play Token',
    logo: 'token',
    min: 10,
    ticker: 'PLT',
    rate: 1,
    networks: { amber: 'Amber chain', indigo: 'Indigo chain' },
  },
]

interface Address {
  address: string
  coin: Coin
  network: string
  /** Whose it is, and the bonus that they last chose for it. */
  owner: ReturnType<typeof readBonus>
}

/**
 * Kept for the whole world and not per customer, since the wallet routes search it without asking
 * who is logged in.
 */
export const useCryptoAddresses = defineState((): Address[] => [])

/**
 * One customer keeps one address per coin and network. Asking again swaps in the new owner record,
 * so the latest bonus choice counts, and sends no second link.
 */
function openAddress(call: Call, coin: Coin, network: string, owner: Address['owner']): string {
  const addresses = useCryptoAddresses(call)
  const known = addresses.find(
    (one) => one.owner.customer === owner.customer && one.coin === coin && one.network === network,
  )
  if (known) return Object.assign(known, { owner }).address

  // Testcoin gives not-real-tst-testnet- and twelve hex digits.
  const address = `not-real-${coin.ticker.toLowerCase()}-${network}-${randomBytes(6).toString('hex')}`
  addresses.push({ address, coin, network, owner })
  const { data, login } = owner.customer
  const envelope = { to: data.email || data.phone || login, purpose: `test wallet (${coin.ticker}, ${network})` }
  sendPageLink(call, envelope, `${call.origin}${WALLET_PATH}/${address}`)
  return address
}

export const getCryptoNetworkInfo: Handler<'getCryptoNetworkInfo'> = (input, call) => {
  const { currency } = requireCustomer(call).wallet
  const coin = requireSystem(call, COINS, input.paymentSystemId)
  const networks = Object.entries(coin.networks).map(([key, value]) => ({ key, value }))
  // Without a network in the input each key is compared with itself, so the first one wins: amber
  // for Play Token. An unknown name, or an empty one, matches nothing and is refused below.
  const network = networks.find(({ key }) => key === (input.network ?? key))?.key
  if (!network) throw new OperationError('NETWORK_NOT_FOUND', 'This coin has no such network')

  // readBonus runs first and throws for a bonus that is not on offer, before an address is stored
  // or a link sent.
  const address = openAddress(call, coin, network, readBonus(call, input.bonusCode))
  // The rate is a line to read, such as "1 TST = 2,500 EUR" for a wallet in EUR.
  return {
    networks,
    current: {
      id: coin.id,
      address,
      network,
      qrCodeImgSrc: `data:image/svg+xml;base64,${btoa(renderSVG(address, { border: 2 }))}`,
      currency,
      currencyRate: `1 ${coin.ticker} = ${coin.rate.toLocaleString('en')} ${currency}`,
      cryptoName: coin.ticker,
      cryptoMinAmount: coin.min,
      cryptoMaxAmount: coin.max,
    },
  }
}

const findAddress = (world: World, wanted: string) =>
  useCryptoAddresses(world).find(({ address }) => address === wanted)

/** The amount is in the account's currency. */
export function payAddress(world: World, address: string, amountText: string): void {
  const { coin, owner } = findAddress(world, address) ?? {}
  if (!coin || !owner) throw new OperationError('NOT_FOUND', 'There is no such address')
  // The coin's limits apply to money, not to coins: Testcoin takes 20 to 20,000 of the account's
  // currency.
  const amount = readAmount(owner.customer, coin, amountText)
  assertAllowed(world, 'deposit', { customer: owner.customer, amount })
  // The order is new each time and has no record, so an address can be paid repeatedly, and each
  // payment adds its own line to the history.
  creditDeposit(world, { ...owner, amount, paymentSystemId: coin.id, systemName: coin.name })
}

export function addTestWalletRoutes(app: Routes): void {
  const page = (content: ReturnType<typeof html>) => outsidePage('Test wallet', content)

  // Has to stand before the route with :address, which would otherwise take "sent" for an address
  // and answer 404.
  app.get(`${WALLET_PATH}/sent`, (c) => c.html(page(html`<p>Sent. The money is in the account.</p>`)))
  app.get(`${WALLET_PATH}/:address`, (c) => {
    const found = findAddress(c.var.call, c.req.param('address'))
    if (!found) return c.html(page(html`<p>There is no such address.</p>`), 404)
    const { address, coin, owner } = found
    // min, max and step guide the browser; payAddress checks the amount again.
    return c.html(
      page(
        html`<p>Send ${coin.name} to ${address}</p>
          <form method="post">
            <label>
              Amount in ${owner.customer.wallet.currency}
              <input name="amount" type="number" value="50" min="${coin.min}" max="${coin.max}" step="0.01" required />
            </label>
            <button>Send</button>
          </form>`,
      ),
    )
  })
  app.post(`${WALLET_PATH}/:address`, async (c) => {
    try {
      // A missing amount turns into the text "undefined", which readAmount refuses like any other
      // text that is no number.
      payAddress(c.var.call, c.req.param('address'), String((await c.req.parseBody()).amount))
    } catch (error) {
      // Refusals meant for the customer become a page with status 400; other errors go on to the
      // app.
      if (!(error instanceof OperationError)) throw error
      return c.html(page(html`<p>${error.message}</p>`), 400)
    }
    // 303 makes the browser fetch the next page with GET, so reloading it does not pay again.
    return c.redirect(`${WALLET_PATH}/sent`, 303)
  })
}
