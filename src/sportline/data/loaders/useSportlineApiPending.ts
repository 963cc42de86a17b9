import { SECOND_MS } from '@/kernel/time/durations'
import { arrayEquals } from '@/kernel/values/equality'
import type { BetlineType } from '@/sportline/data/wire/betline'
import type { GetChangesInput, KickoffWindow } from '@/sportline/data/wire/requestInputs'

/** An older load may have been cut off while the phone slept, and it takes a while to fail. */
const JOINABLE_FOR = 15 * SECOND_MS

const plainParams = ['sportId', 'leagueId', 'regionId', 'sportFamily', 'login', 'limit', 'flags', 'vTag'] as const

/** What tells two loads of one loader apart. */
export interface ApiPendingParams extends Pick<
  GetChangesInput,
  'sportId' | 'leagueId' | 'regionId' | 'sportFamily' | 'login' | 'limit' | 'flags'
> {
  filter?: KickoffWindow | null
  vTag?: string | null
  betlines?: readonly BetlineType[]
}

export function isApiPendingParamsEquals(a: ApiPendingParams, b: ApiPendingParams): boolean {
  return (
    a.filter?.from === b.filter?.from &&
    a.filter?.to === b.filter?.to &&
    plainParams.every((name) => a[name] === b[name]) &&
    arrayEquals(a.betlines ?? [], b.betlines ?? [])
  )
}

/** The running loads of one loader. */
export function useSportlineApiPending<Result>() {
  const pending = new Map<ApiPendingParams, { request: Promise<Result>; startedAt: number }>()

  /** Joins the running load with equal parameters, or starts one. It is forgotten before its callers go on. */
  function shareApiPending(params: ApiPendingParams, load: () => Promise<Result>): Promise<Result> {
    const startedAt = Date.now()
    for (const [running, other] of pending) {
      if (startedAt - other.startedAt < JOINABLE_FOR && isApiPendingParamsEquals(running, params)) return other.request
    }
    // A copy: the caller's window may be one that it goes on to change.
    const key = { ...params, filter: { ...params.filter } }
    const request = load().finally(() => pending.delete(key))
    pending.set(key, { request, startedAt })
    return request
  }

  return { shareApiPending }
}
