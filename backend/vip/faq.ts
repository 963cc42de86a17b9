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
