/*
 * Drives the composable against the test backend and reads the result from the common analytics
 * store, although the composable writes through the customer data store. The first test covers the
 * request path, the second the socket. Loads that no test line awaits are polled for with
 * eventually.
 */
import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useWebsocketSubscriptionsStore } from '@/stores/subscriptions/useWebsocketSubscriptionsStore'
import { eventually } from '@testing/eventually'
import { setUpAnalytics } from '@testing/setUpAnalytics'
import { useAbTestExperiments } from './useAbTestExperiments'

const held = () => useAnalyticsCommonDataStore().abTestExperimentData

test('the assignment loads on the site switch, survives a failure, and an empty one clears it', async () => {
  const { backend } = await setUpAnalytics({
    prepare(backend) {
      backend.patchSiteConfig({ analytics: { abTestEnabled: true } })
      backend.setExperiments([{ id: '1', split: { name: 'A' } }, { id: '2' }])
    },
  })
  const { getUserAbTestAssignment } = useAbTestExperiments()
  await eventually(() => expect(held()).toMatchObject({ experiment_id: '1 | 2', experiment_split: 'A | undefined' }))

  backend.setExperiments([])
  backend.addFault({ operation: 'getAssignment', error: { errorCode: 'BROKEN' }, times: 1 })
  // With no retries the one fault decides this call. The error is caught inside, so the await does
  // not throw and the old value stays.
  await getUserAbTestAssignment({ retry: 0 })
  expect(held()?.experiment_id).toBe('1 | 2')
  // The fault is used up, so the empty list gets through and turns '1 | 2' into the placeholder
  // text.
  await getUserAbTestAssignment(true)
  expect(held()?.experiment_id).toBe('undefined')
})

test("a customer's changes arrive over the socket while the owner lives", async () => {
  const { backend } = await setUpAnalytics({ session: true })
  const isSubscribed = () => JSON.stringify(backend.sockets()).includes('onExperimentStateChanged')
  useWebsocketSubscriptionsStore().init()
  const scope = effectScope()
  scope.run(() => useAbTestExperiments().onExperimentsDataUpdated())
  await eventually(() => expect(isSubscribed()).toBe(true))

  backend.setExperiments([{ id: '3', name: 'Tabs' }])
  await eventually(() => expect(held()?.experiment_name).toBe('Tabs'))
  // Stopping the scope plays the component's unmount, which has to end the subscription.
  scope.stop()
  await eventually(() => expect(isSubscribed()).toBe(false))
})
