import type { RecordedRequest } from './journal'
import { defineState, type OriginName, type World } from './world'

/** A way for the back end to misbehave. Without `operation` and `path` it hits all API requests, but no files. */
export interface Fault {
  /** Hits the batches that hold this operation. */
  operation?: string
  /** Hits the requests whose path begins like this. */
  path?: string
  origin?: OriginName
  /** How many requests it hits; all when absent. */
  times?: number

  /** Handles the request, then keeps the answer back for so many milliseconds. */
  delay?: number
  /** Handles the request, then keeps the answer back until `release()`. */
  hold?: true
  /** Breaks the connection before or after the request is handled. */
  drop?: 'before' | 'after'
  /** Answers with this status and, unless `body` is given, a gateway's HTML page. */
  status?: number
  /** Answers with this very text. */
  body?: string
  /** With `status` or `body`: the batch is carried out all the same, and only its answer is lost. */
  isHandled?: true
  /** Gives what a successful JSON answer becomes. Only a caller in the same process can hand over a function. */
  rewrite?: (answer: unknown, request: RecordedRequest) => unknown
  /** Fails the operation alone, or answers a REST request with an error. The members become the `extensions`. */
  error?: { errorCode: string; message?: string; [member: string]: unknown }
  /** Refuses the whole batch. `requestId` defaults to the first sub-request's id. */
  batchError?: { errorCode: string; message?: string; requestId?: string; maxSize?: number }
}

export const useFaults = defineState((world) => {
  const state = { active: [] as Fault[], held: [] as (() => void)[] }
  world.onEnd(() => state.held.forEach((release) => release()))
  return state
})

export const isApiPath = (path: string) => /^\/(api-\d|subscriptions)/.test(path)

/** The faults that hit a request. Each has one turn fewer afterwards. */
export function takeFaults(
  world: World,
  request: Pick<RecordedRequest, 'origin' | 'path' | 'operations'>,
  canApply: (fault: Fault) => boolean = () => true,
): Fault[] {
  const faults = useFaults(world)
    .active.filter(canApply)
    .filter(
      ({ operation, path, origin, times }) =>
        times !== 0 &&
        (!origin || origin === request.origin) &&
        (path ? request.path.startsWith(path) : isApiPath(request.path)) &&
        (!operation || request.operations.some(({ name }) => name === operation)),
    )
  for (const fault of faults) if (fault.times) fault.times -= 1
  return faults
}

export async function keepBack(world: World, faults: Fault[]): Promise<void> {
  for (const { hold, delay } of faults) {
    if (hold) await new Promise<void>((resolve) => useFaults(world).held.push(resolve))
    if (delay) await new Promise<void>((resolve) => world.after(delay, resolve))
  }
}

/** Lets the held answers go, and holds no further ones. */
export function releaseHeld(world: World): void {
  const faults = useFaults(world)
  faults.active = faults.active.filter(({ hold }) => !hold)
  for (const release of faults.held.splice(0)) release()
}
