import { Json } from '@/kernel/json/Json'
import { isArray, isRecord, isString } from '@/kernel/guards/guards'

export interface InterceptedRequest {
  /** The ids of all the calls that travel together. */
  callIds: string[]
  signal?: AbortSignal | null
}

export interface Interception {
  /** The first request that carries this operation is answered, whoever sends it. */
  operationName: string
  answer: (request: InterceptedRequest) => Promise<Response>
}

/** Waiting for their requests. */
const armed = new Set<Interception>()
let runningActions = 0
let removeWrapper: () => void = () => {}

function readCalls(body: unknown): Record<string, unknown>[] {
  const calls = isString(body) ? Json.parse(body) : undefined
  return isArray(calls) ? calls.filter(isRecord) : []
}

/** The interception that waits for one of these calls. It waits no more. */
function disarm(calls: Record<string, unknown>[]): Interception | undefined {
  const names = calls.map(({ operationName }) => operationName)
  const found = [...armed].find(({ operationName }) => names.includes(operationName))
  if (found) armed.delete(found)
  return found
}

function installWrapper(): () => void {
  const send = globalThis.fetch
  const wrapper: typeof fetch = (input, init) => {
    const calls = armed.size > 0 ? readCalls(init?.body) : []
    const interception = disarm(calls)
    if (!interception) return send(input, init)
    return interception.answer({ callIds: calls.map(({ id }) => String(id)), signal: init?.signal })
  }
  globalThis.fetch = wrapper
  return () => {
    // Whoever has wrapped it since passes requests on to it, and with nothing armed it does the same.
    if (globalThis.fetch === wrapper) globalThis.fetch = send
  }
}

/**
 * Runs the action while one request of the page is answered without the network. All actions share one wrapper around
 * `fetch`, and the last to end removes it. Requests that leave through the shell's own client never pass here.
 */
export async function interceptRequest<Result>(
  interception: Interception,
  action: () => Promise<Result>,
): Promise<Result> {
  if (runningActions === 0) removeWrapper = installWrapper()
  runningActions += 1
  armed.add(interception)
  try {
    return await action()
  } finally {
    armed.delete(interception)
    runningActions -= 1
    if (runningActions === 0) removeWrapper()
  }
}
