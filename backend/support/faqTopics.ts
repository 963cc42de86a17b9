/*
 * Holds the help texts once and offers them in two shapes: nested by topic, and flat for the older
 * page. The flat list is derived when the module loads, so a question written into a topic appears
 * in both, while a change made to the topics at run time does not reach the flat list. The support
 * subject serves both lists as they are.
 */
import type { FaqCategory, FaqItem } from '@/api/types/support/support'

/**
 * Each content is an HTML fragment, with links written as paths. A urlId becomes the id in the
 * flat list, where topics no longer separate the items, so it must be unique across all topics.
 * The order follows the position here and starts again at 0 in each topic: "cash-out" gets order 1
 * and the category "Bets", "missing-deposit" gets order 0 and "Deposits and withdrawals". Moving a
 * question therefore changes its order, and renaming a topic changes the category of its items.
 */
export const FAQ_TOPICS: FaqCategory[] = [
  {
    urlId: 'bets',
    title: 'Bets',
    items: [
      {
        urlId: 'settlement',
        title: 'When is my bet settled?',
        content: `<p>Usually within minutes of the final whistle. If the result is in doubt, we wait for the organiser to confirm it.</p>
          <p>An accumulator is settled when its last selection is, or as soon as one of them loses.</p>`,
      },
      {
        urlId: 'cash-out',
        title: 'How does cash-out work?',
        content: `<p>While a bet is open we may offer to buy it back. The offer follows the odds, and pauses while a market is suspended.</p>
          <ol><li>Open the bet slip and choose My bets.</li><li>Tap Cash out, and confirm the amount.</li></ol>`,
      },
      {
        urlId: 'postponed',
        title: 'What happens if a match is postponed?',
        content:
          '<p>If it is not played in time, the selection is void and counts at odds of 1. The <a href="/rules">betting rules</a> give the limit for each sport.</p>',
      },
    ],
  },
  {
    urlId: 'payments',
    title: 'Deposits and withdrawals',
    items: [
      {
        urlId: 'missing-deposit',
        title: 'My deposit has not arrived',
        content:
          '<p>Card payments arrive at once, bank transfers within two working days. If yours is late, send us the receipt in the chat and we will trace it.</p>',
      },
      {
        urlId: 'cancel-withdrawal',
        title: 'Can I cancel a withdrawal?',
        content:
          '<p>Yes, until we have started to pay it. Open it in History and tap Cancel withdrawal: the money returns to your balance at once.</p>',
      },
    ],
  },
  {
    urlId: 'bonuses',
    title: 'Bonuses',
    items: [
      {
        urlId: 'wagering',
        title: 'What does wagering mean?',
        content:
          '<p>A bonus becomes money that you can withdraw once you have staked a set multiple of it. My bonuses shows how far you have come.</p>',
      },
      {
        urlId: 'free-bet',
        title: 'How do I use a free bet?',
        content:
          '<p>Add a selection that meets its terms, and choose the free bet in the slip. If it wins, you keep the winnings without the stake.</p>',
      },
    ],
  },
  {
    urlId: 'account',
    title: 'Account and security',
    items: [
      {
        urlId: 'password',
        title: 'I have forgotten my password',
        content:
          '<p>Use <a href="/login/restore">password recovery</a>. We send a link to your e-mail address or a code to your phone. We never ask for your password, not even in the chat.</p>',
      },
      {
        urlId: 'break',
        title: 'How do I take a break?',
        content:
          '<p>You can set limits or exclude yourself for a while, whenever you like. Read more about <a href="/responsible-gambling">responsible gambling</a>.</p>',
      },
    ],
  },
]

/** The same questions in the shape of the older page. */
export const FAQ_ITEMS: FaqItem[] = FAQ_TOPICS.flatMap((topic) =>
  topic.items.map(({ urlId, title, content }, order) => ({
    id: urlId,
    order,
    title,
    text: content,
    categories: [topic.title],
  })),
)
