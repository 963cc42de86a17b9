import type { Page } from '@playwright/test'
import { isRecord } from '@/kernel/guards/guards'
import { QUERY_REQUESTS, rewriteAnswers } from './rewriteAnswers'

/** The record with `ts` and `data`, at the end of an operation's path. */
function findEnvelope(record: unknown): Record<string, unknown> | undefined {
  if (!isRecord(record)) return undefined
  return 'ts' in record ? record : findEnvelope(Object.values(record)[0])
}

/** Rewrites the results of these batched operations, and no others, until the returned function is called. */
export function rewriteResults(
  page: Page,
  operations: readonly string[],
  rewrite: (result: unknown, operation: string) => unknown,
): Promise<() => void> {
  return rewriteAnswers(page, QUERY_REQUESTS, (answer, _url, request) => {
    const entries: { id: string; operationName: string }[] = request.postDataJSON()
    for (const { id, operationName } of entries.filter((entry) => operations.includes(entry.operationName))) {
      const item = isRecord(answer) && answer[id]
      const envelope = isRecord(item) && findEnvelope(item.data)
      if (envelope) envelope.data = rewrite(envelope.data, operationName)
    }
    return answer
  })
}
