/*
 * Builds the full list of promotions, each a record of texts, picture and dates, in most cases
 * with a `rules` object that decides how a customer stands towards it. Three helpers take the id,
 * the address and the rules from the campaign, tournament or draw behind an entry, so that the
 * page and the logic work from the same record. An entry spreads its helper's result first and
 * adds its own keys after it, so a key written in the entry wins. `PROMOS` gives access to a
 * promotion by name, and `CATALOGUE` holds the same objects as a list for filtering.
 */
import { PromoActionType, PromotionActionButtonType } from '@/api/enums/promotions'
import { FESTIVAL_PROMO } from '@backend/advent/festival'
import { type Campaign, CAMPAIGNS } from '@backend/bonuses/campaigns'
import { CASHBACK } from '@backend/bonuses/cashback'
import { WHEEL_PROMO } from '@backend/wheels/campaign'
import { bonusRules, cashbackRules } from './bonusRules'
import { type DrawCampaign, DRAWS } from './draws/campaigns'
import { drawRules } from './draws/drawRules'
import type { Promo } from './promo'
import { type Tournament, tournamentRules, TOURNAMENTS } from './tournaments'

/**
 * The entries written out below name their type themselves, except the draws, which get COUPON
 * from `ofDraw`. Nothing here derives the type from the rules, so a new entry has to name the one
 * that fits them.
 */
const { CBC, COUPON, EGS_CASHBACK, LEADERBOARD_EG, LEADERBOARD_SPORTS, SBC, STATIC } = PromoActionType

/**
 * Serves some bonus entries as their whole `fields`, and others spread it to add flags of their
 * own. Those that use it unspread share this one object, so changing it in place would change them
 * all.
 */
const BONUS_TERMS = { termsOfActions: 'BONUS_CAMPAIGN_TERMS' }
const TOURNAMENT_FIELDS = { termsOfActions: 'PROMO_TOURNAMENT_TERMS', isShowEndDateCountdown: true }

/**
 * The parameter type demands a `promotion`, which is optional on a campaign in general, because
 * the category and the address come from it. A campaign without one is refused at compile time
 * instead of giving a page without a path.
 */
function ofCampaign(campaign: Campaign & Required<Pick<Campaign, 'promotion'>>) {
  // The promotion is spread after the id and the name, so a key of the same name in it would
  // replace them. `rules` comes last and cannot be replaced by it.
  return { id: campaign.campaignId, name: campaign.name, ...campaign.promotion, rules: bonusRules(campaign) }
}

/**
 * Type, name and texts are left to the entry. The dates come from the tournament's own record, so
 * they are not to be repeated in the entry, where they would override it.
 */
function ofTournament(tournament: Tournament) {
  const { id, actionUrl, days } = tournament
  // The category has to equal an `id` in the list of categories, as 'draws' does below. The menus
  // match on this string, and a promotion whose category fits none of them appears under no
  // category tab.
  return { id, actionUrl, days, categoryId: 'tournaments', rules: tournamentRules(tournament) }
}

function ofDraw(campaign: DrawCampaign, summary: string) {
  const { id, actionUrl, start, stages } = campaign
  // Runs from the start to the end of the last stage's collection: the running draw starts at -9
  // and its stages end at -2, 5 and 12, which gives [-9, 12]. The live drawing comes after that,
  // so the end date that `drawRules` reports is a quarter of a day later. Without stages the start
  // serves as both. The annotation keeps this a pair, where inference would make it a plain array
  // of numbers.
  const days: Promo['days'] = [start, stages.at(-1)?.end ?? start]
  // The description is the summary with a full stop added, so a summary passed in must not end
  // with one: 'Two draws for casino players' becomes '<p>Two draws for casino players.</p>'.
  const texts = { summary, description: `<p>${summary}.</p>`, fields: { termsOfActions: 'PROMO_DRAW_TERMS' } }
  return { id, actionUrl, days, ...texts, categoryId: 'draws', type: COUPON, rules: drawRules(campaign) }
}

/** In the order in which they are listed. */
export const PROMOS = {
  sportBonus: {
    ...ofCampaign({
      campaignId: 201,
      name: 'Kick-off bonus',
      reward: { kind: 'sport-money', amount: 20, wagerTimes: 5 },
      entry: { by: 'confirmation' },
      promotion: { categoryId: 'sport', actionUrl: 'kick-off-bonus' },
    }),
    type: SBC,
    summary: '$ 20 to bet with, and no deposit needed',
    description:
      '<p>The season is under way, and your first bets are on us. Take part, and <b>$ 20</b> goes into your sports bonus wallet.</p>',
    steps: [
      'Press <b>Take part</b>.',
      'Choose the bonus wallet in the bet slip, and bet $ 100 in all at odds of 1.30 or more.',
      'Collect what is left in the wallet.',
    ],
    art: ['ball', 'coins', 2],
    days: [-4, 10],
    isOffer: true,
    fields: {
      ...BONUS_TERMS,
      isHot: true,
      isShowEndDateCountdown: true,
      socialLinks: [
        { name: 'telegram', url: 'https://social.example/telegram/mirk' },
        { name: 'instagram', url: 'https://social.example/instagram/mirk' },
      ],
    },
  },
  sportWelcome: {
    ...ofCampaign(CAMPAIGNS.sportWelcome),
    type: SBC,
    summary: 'We match your deposit, up to $ 100',
    description:
      '<p>Deposit $ 20 or more, and we put the same amount into your sports bonus wallet, up to <b>$ 100</b>.</p>',
    steps: [
      'Deposit $ 20 or more with this bonus chosen.',
      'Bet the bonus five times over.',
      'Collect what is left in the wallet.',
    ],
    art: ['gift', 'ball', 4],
    days: [-60, 300],
    isOffer: true,
    fields: BONUS_TERMS,
  },
  freeBet: {
    ...ofCampaign(CAMPAIGNS.matchDay),
    type: SBC,
    summary: 'A $ 5 free bet for the match of your choice',
    description: '<p>Take part, and a <b>$ 5</b> free bet waits in your bet slip. What it wins is yours.</p>',
    art: ['ticket', 'ball', 7],
    days: [-1, 20],
    fields: {
      ...BONUS_TERMS,
      isNew: true,
      bonusTitle: 'How to get it',
      bonusItems: [
        { bonusItemTitle: 'Join', bonusItemDescription: 'The free bet is yours a moment later.' },
        { bonusItemTitle: 'Pick a match', bonusItemDescription: 'Switch the free bet on in the bet slip.' },
      ],
    },
  },
  boost: {
    id: 203,
    actionUrl: 'accumulator-boost',
    categoryId: 'sport',
    type: STATIC,
    name: 'Accumulator boost',
    summary: 'Pick four or more, and we lift your odds',
    description:
      '<p>Every accumulator of four or more selections at odds of 1.30 or more pays extra. The bet slip shows how much.</p>',
    art: ['rocket', 'star', 6],
    days: [-90, 270],
    fields: {
      actionButton: { buttonType: PromotionActionButtonType.CUSTOM, title: 'Find matches', customLink: '/bets' },
    },
  },
  casinoBonus: {
    ...ofCampaign({
      campaignId: 202,
      name: 'Moonlight bonus',
      reward: { kind: 'casino-money', amount: 15, releaseLimit: 100 },
      entry: { by: 'confirmation' },
      promotion: { categoryId: 'casino', actionUrl: 'moonlight-bonus' },
    }),
    type: CBC,
    summary: '$ 15 for any casino game',
    description:
      '<p>Take part, and <b>$ 15</b> goes into your casino bonus wallet. Up to $ 100 of what you make of it is yours to keep.</p>',
    steps: ['Press <b>Take part</b>.', 'Stake the bonus ten times over.', 'Collect up to $ 100 of what you win.'],
    art: ['moon', 'chip', 0],
    days: [-2, 12],
    isOffer: true,
    fields: { ...BONUS_TERMS, isNew: true },
  },
  casinoWelcome: {
    ...ofCampaign(CAMPAIGNS.casinoWelcome),
    type: CBC,
    summary: 'Half your deposit on top, up to $ 200',
    description: '<p>Deposit $ 30 or more, and we add half of it to your casino bonus wallet, up to <b>$ 200</b>.</p>',
    steps: [
      'Deposit $ 30 or more with this bonus chosen.',
      'Stake the bonus ten times over.',
      'Collect up to $ 500 of what you win.',
    ],
    art: ['gift', 'cherries', 3],
    days: [-60, 300],
    fields: BONUS_TERMS,
  },
  cashback: {
    id: CASHBACK.campaignId,
    name: CASHBACK.name,
    ...CASHBACK.promotion,
    rules: cashbackRules,
    type: EGS_CASHBACK,
    summary: `${CASHBACK.percent}% of a week’s casino losses come back`,
    description: `<p>At the end of each week we pay <b>${CASHBACK.percent}%</b> of your net casino losses into your balance, with nothing to wager.</p>`,
    steps: ['Press <b>Take part</b>.', 'Play with your own money.', 'The cashback is paid when the round ends.'],
    art: ['coins', 'clover', 9],
    days: [-30, 330],
    isOffer: true,
    fields: { termsOfActions: 'PROMO_CASHBACK_TERMS' },
  },
  coming: {
    ...ofCampaign({
      campaignId: 204,
      name: 'Weekend spins',
      reward: { kind: 'free-spins', count: 20, amount: 0.2 },
      entry: { by: 'confirmation' },
      promotion: { categoryId: 'casino', actionUrl: 'weekend-spins' },
    }),
    type: CBC,
    summary: '20 free spins, for two days only',
    description: '<p>Come back when the countdown ends, and take <b>20 free spins</b>.</p>',
    art: ['seven', 'bell', 1],
    days: [3, 5],
    fields: BONUS_TERMS,
  },
  wheel: WHEEL_PROMO,
  sportTournament: {
    ...ofTournament(TOURNAMENTS.sport),
    type: LEADERBOARD_SPORTS,
    name: 'Derby week',
    summary: 'Bet, climb the board and win up to $ 1,000',
    description: '<p>Every bet from your main balance earns points. The thirty best of the week win a prize.</p>',
    steps: [
      'Press <b>Take part</b>.',
      'Every $ 1 that you bet earns 10 points.',
      'Be among the first thirty when the week ends.',
    ],
    art: ['cup', 'ball', 5],
    isOffer: true,
    fields: TOURNAMENT_FIELDS,
  },
  casinoTournament: {
    ...ofTournament(TOURNAMENTS.casino),
    type: LEADERBOARD_EG,
    name: 'Forge of champions',
    summary: '$ 4,000 and 1,100 free spins every week',
    description: '<p>Every spin in <b>Champions Forge</b> earns points. The thirty best of the week win a prize.</p>',
    steps: [
      'Press <b>Take part</b>.',
      'Every $ 1 that you stake earns 10 points.',
      'Be among the first thirty when the week ends.',
    ],
    art: ['crown', 'flame', 8],
    isOffer: true,
    fields: { ...TOURNAMENT_FIELDS, isHot: true },
  },
  draw: {
    ...ofDraw(DRAWS.running, 'Three draws, and $ 10,000 in the final'),
    name: 'Lantern draw',
    art: ['chest', 'ticket', 3],
  },
  comingDraw: {
    ...ofDraw(DRAWS.coming, 'Bets and spins both earn coupons'),
    name: 'Starlight draw',
    art: ['ticket', 'star', 0],
  },
  closedDraw: {
    ...ofDraw(DRAWS.closed, 'Two draws for casino players'),
    name: 'Harvest draw',
    art: ['gift', 'ticket', 9],
  },
  festival: FESTIVAL_PROMO,
  archived: {
    id: 205,
    actionUrl: 'harvest-free-bets',
    categoryId: 'sport',
    type: SBC,
    name: 'Harvest free bets',
    summary: 'A free bet on every match day',
    description: '<p>For four weeks, every match day brought a free bet.</p>',
    art: ['ticket', 'clover', 10],
    days: [-70, -42],
    fields: BONUS_TERMS,
  },
  archivedCasino: {
    id: 206,
    actionUrl: 'lantern-festival',
    categoryId: 'casino',
    type: CBC,
    name: 'Lantern festival',
    summary: 'Seven nights of free spins',
    description: '<p>Each night of the festival lit ten free spins.</p>',
    art: ['lantern', 'star', 11],
    days: [-28, -21],
    fields: BONUS_TERMS,
  },
  unavailable: {
    id: 207,
    actionUrl: 'by-invitation',
    categoryId: 'casino',
    type: CBC,
    name: 'By invitation',
    summary: 'For invited customers',
    description: '<p>For invited customers.</p>',
    art: ['gem', 'star', 12],
    days: [-5, 25],
    isUnavailable: true,
  },
} satisfies Record<string, Promo>

/**
 * `Object.values` keeps the order in which the keys are written, and the listing depends on it.
 * That holds for names such as these; a key that looks like a whole number would jump to the
 * front.
 */
export const CATALOGUE: readonly Promo[] = Object.values(PROMOS)

/**
 * The kick-off bonus, for example, is at /promo/sport/kick-off-bonus. Two promotions with the same
 * category and address would share a path, so the pair has to be unique.
 */
export const promoPathOf = ({ categoryId, actionUrl }: Promo) => `/promo/${categoryId}/${actionUrl}`
