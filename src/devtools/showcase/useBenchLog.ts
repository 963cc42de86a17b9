import { computed } from 'vue'
import { useDevToolsEventLog } from '@/devtools/shared/useDevToolsEventLog'

const MAX_LINES = 20

/** The events of a component on its bench, newest first, ready for `EventLog`. */
export function useBenchLog() {
  const { log, pushLog, clearLog } = useDevToolsEventLog(MAX_LINES)
  const logProps = computed(() => ({
    heading: 'Event log',
    lines: log.value,
    emptyText: '(no events yet)',
    onClear: clearLog,
  }))

  return { logProps, addLine: pushLog }
}
