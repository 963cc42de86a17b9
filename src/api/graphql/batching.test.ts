/*
 * Drives GqlBatchedClient with fake timers and a stubbed fetch, and checks which calls travel
 * together, in what order and how often. Each stubbed request is recorded in `sent` and stays open
 * until the test answers it, so a test can hold a request in flight while it makes further calls.
 * Calls carry short texts, and batches() joins the texts of each request: ['ab', 'c'] means two
 * requests, the first with two calls. Each test starts with a new client and an empty `sent`.
 */
import { doEcho, failureOf, getEcho, installApiEnvironment } from '@testing/apiTestBed'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ApiConnectionError } from '@/api/errors/transportErrors'
import type { RemoteLogRecord } from '@/kernel/logging/logger'
import { GqlBatchedClient } from './GqlBatchedClient'
import { type RequestOptions, RequestOptionsPriority } from './requestOptions'

let client: GqlBatchedClient
let log: RemoteLogRecord[]
/** The requests that left, each waiting for the test to answer it. */
let sent: { texts: string[]; init: RequestInit; answer(): void }[]

/**
 * Besides firing timers, the async variant lets pending promise callbacks run, so pass(0) is
 * enough for work that waits for no delay.
 */
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const batches = () => sent.map(({ texts }) => texts.join(''))
const ask = (text: string, options?: RequestOptions) => getEcho(client, { options: { text } }, options)
const change = (text: string, options?: RequestOptions) => doEcho(client, { options: { text } }, options)

/**
 * An answer may release further requests. They are pushed to `sent` during the 100 ms pause, and
 * the loop reaches them too because it iterates over the live array. Answering a request twice has
 * no effect, as its promise settles once.
 */
async function answerAll() {
  for (const request of sent) {
    request.answer()
    await pass(100)
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  log = installApiEnvironment('https://api.test')
  client = new GqlBatchedClient()
  sent = []
  vi.stubGlobal('fetch', (_url: string, init: RequestInit) => {
    const entries: { id: string; variables: { options: { text: string } } }[] = JSON.parse(String(init.body))
    const items = entries.map(({ id, variables }) => {
      const root = { test: { echo: { ts: 1, data: { text: variables.options.text } } } }
      // The same root stands under both names, so one stub serves getEcho and doEcho alike.
      return [id, { data: { queries: root, mutations: root } }]
    })
    const response = { ok: true, status: 200, text: async () => JSON.stringify(Object.fromEntries(items)) }
    const texts = entries.map(({ variables }) => variables.options.text)
    // The promise ignores the abort signal, so a request without an answer stays open until the
    // client itself gives up on it.
    return new Promise((resolve) => sent.push({ texts, init, answer: () => resolve(response) }))
  })
})
afterEach(() => vi.useRealTimers())

// The window runs from the first call: nothing has left at 2 + 17 = 19 ms, and both leave at 20.
// Had 'b' restarted it, they would leave at 22.
test('calls gather for 20 ms and leave together', async () => {
  void ask('a')
  await pass(2)
  void ask('b')
  await pass(17)
  expect(batches()).toEqual([])
  await pass(1)
  expect(batches()).toEqual(['ab'])
})

// Six calls fill a batch. It leaves within 6 ms, well before the 20 ms are over, while the seventh
// call stays behind.
test('a full batch leaves without waiting, and the rest follows its answer', async () => {
  for (const text of 'abcdefg') void ask(text)
  await pass(6)
  expect(batches()).toEqual(['abcdef'])
  await answerAll()
  expect(batches()).toEqual(['abcdef', 'g'])
})

// After 1000 ms the gathering time is long over, so only the missing answer to 'M' can hold back
// 'N' and the queries.
test('a mutation goes first and alone, and nothing leaves until it is answered', async () => {
  void ask('a')
  void change('M')
  void change('N')
  void ask('b')
  await pass(1000)
  expect(batches()).toEqual(['M'])
  await answerAll()
  expect(batches()).toEqual(['M', 'N', 'ab'])
})

test('nothing waits for a detached mutation, nor is it flushed', async () => {
  void change('log', { isDetached: true })
  await pass(100)
  void change('M')
  void change('later log', { isDetached: true })
  // 'log' is still unanswered here, so this line would hang if the client waited for detached
  // mutations.
  await client.whenAllSentMutationsProcessed()
  await pass(100)
  expect(batches()).toEqual(['log', 'M'])
  await answerAll()
  expect(batches()).toEqual(['log', 'M', 'later log'])
})

// Each call's text is its place in the list, so '210' is one batch in reverse order and ['02',
// '1'] sets the middle call apart. Header names are compared regardless of case, and a call
// without the header may join one that has it. Two calls with the same id but different texts are
// not merged, yet cannot share a batch, because the answer is keyed by id.
test.each<{ rule: string; calls: RequestOptions[]; expected: string[] }>([
  {
    rule: 'priority',
    calls: [{ priority: RequestOptionsPriority.LOW }, {}, { priority: RequestOptionsPriority.HIGH }],
    expected: ['210'],
  },
  { rule: 'group', calls: [{}, { group: 'slip' }, {}], expected: ['02', '1'] },
  { rule: 'headers', calls: [{ headers: { 'X-A': '1' } }, { headers: { 'x-a': '2' } }, {}], expected: ['02', '1'] },
  { rule: 'id', calls: [{ id: 'slip' }, { id: 'slip' }, {}], expected: ['02', '1'] },
])('batches are formed by $rule, and each caller gets its own result', async ({ calls, expected }) => {
  const results = Promise.all(calls.map((options, place) => ask(String(place), options)))
  await pass(100)
  await answerAll()

  expect(batches()).toEqual(expected)
  expect(await results).toEqual([{ text: '0' }, { text: '1' }, { text: '2' }])
})

// The first request serves three calls: the initial one, the one right after it, and `late`, which
// joins while the request is in flight. The call made in `then` comes after the answer and
// therefore needs the second request.
test('identical calls share one sub-request until it is answered, and not a moment longer', async () => {
  const first = change('M').then(() => change('M'))
  void change('M')
  await pass(100)
  const late = change('M')
  await answerAll()

  expect(batches()).toEqual(['M', 'M'])
  expect([await first, await late]).toEqual([{ text: 'M' }, { text: 'M' }])
})

// The third 'on' differs from the latest choice, 'off', and is sent again; the fourth merely
// repeats it and joins it. With retry 0 the second 'pay' joins the first, although 'bet' came in
// between.
test('a choice that returns after another one is sent once more, unless a repeat could cost money', async () => {
  for (const text of ['on', 'off', 'on', 'on']) void change(text)
  for (const text of ['pay', 'bet', 'pay']) void change(text, { retry: 0 })
  await pass(100)
  await answerAll()
  expect(batches()).toEqual(['on', 'off', 'on', 'pay', 'bet'])
})

// A detached call joins an identical open one even when another call lies between them, so four
// calls make two requests.
test('two errors that take turns leave one log record each', async () => {
  for (const text of ['first', 'second', 'first', 'second']) void change(text, { isDetached: true })
  await pass(100)
  await answerAll()
  expect(batches()).toEqual(['first', 'second'])
})

// The first 'a' is still open when 'M' leaves, so a mutation does not wait for a query in flight.
// The later 'a' must not join it, since its answer may predate the change.
test('a call during a mutation shares no answer that was asked for before it', async () => {
  void ask('a')
  await pass(100)
  void change('M')
  await pass(100)
  void ask('a')
  await answerAll()
  expect(batches()).toEqual(['a', 'M', 'a'])
})

test('a call after a mutation shares no answer that was asked for before it', async () => {
  void ask('a')
  await pass(100)
  void change('M')
  await pass(100)
  // Answers 'M' alone. The old 'a' stays open, and the two new calls share a request with each
  // other but not with it.
  sent[1]?.answer()
  await pass(100)
  void ask('a')
  void ask('a')
  await pass(100)
  expect(batches()).toEqual(['a', 'M', 'a'])
})

test('a page gets what was asked ahead of its opening, once, and nothing waits for a full batch', async () => {
  client.preload(() => [...'abcdefg'].map((text) => ask(text)))
  await pass(0)
  expect(batches()).toEqual(['abcdef', 'g'])
  await answerAll()

  // The page's parts ask in one go, and whoever comes later wants to know what holds then.
  expect(await Promise.all([ask('a'), ask('a')])).toEqual([{ text: 'a' }, { text: 'a' }])
  // Lets the microtask run that deletes the kept answer, so the next call has to go out.
  await pass(1)
  void ask('a')
  await pass(100)
  expect(batches()).toEqual(['abcdef', 'g', 'a'])
})

// Each act happens between the kept answer and the page's call. 5001 ms is just over the 5 seconds
// an answer is kept, and the row 'nothing' shows that the answer would otherwise have been used.
test.each([
  { change: 'a mutation', act: () => void change('M'), expected: ['a', 'M', 'a'] },
  { change: 'a login or a logout', act: () => client.clearQueue(), expected: ['a', 'a'] },
  { change: 'a session that ended', act: () => client.clearQueue('queries'), expected: ['a', 'a'] },
  { change: 'a long time', act: () => pass(5001), expected: ['a', 'a'] },
  { change: 'news from the server', act: () => client.dropAnswersAhead(), expected: ['a', 'a'] },
  { change: 'a switch of origin', act: () => client.setOrigin('https://second.test'), expected: ['a', 'a'] },
  { change: 'another preload', act: () => client.preload(() => [ask('a')]), expected: ['a', 'a'] },
  { change: 'nothing', act: () => {}, expected: ['a'] },
])('after $change the requests are $expected', async ({ act, expected }) => {
  client.preload(() => [ask('a')])
  await pass(0)
  await answerAll()
  await act()
  void ask('a')
  await pass(100)
  await answerAll()
  expect(batches()).toEqual(expected)
})

test('a page shows the failure of what was asked ahead, and its retry asks anew', async () => {
  // An empty object is valid JSON but holds no item for the call, so the call fails; retry 0 keeps
  // the client from repeating it and spoiling the count.
  const fetch = vi.fn(async () => ({ ok: true, status: 200, text: async () => '{}' }))
  vi.stubGlobal('fetch', fetch)
  client.preload(() => [ask('a', { retry: 0 })])
  await pass(100)
  const failures = [failureOf(ask('a', { retry: 0 }))]
  await pass(100)
  expect(fetch).toHaveBeenCalledTimes(1)
  failures.push(failureOf(ask('a', { retry: 0 })))
  await pass(100)
  expect(fetch).toHaveBeenCalledTimes(2)
  expect(await Promise.all(failures)).toEqual([expect.any(Error), expect.any(Error)])
})

// Here the act comes while the preload is still in flight, unlike in the test of kept answers
// above. Setting the system time moves the clock without firing timers, as a sleep would.
test.each([
  { change: 'a mutation', act: () => void change('M'), expected: ['a', 'M', 'a'] },
  { change: 'news from the server', act: () => client.dropAnswersAhead(), expected: ['a', 'a'] },
  { change: 'a switch of origin', act: () => client.setOrigin('https://second.test'), expected: ['a', 'a'] },
  { change: 'a sleep of the phone', act: () => vi.setSystemTime(Date.now() + 60_000), expected: ['a', 'a'] },
])('an answer that $change has overtaken is not kept', async ({ act, expected }) => {
  client.preload(() => [ask('a')])
  await pass(0)
  act()
  await pass(100)
  await answerAll()
  void ask('a')
  await pass(100)
  expect(batches()).toEqual(expected)
})

// Eight calls make batches of six and two. Both leave without the 20 ms and without waiting for
// each other, and the flush overrides the low priority the calls asked for.
test('a parallel flush sends the calls of its own turn at once and at high priority', async () => {
  for (const text of 'abcdefgh') void ask(text, { priority: RequestOptionsPriority.LOW })
  void client.flush({ inParallel: true })
  await pass(0)

  expect(batches()).toEqual(['abcdef', 'gh'])
  expect(sent.map(({ init }) => init.priority)).toEqual(['high', 'high'])
})

test.each([true, false])('calls behind a flushed mutation leave after it (in parallel: %s)', async (inParallel) => {
  void change('M')
  void ask('a')
  const flushed = client.flush({ inParallel })
  await pass(1000)
  await answerAll()
  await flushed

  expect(batches()).toEqual(['M', 'a'])
})

test.each([
  { call: change, options: {}, timeout: 15_000, sends: 2 },
  { call: change, options: { retry: 0, timeout: 60_000 }, timeout: 60_000, sends: 1 },
])(
  'an unanswered mutation with $options is aborted on time and sent $sends times',
  async ({ call, options, timeout, sends }) => {
    const failure = failureOf(call('M', options))
    await pass(timeout)
    // The request leaves only after the gathering time, so its own timeout has not run out yet at
    // this moment. The threefold wait that follows leaves room for the repeat as well.
    expect(sent.map(({ init }) => init.signal?.aborted)).toEqual([false])
    await pass(timeout * 3)

    expect(await failure).toBeInstanceOf(ApiConnectionError)
    expect(sent.map(({ init }) => init.signal?.aborted)).toEqual(Array(sends).fill(true))
  },
)

// The status has arrived, so the server may already have carried out the mutation, and a repeat
// could do it twice. It must fail after a single request.
test('an answer whose body never ends rejects a mutation without repeating it', async () => {
  const fetch = vi.fn(async () => ({ ok: true, status: 200, text: () => new Promise(() => {}) }))
  vi.stubGlobal('fetch', fetch)
  const failure = failureOf(change('M'))
  await pass(200_000)

  expect(await failure).toMatchObject({ name: 'GqlApiError' })
  expect(fetch).toHaveBeenCalledOnce()
})

// 'M12' shows what counts: the rejected and the late middleware leave the input as it was, '3' is
// removed at once by calling the function that addMiddleware returned, adding `first` again does
// not apply it twice, and '4' belongs to another operation. The two skipped ones are logged, under
// their id or else under 'api'.
test('middlewares rewrite the input in order, and one that fails or is late is skipped', async () => {
  type Variables = { options: { text: string } }
  const append = (suffix: string) => (context: { variables: Variables }) => ({
    variables: { options: { text: context.variables.options.text + suffix } },
  })
  const first = append('1')
  client.addMiddleware(doEcho, first)
  client.addMiddleware(doEcho, () => Promise.reject(new Error('No captcha')), { id: 'captcha' })
  client.addMiddleware(doEcho, () => new Promise<void>(() => {}), { timeout: 50 })
  client.addMiddleware(doEcho, append('2'))
  client.addMiddleware(doEcho, append('3'))()
  client.addMiddleware(doEcho, first)
  client.addMiddleware(getEcho, append('4'))

  void change('M')
  await pass(100)

  expect(batches()).toEqual(['M12'])
  expect(log.map(({ error }) => error.split('\n')[0])).toEqual([
    "[captcha] Unable to apply middleware for 'doEcho'",
    "[api] Unable to apply middleware for 'doEcho'",
  ])
})
