import { expect, test } from 'vitest'
import { eventually } from '@testing/eventually'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { extractMarketingTouchpointParams, queryContainsRequiredMarketingTouchpointParam } from './marketingParameters'
import {
  initAnonymousVisitTouchpoint,
  SESSION_VISIT_TOUCHPOINT_SENT_KEY,
  sendVisitTouchpoint,
} from './visitTouchpoints'

test.each([
  { query: {}, isTouchpoint: false, params: {} },
  { query: { utm_term: ['a', 'b'] }, isTouchpoint: false, params: { utmTerm: 'a' } },
  { query: { qtag: '' }, isTouchpoint: true, params: {} },
  { query: { retentionId: '', retid: '9' }, isTouchpoint: true, params: { retentionId: '9' } },
])('the query $query gives $params', ({ query, isTouchpoint, params }) => {
  expect(queryContainsRequiredMarketingTouchpointParam(query)).toBe(isTouchpoint)
  expect(extractMarketingTouchpointParams(query)).toEqual(params)
})

test.each([
  { address: '/#/?retid=15&utm_source=x', record: { value: '/', utmSource: 'x', retentionId: '15' } },
  { address: '/#/pwdreset/1/abc?utm_source=x&token=t', record: { value: '/pwdreset/*/*', utmSource: 'x', qtag: 'a1' } },
])('a start on $address sends exactly one touchpoint', async ({ address, record }) => {
  const { backend } = await setUpAnalytics({ address, prepare: (backend) => backend.patchRootSettings({ qtag: 'a1' }) })
  initAnonymousVisitTouchpoint()
  initAnonymousVisitTouchpoint()
  await eventually(() => expect(backend.touchpoints()).not.toEqual([]))
  sendVisitTouchpoint('/last', {})
  await eventually(() => expect(backend.touchpoints().at(-1)?.value).toBe('/last'))

  const { visitId } = backend.touchpoints()[1] ?? {}
  const common = { metricType: 'TOUCHPOINT_VISIT', deviceUUID: expect.any(String), visitId }
  expect(visitId).toBeTruthy()
  expect(backend.touchpoints()).toEqual([
    { ...common, ...record },
    { ...common, value: '/last' },
  ])
})

test('switched off, neither the start nor the router sends one', async () => {
  const { backend } = await setUpAnalytics({
    address: '/#/?retid=15',
    prepare: (backend) => backend.patchSiteConfig({ analytics: { touchpointVisitEnabled: false } }),
  })
  initAnonymousVisitTouchpoint()
  sendVisitTouchpoint('/last', {})
  await eventually(() => expect(backend.touchpoints()).toMatchObject([{ value: '/last' }]))
  expect(sessionStorage.getItem(SESSION_VISIT_TOUCHPOINT_SENT_KEY)).toBeNull()
})
