/*
 * Fetches the server's routing configuration, turns its JSON text into an object keyed by record
 * name and offers it with a loading state, an error text and a reload. Parsing is part of the
 * load, so a malformed answer is reported in the same way as a failed request.
 */
import { computed } from 'vue'
import { isArray, isError, isRecord } from '@/kernel/guards/guards'
import { useLoad } from '@/kernel/load/useLoad'
import { fetchRoutingConfigs } from '@/routing/routeConfigs'

/** The server's route records by name, as they were received. Throws on anything but a JSON list. */
export function parseRoutingData(routing: string, result: unknown) {
  const records: unknown = JSON.parse(routing)
  if (!isArray(records)) throw new TypeError('Routing data is not an array')
  return {
    result,
    routing: Object.fromEntries(records.map((record) => [String(isRecord(record) ? record.name : undefined), record])),
  }
}

function formatError(failure: unknown): string {
  // An Error with an empty message falls through to String, which gives its name, such as
  // 'TypeError'.
  return (isError(failure) && failure.message) || String(failure)
}

export function useRoutingDataTab() {
  const { data, error, isPending, refresh } = useLoad(async () => {
    const { routing, result } = await fetchRoutingConfigs()
    return parseRoutingData(routing, result)
  })
  const errorText = computed(() => (error.value === undefined ? '' : formatError(error.value)))

  return {
    isLoading: isPending,
    error: errorText,
    parsed: computed(() => (errorText.value ? undefined : data.value)),
    // The wrapper drops whatever the caller passes, such as a click event, so refresh runs without
    // arguments.
    reload: () => refresh(),
  }
}
