/**
 * Holds two lists of questions and answers, one for the path to VIP and one for the VIP landing
 * pages, which reach the client through the site configuration of their subjects. The answers are
 * fixed text, so figures and names in them, such as the stake for a point or the last level, do
 * not follow the code that applies them.
 */
export const PATH_TO_VIP_FAQ = [
  {
    title: 'How do I earn points?',
    description:
      '<p>Every <b>$ 10</b> that you stake from your main balance earns a point, on sport and in the casino.</p>',
  },
  {
    title: 'Can I lose my level?',
    description: '<p>No. Points never run out, and a level that you have reached is yours to keep.</p>',
  },
  {
    title: 'Do bonus bets count?',
    description: '<p>Free bets, free spins and stakes from a bonus wallet earn no points.</p>',
  },
  {
    title: 'How do I join the VIP club?',
    description: '<p>Reach <b>Aurora</b>, the last level, and your personal manager will get in touch.</p>',
  },
]

/**
 * These descriptions are plain text, whereas those of the list above carry their own paragraph
 * tags.
 */
export const VIP_LANDING_FAQ = [
  {
    title: 'What does the VIP club cost?',
    description: 'Nothing. Membership is free, and you can leave it whenever you like.',
  },
  {
    title: 'How does the fast track work?',
    description: 'Log in, confirm your identity and make one deposit. We then open the club to you at once.',
  },
  {
    title: 'Is there another way in?',
    description: 'Yes. Whoever reaches the last level of the path to VIP is invited too.',
  },
  {
    title: 'How fast are VIP withdrawals?',
    description: 'Your requests go to the front of the queue. How long the money then travels depends on your bank.',
  },
  {
    title: 'Do limits still apply to me?',
    description: 'Always. Your deposit limits, time-outs and self-exclusion work just as before.',
  },
]
