import { isRecord } from '@/kernel/guards/guards'
import type { Backend } from '@backend/startBackend'
import { QUERY_REQUESTS, rewriteAnswers } from './rewriteAnswers'

/** The record with `ts` and `data`, at the end of an operation's path. */
function findEnvelope(record: unknown): Record<string, unknown> | undefined {
  if (!isRecord(record)) return undefined
  return 'ts' in record ? record : findEnvelope(Object.values(record)[0])
}

/** Rewrites the results of these batched operations, and no others, until the returned function is called. */
export function rewriteResults(
  backend: Backend,
  names: readonly string[],
  rewrite: (result: unknown, operation: string) => unknown,
): () => void {
  return rewriteAnswers(backend, QUERY_REQUESTS, (answer, { operations }) => {
    for (const { id, name } of operations.filter((operation) => names.includes(operation.name))) {
      const item = isRecord(answer) && answer[id]
      const envelope = isRecord(item) && findEnvelope(item.data)
      if (envelope) envelope.data = rewrite(envelope.data, name)
    }
    return answer
  })
}
