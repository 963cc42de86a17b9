/*
 * Runs the loyalty programme that leads to the VIP club: it answers where a customer stands, lists
 * the promotions that levels unlock, and announces each new level. Points and standing belong to
 * the casino's loyalty code, and this subject adds points for sport stakes and reads the standing
 * back whenever it needs it. Level descriptions come from the ladder, pictures from the medals. It
 * also contributes the routes, the site configuration and the sidebar entry that the programme
 * needs.
 */
import { LoyaltyCustomerLevelType } from '@/api/enums/accountEvents'
import { FrontNotificationType } from '@/api/enums/notifications'
import { html } from 'hono/html'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { currentCustomer, customerNamed, requireCustomer } from '@backend/accounts/customers'
import { addPoints, casinoStandingOf, POINTS_A_UNIT_STAKED } from '@backend/casino/loyalty'
import { LOYALTY_LEVELS } from '@backend/casino/loyaltyLevels'
import { defineSubject } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'
import { itemAt } from '@backend/line/itemAt'
import { notify } from '@backend/notifications/frontNotifications'
import { outsidePage } from '@backend/pages/outsidePage'
import { PROMOS } from '@backend/promotions/catalogue'
import { toPromotion } from '@backend/promotions/records'
import { PATH_TO_VIP_FAQ } from './faq'
import { backgroundsOf, benefitsOf, describeLadder, groupOf } from './ladder'
import { addMedalRoutes, medalsOf } from './medals'

/**
 * Shared by the route and the site configuration, so that the channel's link leads to the page
 * served here.
 */
const CHANNEL_PATH = '/outside/vip-channel'

/**
 * The second argument of itemAt is a position, not a level id. The position counts from 0, so 3
 * picks the fourth level.
 */
const CAMPAIGNS = [
  { promo: PROMOS.freeBet, level: itemAt(LOYALTY_LEVELS, 0) },
  { promo: PROMOS.casinoTournament, level: itemAt(LOYALTY_LEVELS, 3) },
]

export const pathToVip = defineSubject({
  name: 'pathToVip',

  operations: {
    getLoyaltyProgramAccess: () => ({ programEnabled: true }),

    // Guests get an answer too: without a customer there is no standing, so the ladder comes
    // without a current level and both point fields stay undefined.
    getCustomerLevelV2(_, call) {
      const customer = currentCustomer(call)
      const standing = customer && casinoStandingOf(customer)
      return {
        ...describeLadder(call, standing?.level),
        programEnabled: true,
        currentPoints: standing?.currentPoints,
        pointsUntilNextLevel: standing?.pointsUntilNextLevel,
        telegramChannelAvailable: true,
      }
    },

    // Needs a logged-in customer, unlike the ladder. Promotions of higher levels are listed as
    // well, with isPromoAvailable false; a level unlocks its own promotion and those of the levels
    // below it.
    getLoyaltyProgramCampaigns(_, call) {
      const customer = requireCustomer(call)
      const campaigns = CAMPAIGNS.map(({ promo, level }) => ({
        promotion: toPromotion(call, promo, customer),
        levelName: level.name,
        isPromoAvailable: casinoStandingOf(customer).level.id >= level.id,
      }))
      return { campaigns }
    },
  },

  routes(app) {
    addMedalRoutes(app)
    app.get(CHANNEL_PATH, (c) =>
      c.html(
        outsidePage(
          'The Mirk VIP channel',
          html`<p>Offers and invitations for members appear here first.</p>`,
          'A test page of a messenger.',
        ),
      ),
    )
  },

  on: {
    // The casino counts its own stakes.
    stakeTaken(world, { customer, product, wallet, amount }) {
      // Sport stakes from any other wallet earn nothing, in line with the FAQ. Counting casino
      // stakes here as well would credit them twice.
      if (product === 'sport' && wallet === 'main') addPoints(world, customer, amount * POINTS_A_UNIT_STAKED)
    },

    loyaltyLevelReached(world, { customer }) {
      // The level is read from the standing at this moment, and everything in the notification
      // derives from it. In the benefits, the filter compares with the string 'false' because
      // benefitsOf has already turned values into text; a plain truth test would let 'false'
      // through.
      const { level } = casinoStandingOf(customer)
      notify(world, customer, {
        type: FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION,
        stackId: 'path-to-vip-level',
        payload: {
          eventType: LoyaltyCustomerLevelType.CUSTOMER_LEVEL_UPGRADE,
          createdAt: world.now(),
          levelName: level.name,
          benefits: benefitsOf(level).filter(({ value }) => value !== 'false'),
          levelViewSettings: medalsOf(world, level),
          levelGroupViewSettings: backgroundsOf(groupOf(level)),
        },
      })
    },
  },

  controls: {
    /** Tells the client over the socket; a new level also brings its notification. */
    setVipPoints(world, points: number, username?: string) {
      const customer = customerNamed(world, username)
      // addPoints takes a difference, so the target is turned into one: from 120 points to 500 it
      // adds 380, and from 500 to 120 it passes -380.
      addPoints(world, customer, points - casinoStandingOf(customer).currentPoints)
    },
  },

  // A function rather than a plain object, because the channel's address depends on the origins of
  // the running world.
  siteConfig: ({ origins }) => ({
    // The two programmes share their levels here, and one window for a new level is enough.
    casino: { isEgsLoyaltyProgramLvlUpModelEnabled: false },
    vip: {
      pathToVipClubIsEnabled: true,
      pathToVipFaqItems: PATH_TO_VIP_FAQ,
      pathToVipTelegramChannel: `${origins.first}${CHANNEL_PATH}`,
    },
  }),

  navigation: {
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      {
        ...link('sidebar-path-to-vip', 'Path to VIP', RouteName.PATH_TO_VIP, CommonIconName.CROWN),
        props: { isVipClub: true },
        under: 'sidebar-sport-primary',
        // After the gifts and the reward centre.
        order: 1,
      },
    ],
  },
})
