import type { ExplainedAcknowledgement } from '@/api/types/common'
import { AbstractError } from '@/kernel/errors/AbstractError'
import { isString } from '@/kernel/guards/guards'
import { optional, readRecord } from '@/kernel/guards/readAnswer'

/** For a mutation that only acknowledges. A refusal may come as an answer, with its reason, and must not pass for a yes. */
export function readAcknowledgement(answer: ExplainedAcknowledgement | null | undefined): void {
  const { result, msg } = readRecord(answer, { result: isString, msg: optional(isString) })
  if (result === 'ERROR') throw new AbstractError({ message: msg, loggable: false })
}
