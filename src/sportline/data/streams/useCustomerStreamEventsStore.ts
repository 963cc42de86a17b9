/*
 * Loads the list of events with streams, keeps it, and exposes it as access entries. Loads start
 * in three ways: directly through initialRequests, on login, and through loadIfDue, which serves
 * both polling and newly registered screens and respects the list's age. They all end in load,
 * which replaces the list and restarts the clock.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { CustomerStream } from '@/api/types/bet-line/matchStream'
import { BackgroundUpdateStopwatch } from '@/kernel/background-updates/BackgroundUpdateStopwatch'
import { isNumber } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { useCustomerAnswerGuard } from '@/sportline/data/favorites/useCustomerAnswerGuard'
import { type IdsConsumers, useIdsConsumers } from '@/sportline/data/favorites/useIdsConsumers'
import { getDueAge } from '@/sportline/data/polling/getDueAge'
import { useStreamEventsIdsSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { useSyncSportlineWithoutCTag } from '@/sportline/data/polling/useSyncSportline'
import { getCustomerStreamsRequest } from '@/sportline/data/queries/customerRequests'
import { useIsStreamsEnabledRef } from '@/sportline/data/settings/settingAccessors'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { type MatchStreamAccess, toMatchStreamAccess } from './matchStreamAccess'

/** Which events have a stream for this visitor, guest or customer. Polled while some screen shows stream marks. */
export const useCustomerStreamEventsStore = defineStore('sportline-customer-stream-events', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const isEnabled = useIsStreamsEnabledRef()
  const currentStreams = useCustomerAnswerGuard()
  const { hasConsumers, mergeConsumers } = useIdsConsumers()
  const { timeout: period } = useStreamEventsIdsSportlineUpdateTimeout()

  const streams = shallowRef<readonly CustomerStream[]>([])
  const isLoaded = ref(false)
  // The switch is checked here as well as in load, so turning streams off empties the marks at
  // once, without waiting for the next load.
  const matchStreamAccess = computed((): readonly MatchStreamAccess[] =>
    isEnabled.value ? streams.value.map(toMatchStreamAccess) : [],
  )

  const lastUpdate = new BackgroundUpdateStopwatch({ streamEventsIds: load })

  async function load(): Promise<void> {
    const answer = isEnabled.value ? await currentStreams(getCustomerStreamsRequest({ silent: true })) : null
    // Undefined leaves the list, isLoaded and the clock as they were. The null of switched-off
    // streams goes on instead and counts as a finished load.
    if (answer === undefined) return
    // Pages wait for this load, and are of use without their streams.
    const readable = keepReadable(answer?.customerStreams, { eventId: isNumber })
    // Every row with a stream mark reads this list, so an equal one must not replace it.
    streams.value = reuseUnchanged<readonly CustomerStream[]>(streams.value, readable)
    isLoaded.value = true
    // Not reached when the request throws, so a failed load does not make the list look fresh.
    lastUpdate.update()
  }

  async function loadIfDue(): Promise<void> {
    if (hasConsumers.value) await lastUpdate.callSyncAction('streamEventsIds', getDueAge(period.value), {})
  }

  // The merge comes first because loadIfDue checks for consumers: the other way round, the first
  // screen to register would start no load.
  function setIsBackgroundIdsUpdateAvailable(consumers: IdsConsumers): void {
    mergeConsumers(consumers)
    void loadIfDue()
  }

  // Streams depend on who is asking, so those of the customer who left must not remain for the
  // next visitor.
  onLogout(() => (streams.value = []))
  // Login loads regardless of consumers and of the list's age, since a fresh list may be a
  // guest's. With immediate, a customer who is already logged in when the store is created is
  // covered too.
  watch(isLoggedIn, (isCustomer) => isCustomer && void load(), { immediate: true })
  useSyncSportlineWithoutCTag(loadIfDue, period, { condition: hasConsumers })

  return { matchStreamAccess, isLoaded, initialRequests: load, setIsBackgroundIdsUpdateAvailable }
})
