import { requireRestClient, setApiClientsCustomHeaders } from '@/api/connection/apiClients'
import type { ApplicationGraphqlClient } from '@/api/connection/ApplicationGraphqlClient'
import { EarlyAnswers, type Question } from '@/api/early/EarlyAnswers'
import { GqlBatchedClient } from '@/api/graphql/GqlBatchedClient'
import { themeHeaderName } from '@/api/http/headers'
import { RestClient } from '@/api/rest/RestClient'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { isArray, isObject, isRecord, isString } from '@/kernel/guards/guards'
import { readStored } from '@/kernel/storage/storedRecords'
import { hashString } from '@/kernel/values/hashString'
import { readSessions } from '@/native/sessions/sessions'
import { START_MEMORY_KEY } from '@/stores/storage/storageKeys'

export const MAX_QUESTIONS = 30

/** What the last start from the home page asked for until its first content was there. */
export interface StartMemory {
  /** Another build asks other questions. */
  build: string
  /** A hash of who asked, and how the server spoke to them. */
  visitor: string
  theme: string
  questions: Question[]
  /** The names of those that it drew. */
  icons: string[]
}

const LINE_PATH = /^\/api-2\/(betline|matches-of-the-day)\b(?!.*(\.\.|login|favorite))[\w/?&=,%.-]*$/

/** A text could be a name, a code or a token. */
const isWithoutTexts = (value: unknown): boolean =>
  isObject(value) ? Object.values(value).every(isWithoutTexts) : !isString(value)

/** What the phone may keep, and ask by itself: it only reads, and tells nothing of anybody. */
export function isHarmless(question: unknown): question is Question {
  if (!isRecord(question)) return false
  const { path, query, options } = question
  if (isString(path)) return LINE_PATH.test(path)
  return isString(query) && /^query (?!.*\bmutations\b)/s.test(query) && isWithoutTexts(options)
}

function isStartMemory(value: unknown): value is StartMemory {
  if (!isRecord(value) || value.build !== __appGitCommit) return false
  const { visitor, theme, questions, icons } = value
  const isSigned = isString(visitor) && isString(theme) && /^\w+$/.test(theme)
  const areQuestions = isArray(questions) && questions.length <= MAX_QUESTIONS && questions.every(isHarmless)
  return isSigned && areQuestions && isArray(icons) && icons.every(isString)
}

export const readStartMemory = () => readStored(START_MEMORY_KEY, isStartMemory)

/**
 * Asks, beside the start-up requests, what the page is going to ask once it has their answers. It guesses by the last
 * start; a wrong guess costs a request. Call it when the start-up requests have left.
 */
export function askAhead(client: ApplicationGraphqlClient): void {
  if (isPrerendering() || !/^(#\/?(\?.*)?)?$/.test(location.hash)) return

  const restClient = requireRestClient()
  const origin = client.getOrigin()
  const getVisitor = (headers = client.getCustomHeaders()) => {
    const { owner, usedOrigin } = readSessions()
    // On another origin than before the customer has yet to be logged in.
    return JSON.stringify([owner, usedOrigin, client.getOrigin(), headers])
  }

  const memory = readStartMemory()
  const theme = { [themeHeaderName]: memory?.theme }
  const isSameVisitor = memory?.visitor === hashString(getVisitor({ ...client.getCustomHeaders(), ...theme }))
  const questions = isSameVisitor ? memory.questions : []
  // The theme's store sets the same header, but only once it has its settings.
  if (questions.length > 0) setApiClientsCustomHeaders(theme)

  // The application's own clients would hold these requests back, repeat them, or share them with the page.
  const rest = new RestClient({ origin, headers: restClient.getHeaders() })
  const graphql = new GqlBatchedClient({ origin, headers: client.getHeaders() })
  const abortController = new AbortController()
  const answers = new EarlyAnswers(getVisitor, () => {
    abortController.abort()
    graphql.clearQueue()
  })
  restClient.earlyAnswers = client.earlyAnswers = answers

  const isAnything = (answer: unknown): answer is unknown => answer !== undefined
  for (const question of questions) {
    const answer =
      'path' in question
        ? rest.request({ endpoint: question.path, guard: isAnything, silent: true, abortController })
        : graphql.requestGraphql(question.query, { options: question.options }, (data) => ({ data }), {
            silent: true,
            retry: 0,
          })
    answers.add(question, answer)
  }
  void graphql.flush({ inParallel: true })
}
