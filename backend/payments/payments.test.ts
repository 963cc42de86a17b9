/*
 * Runs deposits and withdrawals through the client's own API operations and checks what the back
 * end recorded for them. Each test starts with setUpApp, whose session customer holds 1000, the
 * figure that the expected balances build on. A deposit is submitted as a form, and where it needs
 * an outside page, the helper for plain form posts plays the customer's part there. Results are
 * then read from the payment ledger, the balance, the history or the outbox.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getBalance } from '@/api/operations/finance/balance'
import { doSubmitDeposit, getCryptoNetworkInfo, getDepositsSystemInfo } from '@/api/operations/finance/deposit'
import { doCancelRequestedWithdrawals } from '@/api/operations/finance/requestedWithdrawals'
import { doSubmitWithdrawal, getCompanyFee } from '@/api/operations/finance/withdrawal'
import { DAY_MS } from '@/kernel/time/durations'
import { getCreditCardTokenizationApi } from '@/payments/core/cards/tokenizationApi'
import { useClock } from '@backend/core/world'
import { customerNamed } from '@backend/accounts/customers'
import { useTransactions } from '@backend/history/transactions'
import { eventually } from '@testing/eventually'
import { newCard } from '@testing/payments/setUpPayments'
import { setUpApp } from '@testing/setUpApp'
import { TEST_CARDS } from './testCards'

/**
 * Builds the input that deposits and withdrawals share, and has nothing to do with Vitest's
 * grouping function. The values become key and value pairs, and the schema id is derived from the
 * system: depcard gives depcard-form.
 */
function describe(paymentSystemId: string, values: Record<string, string>) {
  const formParams = Object.entries(values).map(([key, value]) => ({ key, value }))
  return { options: { paymentSystemId, schemaId: `${paymentSystemId}-form`, formParams } }
}

const deposit = (paymentSystemId: string, values: Record<string, string>) =>
  doSubmitDeposit(useGraphqlClient(), describe(paymentSystemId, values))

async function post(url: string | null | undefined, fields: Record<string, string>) {
  // The redirect is not followed, because its Location header is the result under test. Following
  // it would answer with the page behind it, where that header is gone.
  const response = await fetch(url ?? '', { method: 'POST', body: new URLSearchParams(fields), redirect: 'manual' })
  return response.headers.get('location')
}

/**
 * Sends the token in place of the card number, as the real form does after tokenization. The
 * changes are spread last, so a test can override any field, the token included.
 */
const payByCard = async (pan: string, changes = {}) => {
  const { token } = await getCreditCardTokenizationApi().tokenize({ pan })
  return deposit('depcard', { step: 'NEW_CARD', amount: '50', ...newCard(token), ...changes })
}

// Each case spoils one field of a payment that would otherwise pass. The amount 1e2 is refused
// although JavaScript reads it as 100, and the third case sends a bare card number where a token
// is expected.
test.each([
  [{ amount: '9.99' }, 'PAYMENT_AMOUNT_ERROR'],
  [{ amount: '1e2' }, 'PAYMENT_AMOUNT_ERROR'],
  [{ cardnumber: TEST_CARDS.paid }, 'PAYMENT_ERROR_WRONG_PAN'],
  [{ expiration: '01/20' }, 'PAYMENT_ERROR_DATE_EXPIRED'],
  [{ cardholder: '' }, 'PAYMENT_ERROR_WRONG_NAME'],
  [{ cvc: '1' }, 'PAYMENT_ERROR'],
])('a card payment with %j is refused as %s', async (changes, code) => {
  const { backend } = await setUpApp({ session: true })
  await expect(payByCard(TEST_CARDS.paid, changes)).rejects.toMatchObject({ code: { code } })
  expect(backend.paymentLedger()).toEqual([])
})

test('a payment that is sent twice stands twice in the ledger, and only the first is a first deposit', async () => {
  const { backend } = await setUpApp({ session: true })
  await payByCard(TEST_CARDS.paid)
  await payByCard(TEST_CARDS.paid)

  expect(backend.paymentLedger()).toHaveLength(2)
  const { balance, depositMetrics } = await getBalance(useGraphqlClient())
  // Two payments of 50 on top of 1000 make 1100. The order of depositMetrics matters here, since
  // arrays are compared item by item and by length.
  expect({ balance, depositMetrics }).toMatchObject({
    balance: 1100,
    depositMetrics: [{ firstDeposit: true }, { firstDeposit: false }],
  })
  const info = await getDepositsSystemInfo(useGraphqlClient(), { options: { paymentSystemId: 'depcard' } })
  // One entry is expected after two payments, so paying again with the same card must not save it
  // twice.
  expect(info.paymentSystemData?.bankcards).toMatchObject([{ pan: '411111******1111', type: 'VISA' }])
})

test.each([
  ['ok', 'fail', 1],
  ['fail', 'ok', 0],
])('an order that is answered "%s" and then "%s" is credited %i times', async (first, second, lines) => {
  const { backend } = await setUpApp({ session: true })
  const { redirectUrl, tovuOpenIn } = await payByCard(TEST_CARDS.withBankPage)
  // A card with a bank page is only an open order at this point: the page goes into a frame, and
  // nothing is in the ledger yet.
  expect([tovuOpenIn, backend.paymentLedger()]).toEqual(['iframe', []])

  // The first answer is posted twice and then contradicted. All three posts must lead to the first
  // outcome's page, and the ledger must show that neither the repeat nor the change of mind had an
  // effect.
  for (const outcome of [first, first, second])
    expect(await post(redirectUrl, { outcome })).toMatch(`/#/deposit${first}`)
  expect(backend.paymentLedger()).toHaveLength(lines)
})

test('"Later" credits after some seconds', async () => {
  const { backend } = await setUpApp({ session: true })
  const { redirectUrl } = await deposit('depwallet', { amount: '30' })
  // The digit before the slash is the end of the origin's port. It shows that the path has no
  // hash, which is the form used for a payment made in a tab and not in a frame.
  expect(await post(redirectUrl, { outcome: 'process' })).toMatch(/\d\/depositprocess$/)
  expect(backend.balanceOf()).toBe(1000)
  await eventually(() => expect(backend.balanceOf()).toBe(1030))
})

test('each coin and network has one address, which the test wallet pays', async () => {
  const { backend } = await setUpApp({ session: true })
  const addresses = []
  for (const [paymentSystemId, network] of [
    ['deptestcoin', null],
    ['depplaytoken', null],
    ['depplaytoken', 'amber'],
    ['depplaytoken', 'indigo'],
  ] as const) {
    addresses.push(
      (await getCryptoNetworkInfo(useGraphqlClient(), { options: { paymentSystemId, network } })).current?.address,
    )
  }
  // Four requests give three addresses, so the token without a network shares the address of one
  // of its two networks. The outbox also holds three messages: asking again for a known address
  // sends none.
  expect([new Set(addresses).size, backend.outbox().length]).toEqual([3, 3])

  const { link } = backend.outbox().at(-1) ?? {}
  // The payment of 1 must leave no line, so the ledger holds the 75 alone.
  await post(link, { amount: '1' })
  await post(link, { amount: '75' })
  expect(backend.paymentLedger()).toMatchObject([{ amount: 75, paymentSystemId: 'depplaytoken' }])
})

test('a bank transfer waits in the history with its reference, and is the same payment once it has arrived', async () => {
  const { backend } = await setUpApp({ session: true })
  const { htmlContentProperties } = await deposit('deptransfer', { amount: '125' })
  const reference = htmlContentProperties?.find(({ key }) => key === 'REFERENCE')?.value
  // The copy keeps the row as it stood while waiting. Without it, a later change to the same
  // object would also change what the final comparison is made against.
  const waiting = { ...useTransactions(customerNamed(backend.world)).at(-1) }
  expect(waiting).toMatchObject({
    credit: 125,
    status: 'PAY_WAITING',
    statusName: expect.stringContaining(reference ?? '-'),
  })
  expect(backend.balanceOf()).toBe(1000)

  await post(backend.outbox().at(-1)?.link, { outcome: 'ok' })
  expect(useTransactions(customerNamed(backend.world)).at(-1)).toEqual({
    ...waiting,
    status: null,
    statusName: 'Completed',
    itemStatusColor: 'POSITIVE',
  })
  expect(backend.balanceOf()).toBe(1125)
})

test('a withdrawal bears the fee on money of the last day alone, and once', async () => {
  const { backend } = await setUpApp({ session: true })
  const feeOf = async (amount: number) =>
    (await getCompanyFee(useGraphqlClient(), { options: { amount, paymentSystemId: 'paywallet' } }))?.companyFee
  // Moves the clock on by a day, so that whatever the history already holds falls out of the fee's
  // 24 hours.
  useClock(backend.world).shift += DAY_MS
  expect(await feeOf(50)).toBe(0)
  await payByCard(TEST_CARDS.paid, { amount: '125' })
  // The fee is 2 percent of the smaller of the amount and the new money, here 125: 50 bears 1, and
  // 225 bears 2.5.
  expect([await feeOf(50), await feeOf(225)]).toEqual([1, 2.5])

  await doSubmitWithdrawal(useGraphqlClient(), describe('paywallet', { amount: '100', account: '1' }))
  // The withdrawal of 100 used up that much of the 125, so only 25 still bears the fee. Cancelling
  // it brings the whole 125 back.
  expect(await feeOf(225)).toBe(0.5)
  await doCancelRequestedWithdrawals(useGraphqlClient(), {})
  expect(await feeOf(225)).toBe(2.5)
})
