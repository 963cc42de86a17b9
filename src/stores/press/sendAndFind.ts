import type { RequestOptions } from '@/api/graphql/requestOptions'
import { type CheckOptions, type Finding, sendAndCheck } from './sendAndCheck'

/**
 * `sendAndCheck` for a caller that needs the answer. `find` looks for what it would have said, and gives `null` when
 * nothing has changed, or `undefined` when the server does not tell.
 */
export async function sendAndFind<Answer extends object>(
  send: (options: RequestOptions) => Promise<Answer>,
  find: () => Promise<Answer | null | undefined>,
  options?: CheckOptions,
): Promise<Answer> {
  let found: Answer | null | undefined
  async function isFound(): Promise<Finding> {
    found = await find()
    return found ? true : found === null ? false : undefined
  }

  const answer = (await sendAndCheck(send, isFound, options)) ?? found
  if (!answer) throw new TypeError('The answer is neither there nor found')
  return answer
}
