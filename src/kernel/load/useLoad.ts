import { type Ref, ref, type ShallowRef, shallowRef } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createLatestGuard } from './createLatestGuard'

/** What a screen can show. Data that is held stays "ready" while it is refreshed, and when that fails. */
export type LoadStatus = 'idle' | 'loading' | 'ready' | 'failed'

export interface LoadOptions<Initial> {
  /** The data while none is held; `undefined` unless given. */
  initial?: Initial
  /** `load` and `refresh` also reject with the failure, which is then their caller's to handle. */
  rejects?: boolean
}

/** Leaves the type of an `initial: []` out, which as `never[]` would spoil the list's methods. */
type Held<Data, Initial> = Data | Extract<Initial, null | undefined>

export interface Load<Args extends unknown[], Data, Initial = undefined> {
  data: ShallowRef<Held<Data, Initial>>
  status: Readonly<Ref<LoadStatus>>
  /** The failure of the latest request. */
  error: Readonly<ShallowRef<unknown>>
  /** A request is under way, be it a refresh. */
  isPending: Readonly<Ref<boolean>>
  /** Loads something new: what was held goes at once. Gives the data, or `undefined` when it failed or no longer counts. */
  load(...args: Args): Promise<Data | undefined>
  /** As `load`, for the same thing again: what is held stays until the answer replaces it. */
  refresh(...args: Args): Promise<Data | undefined>
  /** Repeats the latest request. Never rejects. */
  retry(): Promise<void>
  /** Holds data that came another way. What is under way is older, and is dropped. */
  set(data: Data): void
  /** Drops what is under way, and keeps what is held. */
  cancel(): void
  /** Drops what is under way and what is held. */
  reset(): void
}

/**
 * One thing that is loaded, with its status. Only the latest request counts.
 * `request` asks and checks the answer. It must write no state, for it also runs to its end when it no longer counts.
 */
export function useLoad<Args extends unknown[], Data, Initial extends Data | null | undefined = undefined>(
  request: (...args: Args) => Promise<Data>,
  { initial, rejects = false }: LoadOptions<Initial> = {},
): Load<Args, Data, Initial> {
  // `Initial` is `undefined` exactly when the option is left out, which the compiler cannot follow.
  const blank = initial as Held<Data, Initial>
  const data: ShallowRef<Held<Data, Initial>> = shallowRef(blank)
  const status = ref<LoadStatus>('idle')
  const error = shallowRef<unknown>()
  const isPending = ref(false)
  const latest = createLatestGuard()
  let lastArgs: Args | undefined

  function cancel() {
    latest.cancel()
    isPending.value = false
    if (status.value === 'loading') status.value = 'idle'
  }

  function hold(value: Held<Data, Initial>, newStatus: LoadStatus) {
    latest.cancel()
    data.value = value
    error.value = undefined
    status.value = newStatus
    isPending.value = false
  }

  async function run(args: Args, shouldReject: boolean): Promise<Data | undefined> {
    const isLatest = latest.start()
    lastArgs = args
    error.value = undefined
    isPending.value = true
    if (status.value !== 'ready') status.value = 'loading'
    try {
      const answer = await request(...args)
      if (!isLatest()) return undefined
      hold(answer, 'ready')
      return answer
    } catch (failure) {
      if (!isLatest()) return undefined
      error.value = failure
      isPending.value = false
      if (status.value !== 'ready') status.value = 'failed'
      if (shouldReject) throw failure
      reportQuietly(failure)
      return undefined
    }
  }

  return {
    data,
    status,
    error,
    isPending,
    load(...args) {
      data.value = blank
      status.value = 'loading'
      return run(args, rejects)
    },
    refresh: (...args) => run(args, rejects),
    async retry() {
      if (lastArgs) await run(lastArgs, false)
    },
    set: (value) => hold(value, 'ready'),
    cancel,
    reset() {
      lastArgs = undefined
      hold(blank, 'idle')
    },
  }
}
