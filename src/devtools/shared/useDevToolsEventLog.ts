import { shallowRef } from 'vue'

/** What a tab has seen happen, newest first. Past the limit the oldest entries go. */
export function useDevToolsEventLog<Entry extends object>(limit = Infinity) {
  const log = shallowRef<readonly (Entry & { id: number })[]>([])
  let lastId = 0

  function pushLog(entry: Entry): void {
    lastId += 1
    log.value = [{ ...entry, id: lastId }, ...log.value].slice(0, limit)
  }

  return { log, pushLog, clearLog: () => void (log.value = []) }
}
