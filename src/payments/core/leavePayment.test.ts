/*
 * Walks a router through sample routes, leaves a payment from the last of them, and checks both
 * the page that is shown and the one that Back would lead to.
 */
import { expect, test } from 'vitest'
import { addSampleRoutes, expectPage } from '@testing/routing/sampleRoutes'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { leavePayment } from './leavePayment'

test.each([
  { visited: ['/list', '/a', '/b'], target: '/list', back: '/' },
  { visited: ['/list', '/a', '/b'], target: '/', back: '/list' },
  { visited: ['/list', '/c', '/a', '/b'], target: '/c', back: '/list' },
  // Started on a payment's page.
  { history: ['/#/a'], visited: ['/b'], target: '/', back: undefined },
  { history: ['/#/a'], visited: [], target: '/', back: undefined },
])('after $visited, a payment that is left for $target has behind it $back', async ({ history, ...way }) => {
  const { app } = await setUpApp()
  const router = await setUpRouter(app, addSampleRoutes, { history })
  // Each push is awaited, because a navigation that starts before the previous one has ended would
  // cancel it and leave a gap in the history.
  for (const path of way.visited) await router.push(path)

  await leavePayment(way.target)
  await expectPage(router, way.target)
  expect(router.getPrevHistoryUrl()).toBe(way.back)
})
