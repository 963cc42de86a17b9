import { readonly, ref, toValue, type MaybeRefOrGetter } from 'vue'
import type { BackgroundUpdateStopwatch, SyncActionOptions, SyncGroup } from './BackgroundUpdateStopwatch'

export interface BackgroundPassOptions<Name extends string = string, Group extends SyncGroup = string> {
  silent?: boolean
  /** Run every action, however recently it ran. */
  force?: boolean
  /** The group to refresh, for the actions that have groups. */
  groups?: Partial<Record<Name, Group>>
}

interface LifeCycleOptions<Name extends string, Extra, Group extends SyncGroup> {
  lastUpdate: BackgroundUpdateStopwatch<Name, SyncActionOptions & Partial<Extra>, Group>
  updateInterval: MaybeRefOrGetter<number>
  onEnableChanged?: (isEnabled: boolean) => void
}

/** Leaves each failure to the global handling of unhandled rejections, as a report of its own. */
function report(failures: readonly unknown[]): void {
  for (const failure of failures) void Promise.reject(failure)
}

/** Drives a stopwatch's actions through the life of a screen: first load, background refreshes, forced re-syncs. */
export function useBackgroundRequestsLifeCycle<
  Name extends string,
  Extra extends SyncActionOptions = SyncActionOptions,
  Group extends SyncGroup = string,
>({ lastUpdate, updateInterval, onEnableChanged }: LifeCycleOptions<Name, Extra, Group>) {
  type PassOptions = BackgroundPassOptions<Name, Group>
  type ActionOptions = Partial<Record<Name, Partial<Extra>>>

  const isEnabled = ref(false)
  let switches = 0

  function callAction(name: Name, { silent, force, groups }: PassOptions, extra: Partial<Extra> = {}) {
    const options = { silent, ...extra }
    const group = groups?.[name]
    if (group === undefined) {
      return force
        ? lastUpdate.forceCallSyncAction(name, options)
        : lastUpdate.callSyncAction(name, toValue(updateInterval), options)
    }
    return force
      ? lastUpdate.forceCallGroupSyncAction(name, group, options)
      : lastUpdate.callGroupSyncAction(name, group, toValue(updateInterval), options)
  }

  /** Runs all actions side by side and gives their failures in action order. */
  async function runPass(options: PassOptions, actionOptions?: ActionOptions): Promise<unknown[]> {
    const calls = lastUpdate.syncActionsNames.map((name) => callAction(name, options, actionOptions?.[name]))
    const results = await Promise.allSettled(calls)
    return results.filter((result) => result.status === 'rejected').map(({ reason }) => reason)
  }

  /** One pass, also while switched off. It never rejects. */
  async function syncBackgroundRequests(options: PassOptions = {}, actionOptions?: ActionOptions): Promise<void> {
    report(await runPass(options, actionOptions))
  }

  async function initialRequests(actionOptions?: ActionOptions): Promise<void> {
    const switchesBefore = switches
    await syncBackgroundRequests({ silent: true, force: true }, actionOptions)
    // A screen that was left during its first load must not be polled.
    if (switches === switchesBefore) isEnabled.value = true
  }

  /** A forced pass while switched on. Rejects with the first failure, so that a sync timer can back off. */
  async function syncState(options: PassOptions = {}, actionOptions?: ActionOptions): Promise<void> {
    if (!isEnabled.value) return
    const failures = await runPass({ ...options, force: true }, actionOptions)
    report(failures.slice(1))
    if (failures.length > 0) throw failures[0]
  }

  async function setBackgroundUpdateEnabled(value: boolean, actionOptions?: ActionOptions): Promise<void> {
    switches += 1
    isEnabled.value = value
    if (value) await syncBackgroundRequests({ silent: true }, actionOptions)
    // The screen may have been left during the pass; a late "on" would restart what its owner has just stopped.
    if (isEnabled.value === value) onEnableChanged?.(value)
  }

  return {
    isBackgroundUpdateEnabled: readonly(isEnabled),
    initialRequests,
    syncBackgroundRequests,
    syncState,
    setBackgroundUpdateEnabled,
  }
}
