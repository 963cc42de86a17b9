export interface HistoryEntryMeta {
  isModalRoute: boolean
  /** The top bar shows a back arrow, not a close cross. */
  isBackButton: boolean
}

/** What the application keeps with a history entry; it comes back with the entry on back and forward. */
export interface AppHistoryFields {
  /** The full path that the visitor wanted before being asked to log in. */
  toRoute?: string
  /** What the visitor wants to write to support about. */
  supportSubject?: string
  /** What the search page was left with. */
  searchText?: string
  /** The tab that the page was left with. */
  tab?: string
  scrollTop?: number
  meta?: HistoryEntryMeta
  /** Of the entry that the visitor came from. */
  prevMeta?: Pick<HistoryEntryMeta, 'isModalRoute'>
  /** The length of the history when the entry was last shown. */
  historyLength?: number
  redirectLocation?: string
  redirectCode?: string
}

export interface HistoryEntryState extends AppHistoryFields {
  // vue-router's own fields.
  back?: string | null
  current?: string
  position?: number
}

/** Nothing on an entry that the router did not make. */
export function getHistoryState(): HistoryEntryState | undefined {
  return window.history.state ?? undefined
}

export function mergeHistoryState(fields: AppHistoryFields): void {
  window.history.replaceState({ ...getHistoryState(), ...fields }, '')
}

export function getHistoryPosition(): number {
  return getHistoryState()?.position ?? 0
}
