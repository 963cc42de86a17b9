/*
 * Tests the deposit and withdrawal runs without any component: a fake in-app browser emits the
 * events, and recording callbacks show what was reported. `setUp` installs the shell and returns
 * the recorders, and `run` opens a deposit and hands back its tab. Most cases emit an event, then
 * often `exit`, and compare the complete list of reports, so a double or missing report fails too.
 * The last test checks the redirect form's escaping on its own.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import type { AppLauncherPlugin } from '@/platform/plugins/paymentPlugins'
import { createFakeInAppBrowser, installFakeShell } from '@testing/installFakeShell'
import { type DepositRunOptions, makeDeposit } from './makeDeposit'
import { makeWithdrawal } from './makeWithdrawal'
import { createRedirectDocument, templateUrl } from './redirectDocument'

/**
 * The same secret sits in the query and in the fragment, so one search of the messages covers
 * both.
 */
const PROVIDER = 'https://pay.test/order?secret=s3cr3t#s3cr3t'

function setUp() {
  const inAppBrowser = createFakeInAppBrowser()
  const appLauncher = { canLaunch: vi.fn(), launch: vi.fn<AppLauncherPlugin['launch']>() }
  installFakeShell({
    settings: { MIRK_ASTROPAY_DOMAIN: 'astro.test', MIRK_ALLOWED_SCHEMES: 'bankapp, other' },
    plugins: { inAppBrowser, appLauncher },
  })
  const reports: string[] = []
  const messages: unknown[] = []
  // The name and the message are pushed synchronously, before the promise is returned, so a test
  // can compare right after `emit`.
  const report = (name: string) => async (message?: unknown) => void (reports.push(name), messages.push(message))
  const callbacks = {
    onSuccess: report('success'),
    onProcess: report('process'),
    onError: report('error'),
    onClose: report('close'),
    onDeepLinkError: report('deep link error'),
  }

  async function run(make: (options: DepositRunOptions) => Promise<void>, options: Partial<DepositRunOptions> = {}) {
    await make({ url: PROVIDER, ...callbacks, ...options })
    const [tab] = inAppBrowser.windows
    // The tests read their results from the tab, so a run that opened none must fail here and not
    // later.
    if (!tab) throw new Error('Nothing was opened')
    // Closes tabs that a test left open, which also stops their timer and session hooks. A tab
    // that has already ended no longer hears it.
    onTestFinished(() => tab.emit({ type: 'exit' }))
    return tab
  }
  return { inAppBrowser, appLauncher, reports, messages, callbacks, run }
}

describe('a deposit', () => {
  // "close" means that the address said nothing about the deposit. The near misses each guard one
  // rule: "/depositokay" fails at the word boundary, "/shop/depositok" does not begin the path,
  // "notastro.test" lacks the dot before the domain, and a `success.html` inside a query has not
  // been reached yet.
  test.each([
    ['https://any.test/depositok2?a=1', ['success']],
    ['http://any.test/depositprocess', ['process']],
    ['https://any.test/depositfail?status=APPROVED&back=success.html', ['error']],
    ['https://pay.test/done/success.html?id=1', ['success']],
    ['https://pay.test/done?status=APPROVED', ['success']],
    ['https://go.astro.test/purchase/1', ['process']],
    ['https://go.astro.test/v1/deposit', ['success']],
    ['https://any.test/depositokay', ['close']],
    ['https://any.test/depositpending', ['close']],
    ['https://any.test/shop/depositok', ['close']],
    ['https://pay.test/?return=https://shop.test/success.html', ['close']],
    ['https://notastro.test/v1/deposit', ['close']],
    ['https://apixtest/profile', ['close']],
    ['https://evil.test/profile?https://api.test', ['close']],
    [`${templateUrl}?status=APPROVED`, ['close']],
  ])('that reaches %s, and is then closed, reports %j', async (url, expected) => {
    const { run, reports } = setUp()
    const tab = await run(makeDeposit)
    tab.emit({ type: 'loadstart', url })
    // After a recognised outcome this `exit` must add nothing, which is why each expected list has
    // one entry.
    tab.emit({ type: 'exit' })
    expect(reports).toEqual(expected)
  })

  test('that reaches the profile on the API origin goes there inside the app', async () => {
    const { run, reports } = setUp()
    const onRedirect = vi.fn()
    useEventsBus().initialize()
    useEventsBus().on(BusEvent.REDIRECT, onRedirect)
    const tab = await run(makeDeposit)
    tab.emit({ type: 'loadstart', url: 'https://api.test/profile/settings?tab=1' })

    expect(onRedirect).toHaveBeenCalledWith({ to: { path: '/profile/settings', query: { tab: '1' }, force: true } })
    expect(tab.isClosed).toBe(true)
    // The tab closes without a report, since the profile page does not tell how the deposit ended.
    expect(reports).toEqual([])
  })

  test('sends its form once, and only from the template page', async () => {
    const { run, inAppBrowser } = setUp()
    const tab = await run(makeDeposit, { redirectHtmlDocument: '<form></form>' })
    // The template's address inside another page's query does not count; the form must not be sent
    // to that page.
    tab.emit({ type: 'loadstop', url: `https://pay.test/?from=${templateUrl}` })
    expect(tab.scripts).toEqual([])

    tab.emit({ type: 'loadstop', url: templateUrl })
    // The second load stands for going back to the template, where sending the form again would
    // pay again.
    tab.emit({ type: 'loadstop', url: templateUrl })
    expect(inAppBrowser.opened).toEqual([{ url: templateUrl, target: '_blank' }])
    expect(tab.scripts).toHaveLength(1)
  })

  test('tells of a load error without the query', async () => {
    const { run, messages } = setUp()
    // `makeDeposit` also prints the message to the console. The spy keeps the test output quiet
    // and lets the secret be searched for there as well.
    const onConsole = vi.spyOn(console, 'error').mockImplementation(() => {})
    const tab = await run(makeDeposit)
    // The secret arrives twice, in `url` and inside `message`, and the two are cut by different
    // means.
    tab.emit({ type: 'loaderror', url: PROVIDER, message: `No way to ${PROVIDER}` })

    // No page had loaded before the error, so it is reported through `onError`.
    expect(messages).toEqual([expect.stringContaining('DEPOSIT ERROR: No way to https://pay.test/order')])
    expect(JSON.stringify([messages, onConsole.mock.calls])).not.toContain('s3cr3t')
  })

  test.each([
    [1, 'close'],
    [2, 'deep link error'],
  ] as const)('starts another app once: callback %i reports "%s"', async (callback, expected) => {
    // The numbers are argument positions in `launch`: 1 is the callback for a started app, 2 the
    // one for a failure.
    const { run, reports, appLauncher } = setUp()
    const tab = await run(makeDeposit, { isDeepLinksAllowed: true })
    tab.emit({ type: 'customscheme', url: 'bank://pay' })
    // The launcher has not answered yet, so this second press must not launch again.
    tab.emit({ type: 'customscheme', url: 'bank://pay' })
    const [call] = appLauncher.launch.mock.calls
    call?.[callback]()
    // A late answer finds the tab closed and adds no second report.
    call?.[1]()

    expect(appLauncher.launch.mock.calls.map(([link]) => link)).toEqual([{ uri: 'bank://pay', flags: 268_566_528 }])
    expect(reports).toEqual([expected])
  })

  test('hands an allowed scheme to the system', async () => {
    const { run, reports, inAppBrowser } = setUp()
    // "other" is the second entry of "bankapp, other", so this also shows that the space after the
    // comma is skipped.
    await run(makeDeposit, { url: 'other://pay' })
    expect(inAppBrowser.opened).toEqual([{ url: 'other://pay', target: '_system' }])
    // The close is reported without any `exit`: handing over to the system counts as leaving.
    expect(reports).toEqual(['close'])
  })

  test.each([
    { url: 'javascript:pay()' },
    { url: 'intent://pay?secret=s3cr3t' },
    { url: 'bankapp://pay', redirectHtmlDocument: '<form></form>' },
  ])('does not open %j', async (options) => {
    const { run, inAppBrowser } = setUp()
    await expect(run(makeDeposit, options)).rejects.toThrow(/^Failed to open link: [^?]*$/)
    expect(inAppBrowser.opened).toEqual([])
  })
})

// Only the paths for withdrawals count here. A `success.html` page, which ends a deposit, says
// nothing about a withdrawal, so closing the tab is what gets reported.
test.each([
  [{ type: 'loadstart', url: 'https://any.test/withdrawalok2' }, 'success'],
  [{ type: 'loadstart', url: 'https://any.test/withdrawals?a=1' }, 'error'],
  [{ type: 'loaderror' }, 'error'],
  [{ type: 'loadstart', url: 'https://pay.test/success.html' }, 'close'],
] as const)('a withdrawal that meets %j, and is then closed, reports "%s"', async (event, expected) => {
  const { callbacks, inAppBrowser, reports } = setUp()
  await makeWithdrawal({ url: PROVIDER, ...callbacks })
  inAppBrowser.windows[0]?.emit(event)
  inAppBrowser.windows[0]?.emit({ type: 'exit' })
  expect(reports).toEqual([expected])
})

test('no name or value can leave its attribute in the redirect form', () => {
  // Holds what could end an attribute or change on the way: a quote, a tag, a backslash, a line
  // break and an ampersand that is already escaped.
  const hostile = `"><script>'\\\r\n&amp;`
  const holder = document.createElement('div')
  const html = createRedirectDocument({
    redirectUrl: `https://pay.test/?a=${hostile}`,
    redirectFormParams: { [hostile]: 5 },
  })
  // Parsing the document shows what a browser would make of it: a value that broke out would add
  // elements or lose the input.
  holder.innerHTML = html

  expect(holder.querySelectorAll('form[method=POST] > input[value="5"]')).toHaveLength(1)
  expect(holder.querySelector('script')).toBeNull()
  // The backslash stays, the line break becomes two character references, and the "&" of "&amp;"
  // is escaped once more, so the parsed value is the original text.
  expect(html).toContain('\\&#13;&#10;&amp;amp;"')
})
