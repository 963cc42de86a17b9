import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { Deferred } from '@/kernel/async/Deferred'
import { setUpApp } from '@testing/setUpApp'
import { documentTables } from './documentTables'
import { useFetchedHtmlDocument } from './useFetchedHtmlDocument'

test('only the page that was asked for last is shown, and a failure takes its place', async () => {
  const { backend } = await setUpApp()
  const late = new Deferred<Response>()
  const answers: Record<string, () => Promise<Response>> = {
    [`${backend.origin}/late`]: () => late.promise,
    [`${backend.origin}/`]: async () => new Response('<title>Home</title>'),
    'https://other.test/gone': async () => new Response('', { status: 410 }),
  }
  const fetch = vi.fn(
    (url: string, _init: RequestInit) => answers[url]?.() ?? Promise.reject(new TypeError('Failed to fetch')),
  )
  vi.stubGlobal('fetch', fetch)

  const path = ref('/late')
  const { htmlDocument, errorMessage, isLoading, fetchHtmlDocument } = useFetchedHtmlDocument(path)
  const first = fetchHtmlDocument()
  path.value = '/'
  await fetchHtmlDocument()
  late.resolve(new Response('<title>Late</title>'))
  await first
  expect(htmlDocument.value?.title).toBe('Home')
  expect(new Headers(fetch.mock.lastCall?.[1].headers).get('cache-control')).toBe('no-cache')

  path.value = 'https://other.test/gone'
  await fetchHtmlDocument()
  expect([htmlDocument.value, errorMessage.value, isLoading.value]).toEqual([undefined, 'Error: HTTP 410', false])
  path.value = 'https://'
  await fetchHtmlDocument()
  expect(errorMessage.value).toMatch(/^Error: .*Invalid URL/)

  path.value = ''
  const calls = fetch.mock.calls.length
  await fetchHtmlDocument()
  expect([errorMessage.value, fetch.mock.calls.length]).toEqual(['', calls])
})

test('the tables leave out what browser extensions add, and fill the gaps', () => {
  const page = new DOMParser().parseFromString(
    `<meta name="b" content="1"><meta charset="utf-8">
    <link rel="icon" href="/icon.svg" crossorigin="anonymous"><link>
    <script type="module" src="/app.js" async></script><script> </script>
    <script src="chrome-extension://abc/x.js"></script><script>run()</script>`,
    'text/html',
  )
  const [scripts, metas, links] = documentTables.map((table) => table.readRows(page))
  expect(scripts?.map(({ src, async, content }) => [src, async, content])).toEqual([
    ['', '', ''],
    ['', '', 'run()'],
    ['/app.js', 'true', ''],
  ])
  expect(metas?.map(({ name, charset, content }) => [name, charset, content])).toEqual([
    ['', 'utf-8', ''],
    ['b', '', '1'],
  ])
  expect(links).toEqual([
    { rel: 'icon', href: '/icon.svg', crossorigin: 'anonymous', hreflang: 'N/A' },
    { rel: 'N/A', href: '', crossorigin: 'N/A', hreflang: 'N/A' },
  ])
})
