import { askAgain } from '@/api/http/askAgain'
import { sleep } from '@/kernel/async/sleep'
import { SECOND_MS } from '@/kernel/time/durations'
import { type AnswerTimes, isFresh } from './isFresh'

/** What a client reads from the server: a resource by its path and query, or a query by its text and input. */
export type Question = { path: string } | { query: string; options?: unknown }

interface EarlyAnswer extends AnswerTimes {
  answer: Promise<unknown>
  isGiven?: boolean
}

/** Old odds would look fresh, so an answer that is older is asked for anew. */
const MAX_AGE = 3 * SECOND_MS
/** An answer that is still on its way is asked for a second time after so many ms. */
const PATIENCE = 5 * SECOND_MS
/** The page is drawn without an answer that is later than this, in ms. */
const LONGEST_HOLD = 50

/**
 * The answers to what the page is expected to ask as it starts. A client gives one to whoever then asks exactly that, and
 * nobody notices but by the time that it takes. An answer that nobody asks for is never seen.
 */
export class EarlyAnswers {
  /** All that the clients have asked for so far, as JSON. */
  readonly questions = new Set<string>()
  private readonly answers = new Map<string, EarlyAnswer>()
  private readonly visitor: string
  private isOver = false

  /**
   * `getVisitor` names whose session is in use, and how the server is to speak to them: what it told one is for no other.
   * `callOff` ends the requests that are still under way.
   */
  constructor(
    readonly getVisitor: () => string,
    private readonly callOff: () => void,
  ) {
    this.visitor = getVisitor()
  }

  add(question: Question, answer: Promise<unknown>): void {
    const key = JSON.stringify(question)
    const early: EarlyAnswer = { answer, sentAt: Date.now() }
    this.answers.set(key, early)
    const forget = () => void this.answers.delete(key)
    answer.then(() => {
      early.answeredAt = Date.now()
      setTimeout(forget, MAX_AGE)
    }, forget)
  }

  /** Gives the early answer, if there is one that `read` accepts. Otherwise, or when that one is late, `send` asks. */
  ask<Answer>(question: Question, read: (answer: unknown) => Answer, send: () => Promise<Answer>): Promise<Answer> {
    if (this.isOver && this.answers.size === 0) return send()
    const key = JSON.stringify(question)
    if (!this.isOver) this.questions.add(key)
    const early = this.answers.get(key)
    // Once the page stands, whoever asks again wants to know what holds now.
    const isRefresh = this.isOver && early?.isGiven && early.answeredAt
    if (!early || isRefresh || !this.isValid(early)) return send()
    early.isGiven = true

    let sending: Promise<Answer> | undefined
    const sendOnce = () => (sending ??= send())
    const readEarly = (answer: unknown) => {
      if (this.answers.get(key) !== early || !this.isValid(early)) throw new Error('The early answer is out of date')
      return read(answer)
    }
    return askAgain((isRepeat) => (isRepeat ? sendOnce() : early.answer.then(readEarly).catch(sendOnce)), PATIENCE)
  }

  /** Resolves once the answers have reached those who have asked, or are not about to. A page drawn before would be drawn twice. */
  async arrive(): Promise<void> {
    if (this.answers.size === 0) return
    const answers = Array.from(this.answers.values(), ({ answer }) => answer)
    await Promise.race([Promise.allSettled(answers), sleep(LONGEST_HOLD)])
    await sleep(0)
  }

  /** For whatever may change the answers: a login, a logout, another change at the server or news of one, an origin. */
  drop(): void {
    if (this.answers.size > 0) this.callOff()
    this.answers.clear()
  }

  /** The first content stands. What decorates it may still be asked for. */
  end(): void {
    this.isOver = true
  }

  private isValid(early: EarlyAnswer): boolean {
    return isFresh(early, MAX_AGE) && this.visitor === this.getVisitor()
  }
}
