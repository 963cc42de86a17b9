/*
 * Runs the rules against a back end that the tests fill: the route with its prefetch, the article
 * list that opens and scrolls, and the printing of cached texts. One small tree of books serves
 * these tests. The last test looks at the local back end's own data instead.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { mergeHistoryState } from '@/routing/history/historyState'
import { setupDi } from '@/stores/boot/setupDi'
import { useRootStore } from '@/stores/root/useRootStore'
import { useCmsStore } from '@/support/cms/useCmsStore'
import { useCmsContentToPrint } from '@/unused/support/rulesDocuments'
import { RULE_BOOKS } from '@backend/content/ruleBooks'
import { loadArticles } from '@backend/content/articleFiles'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import RulesContentList from './RulesContentList.vue'
import { RulesModule } from './RulesModule'
import { flattenRules, readRuleBooks } from './rulesTree'

/**
 * The angle brackets in the caption let the print test show that captions are escaped.
 */
const entry = (id: string) => ({ id, caption: `<${id}>`, isPrintEnabled: true })
/**
 * The id is also the content key, so article `c` prints the text cached under `c`.
 */
const article = (id: string) => ({ ...entry(id), contentPageKey: id })
const fullBook = {
  ...entry('a'),
  children: [
    { ...entry('b'), children: [article('c'), article('d')] },
    { ...entry('bare-chapter'), children: null },
  ],
}
/**
 * Entries with nothing below them come in both forms, `null` in the chapter and an empty list
 * here; the prefetch must stop at either.
 */
const books = [fullBook, { ...entry('bare-book'), children: [] }]

// In `/rules/a/b?x=1#d` two ids are found and the third is filled in with the first article, `c`,
// while query and hash are kept. Without any books there is nothing to check an id against, so
// `/rules/x` stays.
test.each([
  { books, address: '/rules', ends: '/rules/a/b/c' },
  { books, address: '/rules/a/b?x=1#d', ends: '/rules/a/b/c?x=1#d' },
  { books, address: '/rules/a/b/d', ends: '/rules/a/b/d' },
  { books, address: '/rules/a/bare-chapter', ends: '/rules/a/bare-chapter' },
  { books, address: '/rules/bare-book', ends: '/rules/bare-book' },
  { books, address: '/rules/x', ends: '/404' },
  { books, address: '/rules/a/bare-chapter/c', ends: '/404' },
  { books: [], address: '/rules/x', ends: '/rules/x' },
])(
  '$address ends on $ends',
  async ({ books, address, ends }) => {
    const { app, backend } = await setUpApp()
    await feedBootAnswers()
    backend.setRuleBooks(books)
    const router = await setUpRouter(app, (router) => new RulesModule().install({ router }))

    await router.push(address)
    expect(router.currentRoute.value.fullPath).toBe(ends)
    // The partial address must leave no entry behind, and the start page must keep its own.
    expect(router.getPrevHistoryUrl()).toBe('/')
  },
  60_000,
)

// A stored position of 900 means that the reader came back: the article opens but does not scroll.
test.each([
  { scrollTop: undefined, scrolledTo: ['d'] },
  { scrollTop: 900, scrolledTo: [] },
])(
  'on an entry with the scroll position $scrollTop, the article that the address names scrolls to $scrolledTo',
  async (entry) => {
    const { app, backend } = await setUpApp()
    await feedBootAnswers()
    backend.setRuleBooks(books)
    const router = await setUpRouter(app, (router) => new RulesModule().install({ router }))
    await router.push('/rules/a/b/c#d')
    mergeHistoryState({ scrollTop: entry.scrollTop })
    useRootStore().setAppMainContentLoaded()
    const scrolledTo: string[] = []
    useEventsBus().initialize()
    useEventsBus().on(BusEvent.SCROLL_TO_ELEMENT_ID, ({ id }) => scrolledTo.push(id))

    // Faked only now, so that the set-up and the navigation above run on real timers.
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const list = mount(RulesContentList, { global: { plugins: [setupDi] }, attachTo: document.body })
    onTestFinished(() => list.unmount())
    // Leaves room for the tick, the frame and the delay of 200 ms before the scroll.
    await vi.advanceTimersByTimeAsync(1000)
    expect(list.get('#d [aria-expanded]').attributes('aria-expanded')).toBe('true')
    expect(scrolledTo).toEqual(entry.scrolledTo)
  },
)

test('prints the captions and the cached texts, depth first, in a frame that it takes away again', async () => {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  backend.setArticles({ c: '<p>Text</p>' })
  // Fills the cache for `c` alone; `d` has no text, so just its caption is expected.
  await useCmsStore().fetchCmsContentTranslation({ key: 'c' })
  const target = { document: { write: vi.fn(), close() {} }, focus() {}, print: vi.fn() }
  // A property on the element itself hides the getter of its prototype, so the printing code
  // writes to `target`.
  const frame = Object.defineProperty(document.createElement('iframe'), 'contentWindow', { value: target })
  vi.spyOn(document, 'createElement').mockReturnValueOnce(frame)

  useCmsContentToPrint().getCmsContentToPrint('Rules', readRuleBooks({ rules: [fullBook] }))

  // Chapter `b` has no content key, so its caption is followed by three breaks: one before the
  // empty text and two after it.
  expect(target.document.write).toHaveBeenCalledWith(
    expect.stringContaining('<b>&lt;b&gt;</b><br><br><br><b>&lt;c&gt;</b><br><p>Text</p><br><br><b>&lt;d&gt;</b>'),
  )
  expect(target.print).toHaveBeenCalledOnce()
  expect(frame.isConnected).toBe(false)
})

test("every article of the local back end's rule books has a text", async () => {
  const articles = await loadArticles()
  // Books and chapters have no content key; the empty list makes `flatMap` drop them.
  const keys = flattenRules(readRuleBooks({ rules: RULE_BOOKS })).flatMap(({ props }) => props?.contentKey ?? [])
  expect([...articles.keys()]).toEqual(expect.arrayContaining(keys))
})
