/*
 * Checks that the bonus timer measures an offer's end by server time and not by the device's
 * clock.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { HOUR_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { setUpApp } from '@testing/setUpApp'
import ReferralBonusTimer from './ReferralBonusTimer.vue'

test("an offer does not end early on a device whose clock is fast, and ends at the server's time", async () => {
  await setUpApp()
  // The device now runs 24 hours ahead: by its clock, an end one server hour away passed 23 hours
  // ago.
  ServerDate.setServerTime(Date.now() - 24 * HOUR_MS)
  const endsAfter = (time: number) =>
    mount(ReferralBonusTimer, { props: { timestamp: ServerDate.now() + time } }).emitted('end')
  expect(endsAfter(HOUR_MS)).toBeUndefined()
  expect(endsAfter(-1)).toHaveLength(1)
})
