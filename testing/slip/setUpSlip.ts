import { createPinia, disposePinia, setActivePinia } from 'pinia'
import { expect, onTestFinished, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { getTimestamp } from '@/api/operations/system/system'
import { BusEvent, type BusEventName, type BusEventPayloads } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { logger } from '@/kernel/logging/logger'
import { MINUTE_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipRootStore } from '@/slip/core/root/useSlipRootStore'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { useStakeInputStore } from '@/slip/core/stake/useStakeInputStore'
import { useSlipViewSettingsStore } from '@/slip/core/view/useSlipViewSettingsStore'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'
import { updateSession } from '@/stores/boot/updateSession'
import { describeEntry, entryOf, priceEntries } from '@backend/bets/pricing/entries'
import type { SelectionIds } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { useMockedTheme } from '@testing/useMockedTheme'

const RESYNC_MS = 3000
/** The slip's long waits: before a last-result check, and before a closed market is dropped. */
const LONG_WAITS = [3000, 20 * MINUTE_MS]

interface SlipSetUp {
  isGuest?: boolean
  /** Runs before the client has read anything. */
  prepare?(backend: Backend): void
  /** Which time-outs wait for `endLongWaits`. */
  isLongWait?(delay: number): boolean
}

/** Long waits end only when the test says so. Short ones are left to the real clock, for the clients need them. */
function holdLongWaits(isLongWait = (delay: number) => LONG_WAITS.includes(delay)) {
  const waits = new Map<unknown, () => void>()
  const { setTimeout, clearTimeout } = Timer
  let lastId = 0
  const spies = [
    vi.spyOn(Timer, 'setTimeout').mockImplementation((callback, delay = 0) => {
      if (!isLongWait(delay)) return setTimeout(callback, delay)
      waits.set(--lastId, callback)
      return lastId
    }),
    vi.spyOn(Timer, 'clearTimeout').mockImplementation((id) => void (waits.delete(id) || clearTimeout(id))),
  ]
  onTestFinished(() => spies.forEach((spy) => spy.mockRestore()))
  return waits
}

/** The slip's stores against the local bookmaker, for the demo customer or a guest. The re-sync runs on demand. */
export async function setUpSlip({ isGuest = false, prepare, isLongWait }: SlipSetUp = {}) {
  const { app, backend, graphqlClient, pinia: firstPinia } = await setUpApp({ refreshSession: updateSession })
  let pinia = firstPinia
  onTestFinished(() => disposePinia(pinia))
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  vi.stubGlobal('dataLayer', [])
  const waits = holdLongWaits(isLongWait)
  const log: string[] = []
  logger.init({
    appName: 'test',
    appVersion: '0',
    remoteSaveAction: async ({ level, error }) => log.push(`${level} ${error}`),
  })
  prepare?.(backend)
  useMockedTheme()
  useEventsBus().initialize()

  async function start(staysGuest = isGuest) {
    await feedBootAnswers()
    if (!staysGuest) {
      await logIn()
      await useCustomerBalanceUpdateStore().loadData()
    }
    return {
      root: useSlipRootStore(),
      slip: useSlipInfoStore(),
      placing: usePlaceBetStore(),
      stake: useStakeInputStore(),
      view: useSlipViewSettingsStore(),
    }
  }

  /** What a tap on the runner hands over, at its present price. */
  function itemOf(selection: SelectionIds): SlipListItem {
    const [entry] = priceEntries(backend.world, [entryOf(backend.world, selection)], false).map((priced) =>
      describeEntry(backend.world, priced, false),
    )
    if (!entry) throw new Error('There is no such selection')
    const { eventName, marketName, runnerName } = entry
    const names = { eventName: eventName ?? '', marketName: marketName ?? '', runnerName: runnerName ?? '' }
    return { ...entry, ...names, marketStatus: null, competitors: getSafeCompetitorsValue(entry.competitors) }
  }

  async function tap(selection: SelectionIds) {
    useSlipSelectedEntriesStore().addRunnerToSlip(itemOf(selection))
    await nextTick()
    useSlipViewSettingsStore().stopLeaveEnterAnimation()
  }

  async function settle() {
    const slip = useSlipInfoStore()
    await eventually(() => expect(slip.isSyncInProgress || slip.isRestoringSavedSlip).toBe(false))
    await roundTrip()
  }

  /** By its end, every answer that was on its way has arrived. */
  async function roundTrip() {
    await getTimestamp(graphqlClient)
    await getTimestamp(graphqlClient)
  }

  function listen<Name extends BusEventName>(name: Name) {
    const payloads: BusEventPayloads[Name][] = []
    useEventsBus().on(name, (payload) => void payloads.push(payload))
    return payloads
  }

  return {
    ...(await start()),
    app,
    backend,
    graphqlClient,
    log,
    warnings: listen(BusEvent.SHOW_SLIP_MODAL_WARNING),
    itemOf,
    tap,
    settle,
    roundTrip,
    listen,
    selected: () => useSlipSelectedEntriesStore().selectedEntriesIds,

    /** Taps the runners one after the other, and waits for the server's answers. */
    async add(...selections: SelectionIds[]) {
      for (const selection of selections) {
        await tap(selection)
        await settle()
      }
    },

    /** One tick of the idle re-sync. Answers whether a request went out. */
    async resync() {
      const before = backend.inputsOf('getBatchSlipInfo').length
      vi.advanceTimersByTime(RESYNC_MS)
      await roundTrip()
      return backend.inputsOf('getBatchSlipInfo').length > before
    },

    /** The back end handles the next call of the operation, and keeps its answer back until `release`. */
    async hold(operation: string, cause: () => unknown) {
      const heldBefore = backend.heldCount()
      backend.addFault({ operation, hold: true, times: 1 })
      void cause()
      await eventually(() => expect(backend.heldCount()).toBe(heldBefore + 1))
    },

    async release() {
      backend.release()
      await roundTrip()
    },

    async endLongWaits() {
      const callbacks = [...waits.values()]
      waits.clear()
      for (const callback of callbacks) callback()
      await roundTrip()
    },

    /** New stores over the same storage and back end. */
    async reload(staysGuest = isGuest) {
      await nextTick()
      disposePinia(pinia)
      pinia = createPinia()
      createApp({}).use(pinia)
      setActivePinia(pinia)
      return start(staysGuest)
    },
  }
}

export const idsOf = (...selections: SelectionIds[]) => selections.map(getSlipEntryId)
