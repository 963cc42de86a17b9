/*
 * Marks two onboardings as viewed and checks that the backend gets one request for each, in order,
 * with nothing but the id.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useOnboardingV2Store } from './useOnboardingV2Store'

test('second-generation onboardings are each marked by their id', async () => {
  const { backend } = await setUpApp()
  await logIn()
  useOnboardingV2Store().markOnboardingsViewed(['first', 'second'].map((id) => ({ id, isNT: false, slides: [] })))
  await useGraphqlClient()?.flush()

  // `markOnboardingsViewed` returns no promise to wait for, so the requests are awaited through
  // their effect.
  await eventually(() =>
    expect(backend.inputsOf('doMarkOnboardingViewedV2')).toEqual([{ id: 'first' }, { id: 'second' }]),
  )
})
