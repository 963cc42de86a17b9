/*
 * Mounts CMS blocks in a booted app with a fake backend, and checks the text shown, the events
 * emitted and the requests sent. A test first calls `setUp` with its articles, then `showBlock`,
 * which returns once loading has settled. Store and router are shared by the blocks of one test,
 * so an earlier block or visit can leave text that a later one finds. Where the order of answers
 * matters, the backend holds one until the test releases it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { setupDi } from '@/stores/boot/setupDi'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import type { CmsContentProps } from './cmsBlockProps'
import CmsContentV2 from './CmsContentV2.vue'
import CmsHtmlContent from './CmsHtmlContent.vue'
import { CmsModule } from './pages/CmsModule'
import { useCmsStore } from './useCmsStore'

/**
 * Names the load of a plain article, both for planting faults and for reading the recorded
 * requests. Campaign and spintax texts go through other operations.
 */
const CONTENT = 'getCmsContentTranslations'

/**
 * Articles are keyed as a block asks for them, and a campaign's text by key and campaign id, as in
 * `A/77`. The router gets the CMS routes only.
 */
async function setUp(articles: Record<string, string>) {
  const { app, backend } = await setUpApp()
  await feedBootAnswers()
  backend.setArticles(articles)
  const router = await setUpRouter(app, (router) => new CmsModule().install({ router }))
  return { backend, router }
}

/**
 * The given props are spread after `loader: true`, so a test can switch the loader off. The block
 * is attached to the body because clicks must be able to bubble to the document.
 */
async function showBlock(props: CmsContentProps) {
  const block = mount(CmsContentV2, {
    props: { loader: true, ...props },
    slots: { empty: '<p>Nothing</p>' },
    global: { plugins: [setupDi] },
    attachTo: document.body,
  })
  // Runs after a failed assertion too. Until then, blocks shown earlier in the same test stay
  // mounted beside the new one.
  onTestFinished(() => block.unmount())
  await eventually(() => expect(block.find('[aria-busy]').exists()).toBe(false))
  await flushPromises()
  return block
}

test('a key is asked for once, even an empty one, and its answer serves every language', async () => {
  const { backend } = await setUp({ A: '<p>Text</p>' })
  expect((await showBlock({ cmsKey: 'A' })).emitted('loaded')).toEqual([['<p>Text</p>']])
  await showBlock({ cmsKey: 'EMPTY' })

  useI18nStore().locale = 'de_DE'
  expect((await showBlock({ cmsKey: 'A' })).text()).toBe('Text')
  expect((await showBlock({ cmsKey: 'EMPTY' })).text()).toBe('Nothing')
  // `EMPTY` is not among the articles, yet its missing text is remembered as well. Four blocks are
  // shown and two requests are expected; the match also compares the array's length, so a third
  // request would fail here.
  expect(backend.inputsOf(CONTENT)).toMatchObject([{ key: 'A' }, { key: 'EMPTY' }])
})

test('a failed load offers to repeat it, and without a loader is passed on', async () => {
  const { backend } = await setUp({ A: '<p>Text</p>' })
  const failures = collectUnhandledFailures()
  // Two faults for three loads: the block without a loader uses up the first, the block with one
  // the second, and the click on the button gets the article.
  backend.addFault({ operation: CONTENT, times: 2, error: { errorCode: 'BROKEN' } })

  await showBlock({ cmsKey: 'A', loader: false })
  await eventually(() => expect(failures).toHaveLength(1))
  const block = await showBlock({ cmsKey: 'A' })
  // A failure must not look like an article without text, which would show the `empty` slot.
  expect(block.text()).not.toBe('Nothing')
  await block.get('button').trigger('click')
  await eventually(() => expect(block.text()).toBe('Text'))
  expect(failures).toHaveLength(1)
})

test("a campaign's terms are loaded over the cached text, and stay under the plain key", async () => {
  const { backend, router } = await setUp({ A: '<p>Plain</p>', 'A/77': '<p>Campaign</p>' })
  await showBlock({ cmsKey: 'A' })

  await router.push('/promoterms/A?campaignId=77&campaignType=BONUS')
  expect((await showBlock({ cmsKey: 'A' })).text()).toBe('Campaign')
  // The id is text in the address but the number 77 in the request.
  expect(backend.inputsOf('getPromotionVizPage')).toMatchObject([{ key: 'A', campaignId: 77, campaignType: 'BONUS' }])

  await router.push('/about')
  expect((await showBlock({ cmsKey: 'A' })).text()).toBe('Campaign')
})

test('campaigns that share a key do not show each other’s terms, late or after a failure', async () => {
  const { backend, router } = await setUp({ 'A/77': '<p>First</p>', 'A/78': '<p>Second</p>' })
  const store = useCmsStore()
  backend.addFault({ operation: 'getPromotionVizPage', times: 1, hold: true })
  const late = store.fetchPromotionVizPage({ key: 'A', campaignId: 77 })
  // The fault serves one request. Without this wait, the visit to campaign 78 could be the one
  // held instead of the direct call for 77.
  await eventually(() => expect(backend.heldCount()).toBe(1))

  await router.push('/promoterms/A?campaignId=78')
  const block = await showBlock({ cmsKey: 'A' })
  backend.release()
  await late
  await flushPromises()
  expect(block.text()).toBe('Second')

  // Campaign 77 now fails while the text of 78 was the last shown under `A`. Showing nothing is
  // right, since another campaign's terms would mislead.
  backend.addFault({ operation: 'getPromotionVizPage', times: 1, error: { errorCode: 'BROKEN' } })
  await router.push('/promoterms/A?campaignId=77')
  expect((await showBlock({ cmsKey: 'A' })).text()).toBe('Nothing')
})

test('of two spintax answers in reverse order, the later request wins', async () => {
  const { backend } = await setUp({ OLD: 'Old', NEW: '{New|Fresh}' })
  backend.addFault({ operation: 'getCmsContentSpintaxBatchTranslations', times: 1, hold: true })
  const older = useCmsStore().fetchCmsContentSpintaxBatchTranslations({ keys: ['OLD'] })
  await eventually(() => expect(backend.heldCount()).toBe(1))

  // The newer request is answered while `OLD` is still held, so the release below delivers the
  // older answer last.
  const block = await showBlock({ spintaxCms: true, cmsData: { keys: ['NEW'] } })
  backend.release()
  await older
  await flushPromises()
  expect(block.text()).toBe('New')
})

test('links and actions act once, and only outside links reach the document', async () => {
  const { router } = await setUp({
    A: `<a id="push" href="/about?t=a=b&amp;x=%20y&bad=100%&=z&flag" data-kind="k"><b> Go </b></a>
      <a id="replace" href="/contacts" data-router-replace="1">Swap</a>
      <a id="action" href="/about" data-action="toggle-visibility" data-action-attr-selector=".more">More</a>
      <a id="anchor" href="#more">Down</a><a id="outside" href="https://other.example">Out</a>
      <p id="more" class="more" display-if="false">More</p>`,
  })
  const block = await showBlock({ cmsKey: 'A' })
  // Both are stubbed, so no click really navigates and the block stays in place for the next one.
  const [push, replace] = [
    vi.spyOn(router, 'push').mockResolvedValue(),
    vi.spyOn(router, 'replace').mockResolvedValue(),
  ]
  const more = block.get<HTMLElement>('#more').element
  const scroll = vi.spyOn(more, 'scrollIntoView')
  // Cancels the default action, so the outside link is not followed during the test.
  const onDocumentClick = vi.fn((event: Event) => event.preventDefault())
  document.addEventListener('click', onDocumentClick)
  onTestFinished(() => document.removeEventListener('click', onDocumentClick))

  // The first click lands on the `<b>` inside the link, so the enclosing link has to be found from
  // the inner element.
  for (const link of ['#push b', '#replace', '#action', '#anchor', '#outside']) await block.get(link).trigger('click')

  // Each pair splits at its first `=`, so `t=a=b` gives `a=b`. `%20y` is decoded to a space and
  // `y`, the malformed `100%` stays as written, `=z` is dropped for want of a name, and `flag`
  // gets an empty value.
  expect(push.mock.calls).toEqual([[{ path: '/about', query: { t: 'a=b', x: ' y', bad: '100%', flag: '' }, hash: '' }]])
  expect(replace.mock.calls).toEqual([[{ path: '/contacts', query: {}, hash: '' }]])
  expect(block.emitted('action')).toMatchObject([
    ['click-link', { 'data-kind': 'k', 'data-router-path': expect.stringContaining('/about?'), text: 'Go' }],
    ['click-link', { text: 'Swap' }],
    ['toggle-visibility', { selector: '.more' }],
  ])
  // `display-if` hid the paragraph, and one toggle clears its `display`. A second toggle would set
  // `none` again, so this also shows that the action ran once.
  expect(more.style.display).toBe('')
  expect(scroll).toHaveBeenCalledOnce()
  // Of five clicks, the document hears only the one on `#outside`.
  expect(onDocumentClick).toHaveBeenCalledOnce()
})

test('a text that is shown without a block also leads to its own places', async () => {
  await setUp({})
  const html = '<a href="#part">Part</a><a name="part"></a>'
  const text = mount(CmsHtmlContent, { props: { html }, global: { plugins: [setupDi] }, attachTo: document.body })
  onTestFinished(() => text.unmount())
  // The target is found by its `name`, as it has no `id`.
  const scroll = vi.spyOn(text.get('[name=part]').element, 'scrollIntoView')
  await text.get('[href]').trigger('click')
  expect(scroll).toHaveBeenCalledOnce()
})

test.each([
  { attribute: '', opened: ['Two'] },
  { attribute: 'data-independent-items', opened: ['One', 'Two'] },
])('opening a second item of an accordion "$attribute" leaves $opened open', async ({ attribute, opened }) => {
  await setUp({
    A: `<VAccordion ${attribute}><VAccordionItem data-open title="One">1</VAccordionItem>
      <VAccordionItem title="Two">2</VAccordionItem></VAccordion>`,
  })
  const block = await showBlock({ cmsKey: 'A' })
  // `One` starts open through `data-open`, so the first collapsed title is `Two`. Enter opens it,
  // and `One` stays open only with `data-independent-items`.
  await block.get('[aria-expanded=false]').trigger('keydown', { key: 'Enter' })
  expect(block.findAll('.accordion-item--opened [aria-expanded=true]').map((title) => title.text())).toEqual(opened)
})
