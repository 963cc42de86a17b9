export type SyncGroup = string | number

export interface SyncActionOptions {
  silent?: boolean
}

export type SyncAction<Options = SyncActionOptions, Group extends SyncGroup = string> = (
  options: Options,
  group?: Group,
) => Promise<unknown>

function toList<Item extends SyncGroup>(items: Item | readonly Item[]): readonly Item[] {
  return typeof items === 'object' ? items : [items]
}

/** Also for a time that lies ahead: a device clock that was set back must not stop the updates until it gets there. */
function isOlder(time: number, interval: number): boolean {
  const age = Date.now() - time
  return age > interval || age < 0
}

/**
 * Named refresh actions with the time that each last ran. Calling an action records nothing: the action or its
 * owner calls `update` or `updateGroup`, as a rule when it ends, whether it succeeded or not.
 */
export class BackgroundUpdateStopwatch<
  Name extends string = string,
  Options extends SyncActionOptions = SyncActionOptions,
  Group extends SyncGroup = string,
> {
  /** 0 means never, or invalidated. */
  readonly lastUpdate: Partial<Record<Name, number>> = {}
  readonly lastGroupUpdate: Partial<Record<Name, Record<SyncGroup, number>>> = {}

  constructor(readonly syncActions: Partial<Record<Name, SyncAction<Options, Group>>> = {}) {
    for (const name in syncActions) this.lastUpdate[name] = 0
  }

  get syncActionsNames(): Name[] {
    const names: Name[] = []
    for (const name in this.lastUpdate) names.push(name)
    return names
  }

  setLastUpdate(names: Name | readonly Name[] = this.syncActionsNames, time = Date.now()): void {
    for (const name of toList(names)) this.lastUpdate[name] = time
  }

  update(names?: Name | readonly Name[]): void {
    this.setLastUpdate(names)
  }

  invalidate(names?: Name | readonly Name[]): void {
    this.setLastUpdate(names, 0)
  }

  updateGroup(name: Name, groups: Group | readonly Group[]): void {
    const times: Record<SyncGroup, number> = this.lastGroupUpdate[name] ?? {}
    for (const group of toList(groups)) times[group] = Date.now()
    this.lastGroupUpdate[name] = times
  }

  isIntervalElapsed(name: Name, interval: number): boolean {
    const time = this.lastUpdate[name]
    return time !== undefined && isOlder(time, interval)
  }

  isGroupTimerMoreThen(name: Name, group: Group, interval: number): boolean {
    const time = this.lastGroupUpdate[name]?.[group]
    return time === undefined || isOlder(time, interval)
  }

  /** Runs the action if its interval has elapsed, and tells whether it did. */
  async callSyncAction(name: Name, interval: number, options: Options): Promise<boolean> {
    if (!this.isIntervalElapsed(name, interval)) return false
    await this.forceCallSyncAction(name, options)
    return true
  }

  /** Runs the action for one group if that group's interval has elapsed, and tells whether it did. */
  async callGroupSyncAction(name: Name, group: Group, interval: number, options: Options): Promise<boolean> {
    if (!this.isGroupTimerMoreThen(name, group, interval)) return false
    await this.forceCallGroupSyncAction(name, group, options)
    return true
  }

  async forceCallSyncAction(name: Name, options: Options): Promise<void> {
    await this.syncActions[name]?.(options)
  }

  async forceCallGroupSyncAction(name: Name, group: Group, options: Options): Promise<void> {
    await this.syncActions[name]?.(options, group)
  }
}
