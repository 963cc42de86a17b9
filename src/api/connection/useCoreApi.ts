import { isPerformanceRun } from '@/api/query-parameters/isPerformanceRun'
import { isNumber, isRecord } from '@/kernel/guards/guards'
import { ServerDate } from '@/kernel/time/ServerDate'
import { requireRestClient } from './apiClients'

function isTranslationRecord(answer: unknown): answer is Record<string, string> {
  return isRecord(answer) && Object.values(answer).every((text) => typeof text === 'string')
}

/** The REST calls that start-up needs. */
export function useCoreApi() {
  const client = requireRestClient()
  const requestTime = (silent: boolean) => client.request({ endpoint: '/time', guard: isNumber, silent })

  /** An answer that the phone has slept through tells a time long past. */
  async function requestPresentTime(): Promise<number> {
    const moves = ServerDate.countMoves()
    const timestamp = await requestTime(true)
    return ServerDate.countMoves() === moves ? timestamp : requestPresentTime()
  }

  return {
    /** `url` is the path of the translation file, right below the origin. */
    loadTranslations: (url: string) =>
      client.request({ endpoint: url, baseUrl: '', guard: isTranslationRecord, silent: true }),

    /** The server's time, asked silently. A performance run serves answers from the cache, so it takes the device's. */
    syncServerTime: async () => (isPerformanceRun() ? Date.now() : requestPresentTime()),

    getTimestamp: () => requestTime(false),
  }
}
