import { shallowRef } from 'vue'

/** What a tab has seen happen, a line each, newest first. Past the limit the oldest go. */
export function useDevToolsEventLog(limit: number) {
  const log = shallowRef<readonly string[]>([])
  return {
    log,
    pushLog: (line: string) => void (log.value = [line, ...log.value].slice(0, limit)),
    clearLog: () => void (log.value = []),
  }
}
