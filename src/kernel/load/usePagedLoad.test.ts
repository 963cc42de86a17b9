/*
 * Checks `usePagedLoad` with requests that the tests answer by hand, in an order of their
 * choosing. Each request lands in `asked` with its promise still open, and its index there is what
 * `answer` and `fail` take. The only row of a page is its request's own name, so the rows held
 * show which answers counted.
 */
import { beforeEach, expect, test } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { setUpApp } from '@testing/setUpApp'
import { usePagedLoad } from './usePagedLoad'

interface Page {
  rows: readonly string[]
  next?: number
}

beforeEach(async () => void (await setUpApp()))

function setUp() {
  useEventsBus().initialize()
  const asked: { from: string; answer: Deferred<Page> }[] = []
  const list = usePagedLoad(
    (next: number | undefined, name: string) => {
      const answer = new Deferred<Page>()
      asked.push({ from: `${name}${next ?? 0}`, answer })
      return answer.promise
    },
    (held, page) => ({ ...page, rows: [...held.rows, ...page.rows] }),
  )
  /** Answers a request with its own name as the only row. */
  const answer = (index: number, next?: number) => asked[index]?.answer.resolve({ rows: [asked[index].from], next })
  // `load` calls the request before it first waits, so the last entry of `asked` is already this
  // one. The answer gives 1 as `next`, which leaves the opened list with more to load.
  async function open(name: string) {
    const opening = list.load(name)
    answer(asked.length - 1, 1)
    await opening
  }
  return {
    list,
    asked,
    answer,
    open,
    fail: (index: number) => asked[index]?.answer.reject(new Error('Broken')),
    rows: () => list.data.value?.rows,
  }
}

test('pages are asked for one at a time, up to the end', async () => {
  const { list, asked, answer, open, rows } = setUp()
  await list.loadMore()
  await open('a')
  const more = [list.loadMore(), list.loadMore()]
  expect([list.isPageLoading.value, list.status.value]).toEqual([true, 'ready'])
  answer(1)
  await Promise.all(more)
  await list.loadMore()
  expect([rows(), list.hasNext.value, list.isPageLoading.value]).toEqual([['a0', 'a1'], false, false])
  expect(asked).toHaveLength(2)
})

test('a page that fails leaves the list, and the same one is asked for again', async () => {
  const { list, asked, answer, open, fail, rows } = setUp()
  await open('a')
  const failing = list.loadMore()
  fail(1)
  await failing
  expect([rows(), list.isPageFailed.value, list.status.value]).toEqual([['a0'], true, 'ready'])

  const retrying = list.loadMore()
  expect([asked[2]?.from, list.isPageFailed.value]).toEqual(['a1', false])
  answer(2)
  await retrying
  expect(rows()).toEqual(['a0', 'a1'])
})

test.each(['answer', 'fail'] as const)(
  'a page that ends with "%s" after another list was opened changes nothing',
  async (end) => {
    const { list, open, rows, ...requests } = setUp()
    await open('a')
    const late = list.loadMore()
    await open('b')
    // By now 0 is `a0`, 1 the late `a1`, 2 `b0`, and this call adds 3, `b1`. Loading `b` made a
    // new paging record, so the page still under way for `a` does not block it.
    const wanted = list.loadMore()
    requests[end](1)
    await late
    expect([rows(), list.isPageLoading.value, list.isPageFailed.value]).toEqual([['b0'], true, false])
    requests.answer(3)
    await wanted
    expect(rows()).toEqual(['b0', 'b1'])
  },
)

// Request 1 is the page `a1`, and 2 the refresh, which is answered first. With `next: 1` the held
// list still ends where that page begins, so it is added; with `next: 2` it is dropped.
test.each([
  { refresh: 'ends where the list did', next: 1, expected: ['a0', 'a1'] },
  { refresh: 'ends elsewhere', next: 2, expected: ['a0'] },
])('a page that comes after a refresh, which $refresh, gives $expected', async ({ next, expected }) => {
  const { list, answer, open, rows } = setUp()
  await open('a')
  const loads = [list.loadMore(), list.refresh('a')]
  answer(2, next)
  await loads[1]
  answer(1)
  await loads[0]
  expect(rows()).toEqual(expected)
})

test('a refresh that was asked for before a page came does not cut it off', async () => {
  const { list, answer, open, rows } = setUp()
  await open('a')
  const loads = [list.loadMore(), list.refresh('a')]
  answer(1)
  await loads[0]
  // Holding the page has cancelled the refresh, so this one-row answer must not replace both rows.
  answer(2, 1)
  await loads[1]
  expect(rows()).toEqual(['a0', 'a1'])
})
