/*
 * Answers a batch of GraphQL sub-requests without a schema. `answerBatch` first deals with what
 * refuses the batch as a whole: a forced fault, too many entries, or a hash whose document is
 * unknown. Only then does it run the entries one after another through `answerItem`, which turns
 * any failure into an error item, so one bad entry does not spoil the others. `execute` finds the
 * handler by the document's name, and `select` shapes the answer by the document's fields. Learned
 * documents, handlers and the size limit are kept as state reached through the call.
 */
import CRC32 from 'crc-32'
import { GraphQLError, valueFromASTUntyped } from 'graphql'
import { joinTables } from './defineSubject'
import type { Fault } from './faults'
import { reportProblem } from './journal'
import { OperationError } from './OperationError'
import { findRootPath, readDocument, select } from './selection'
import type { Call } from './sessions'
import { defineState } from './world'

/**
 * An entry carries its document in full as `query`, or refers by `qKey` to one that arrived
 * earlier. The `id` keys the entry's answer, so it should be unique within the batch.
 */
export interface SubRequest {
  id: string
  query?: string
  qKey?: string
  operationName?: string
  variables?: { options?: unknown }
}

/**
 * The limit is inclusive: six entries pass, seven are refused.
 */
export const useBatchSettings = defineState(() => ({ maxSize: 6 }))
const useHandlers = defineState(({ subjects }) => joinTables(subjects.map(({ operations }) => operations)))
/** Documents by content hash. The back end learns one when it first arrives in full. */
const useDocuments = defineState(() => new Map<string, string>())

/**
 * Checks only that each entry has a string `id`; the other members are taken on faith from here
 * on. An empty array passes too and is answered with an empty object. The `?.` keeps a null entry
 * from throwing.
 */
export function isBatch(body: unknown): body is SubRequest[] {
  return Array.isArray(body) && body.every((entry) => typeof entry?.id === 'string')
}

/**
 * Has to agree with the way the client computes `qKey`, or no short request would ever find its
 * document.
 */
function contentHash(text: string): string {
  // The library returns a signed 32-bit number; `>>> 0` makes it unsigned, so that no minus sign
  // gets into the hex. A checksum of 26 for a text of length 40 gives "0000001a-40".
  return `${(CRC32.str(text) >>> 0).toString(16).padStart(8, '0')}-${text.length}`
}

/**
 * The message is repeated inside `extensions`, and stands last there so that it wins over a
 * `message` among the given members.
 */
function errorItem(message: string, extensions: object) {
  return { errors: [{ message, extensions: { ...extensions, message } }] }
}

/**
 * Undefined means that the entry brought no text and its hash has not been learned; `answerBatch`
 * relies on this to ask for the document.
 */
export function findDocument(call: Call, { query, qKey = '' }: SubRequest): string | undefined {
  return query ?? useDocuments(call).get(qKey)
}

async function execute(call: Call, text: string, { operationName, variables }: SubRequest): Promise<unknown> {
  const document = readDocument(text)
  const name = document.operation.name?.value ?? ''
  // The handler is chosen by the name in the document, not by `operationName`, so a mismatch is
  // refused before anything runs.
  if (operationName && operationName !== name) throw new GraphQLError(`The document is named "${name}"`)
  const path = findRootPath(document)
  const handler = useHandlers(call).get(name)
  if (!handler) {
    // Reported here because `answerItem` passes an `OperationError` to the client without a
    // report.
    reportProblem(call, `Unknown operation ${name}`)
    throw new OperationError('UNKNOWN_OPERATION', `The local back end does not know ${name}`)
  }

  // Only the first argument of the innermost field on the path reaches the handler. With `options:
  // $options` the handler receives the value of `variables.options`; without an argument, or with
  // a null one, it receives an empty object.
  const argument = path.at(-1)?.arguments?.[0]
  const input = (argument && valueFromASTUntyped(argument.value, variables)) ?? {}
  const envelope: object = { data: await handler(input as never, call), ts: call.now() }
  // Wraps the envelope from the inside out, so the path a, b gives `{ a: { b: envelope } }`, the
  // nesting that the document's selection expects.
  return select(
    document,
    path.reduceRight((below, field) => ({ [field.name.value]: below }), envelope),
  )
}

async function answerItem(call: Call, entry: SubRequest, faults: Fault[]): Promise<object> {
  // A fault without an `operation` hits every entry. The first fault that fits decides, and those
  // without an `error` are passed over.
  const forced = faults.find(
    ({ error, operation }) => error && (!operation || operation === entry.operationName),
  )?.error
  // Returned before `execute`, so a forced error leaves no trace of the operation in the state.
  if (forced) return errorItem(forced.message ?? forced.errorCode, forced)
  try {
    // The empty string only satisfies the type: `answerBatch` has already refused a batch in which
    // any document is unknown.
    return { data: await execute(call, findDocument(call, entry) ?? '', entry) }
  } catch (error) {
    // A deliberate refusal is an ordinary answer, so it goes out unreported. `errorCode` is
    // written last and cannot be replaced by a member of `extensions`.
    if (error instanceof OperationError)
      return errorItem(error.message, { ...error.extensions, errorCode: error.errorCode })
    // A faulty document is reported by its message alone; any other error is reported with its
    // stack, which helps to find the handler at fault. The client gets the short form in both
    // cases.
    const isBadDocument = error instanceof GraphQLError
    const detail = error instanceof Error && !isBadDocument ? error.stack : String(error)
    reportProblem(call, `${entry.operationName} failed: ${detail}`)
    return errorItem(String(error), { classification: isBadDocument ? 'ValidationError' : 'DataFetchingException' })
  }
}

/** The body of the answer to one POST of "/api-1". */
export async function answerBatch(call: Call, batch: SubRequest[], faults: Fault[]): Promise<object> {
  // A batch fault comes before every check, so it also hits a batch that would be refused anyway.
  // Its own members are spread last and override the defaults; `?.` covers an empty batch.
  const forced = faults.find(({ batchError }) => batchError)?.batchError
  if (forced) return { message: forced.errorCode, requestId: batch[0]?.id, ...forced }

  const { maxSize } = useBatchSettings(call)
  // Checked before any document is learned, so a batch that is too large leaves the state as it
  // was.
  if (batch.length > maxSize) return { errorCode: 'INVALID_REQUESTS_NUMBER', message: 'Too many requests', maxSize }

  // All documents are learned before the first lookup, so an entry may refer by hash to a text
  // that another entry of the same batch carries, whatever their order.
  for (const { query } of batch) if (query) useDocuments(call).set(contentHash(query), query)
  // One unknown hash refuses the whole batch before any entry has run. The client can therefore
  // send everything again in full without an operation taking effect twice.
  const unknown = batch.find((entry) => findDocument(call, entry) === undefined)
  if (unknown) return { errorCode: 'UNKNOWN_REQUEST_HASH', message: 'Unknown request hash', requestId: unknown.id }

  const items = new Map<string, object>()
  // Awaited one by one, so a later entry sees what an earlier one changed; running them in
  // parallel would lose that order. If two entries share an id, both run but only the last answer
  // is kept.
  for (const entry of batch) items.set(entry.id, await answerItem(call, entry, faults))
  return Object.fromEntries(items)
}
