/** The first that fits counts, so the narrower subjects come first. */
const ANSWERS: [about: RegExp, answer: string][] = [
  [
    /withdr[ae]w|pay ?-?out|cash ?-?out my (money|balance)/i,
    'Most withdrawals are paid within a day. History shows where yours stands, and you can cancel it there until we begin to pay it.',
  ],
  [
    /deposit|top ?-?up|\bcard\b|transfer/i,
    'Card payments arrive at once, and bank transfers within two working days. History shows each of them.',
  ],
  [
    /cash ?-?out/i,
    'We may offer to buy back a bet while it is open. The offer stands below the bet in My bets, and pauses while a market is suspended.',
  ],
  [
    /bonus|free ?-?(bet|spin)|wager|promo/i,
    'My bonuses shows what each bonus asks for, how far you have come and when it ends.',
  ],
  [
    /password|log ?-?(in|on)|sign ?-?in|\bpin\b|two-factor/i,
    'You can set a new password or PIN from the login page. We never ask for either of them, not even here.',
  ],
  [/verif|document|passport|identity/i, 'You can send your documents under Verification in your profile.'],
  [
    /limit|exclu|addict/i,
    'You can set limits or exclude yourself at any time, under Responsible gambling in your profile.',
  ],
  [
    /\bbets?\b|settle|odds|stake|won\b|\blost\b/i,
    'Most bets are settled within minutes of the result, and History shows where each one stands.',
  ],
]

/**
 * Has to suit whatever fits no pattern, from a greeting such as "Good evening" to a real question,
 * so it names no subject.
 */
const NEUTRAL = 'Many questions are answered under Support. An operator can look into yours.'

/** What the bot knows about the subject of a question. */
export function findAnswer(question: string): string {
  // "Cash out my balance" stops at the withdrawals, while "cash out my bet" passes them and
  // reaches the cash-out entry before the general one for bets. The patterns must stay without the
  // g flag, since test would then remember its position from one question to the next.
  return ANSWERS.find(([about]) => about.test(question))?.[1] ?? NEUTRAL
}
