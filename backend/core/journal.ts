import { defineState, type OriginName, type World } from './world'

const KEPT_ENTRIES = 2000

export interface RecordedRequest {
  origin: OriginName
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  /** The sub-requests of a batch; empty for other requests. */
  operations: { id: string; name: string; input: unknown }[]
}

export const useJournal = defineState(() => ({
  requests: [] as RecordedRequest[],
  /** What the client and the back end disagree about: unknown operations, bad documents, missing texts, crashes. */
  problems: new Set<string>(),
}))

export function reportProblem(world: World, problem: string): void {
  useJournal(world).problems.add(problem)
}

/** Appends to a record that must not grow for ever while a developer leaves the back end running. */
export function remember<Entry>(entries: Entry[], entry: Entry): void {
  if (entries.push(entry) > KEPT_ENTRIES) entries.shift()
}
