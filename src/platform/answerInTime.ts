/**
 * How long the page waits, in ms, for what nobody may be locked out by. Calls that wait for the customer, or that move
 * data, are not listed: they keep limits of their own.
 */
const TIME_LIMITS = {
  /** The shell's word that it is ready. */
  device: 15_000,
  /** Any other plugin that a start, a registration, a payment or a game waits for. */
  start: 3000,
  keyStore: 5000,
  /** The same once it has let that time pass: a start asks several things, and would wait anew for each. */
  silentKeyStore: 1000,
  /** A plain request, which the plugin itself ends after 10 s. */
  plainRequest: 15_000,
  /** Opening an indexed database. */
  database: 5000,
  /** Ending a VPN connection. */
  vpn: 5000,
}

/** The end of each limit. Timers come first when a phone wakes up, or has been busy, and answers that wait just after. */
const GRACE = 500

/** Late is not empty: it says nothing about what the phone holds or has done, and the answer may still come. */
export class LateAnswerError extends Error {
  override readonly name = 'LateAnswerError'
}

/** Rejects with a `LateAnswerError` once the time for this kind of answer is up. Nothing is called off. */
export function answerInTime<Answer>(kind: keyof typeof TIME_LIMITS, answer: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const giveUp = () => reject(new LateAnswerError(`No answer in time: ${kind}`))
    let timer = setTimeout(() => (timer = setTimeout(giveUp, GRACE)), TIME_LIMITS[kind] - GRACE)
    answer.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
