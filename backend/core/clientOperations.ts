// Types only: the back end runs none of the client's operations. One line for each file of `src/api/operations/`.
type Exports = typeof import('@/api/operations/auth/formOptions') &
  typeof import('@/api/operations/auth/g2sv') &
  typeof import('@/api/operations/auth/login') &
  typeof import('@/api/operations/auth/logout') &
  typeof import('@/api/operations/auth/otp') &
  typeof import('@/api/operations/auth/passwordRecovery') &
  typeof import('@/api/operations/auth/pinCode') &
  typeof import('@/api/operations/auth/registration') &
  typeof import('@/api/operations/banners') &
  typeof import('@/api/operations/bet-line/eventSubscriptions') &
  typeof import('@/api/operations/bet-line/favorites') &
  typeof import('@/api/operations/bet-line/leagueStatistics') &
  typeof import('@/api/operations/bet-line/matchStatistics') &
  typeof import('@/api/operations/bet-line/matchStream') &
  typeof import('@/api/operations/bet-line/matchWidgets') &
  typeof import('@/api/operations/bet-line/virtualSport') &
  typeof import('@/api/operations/bets/bet') &
  typeof import('@/api/operations/bets/betSlip') &
  typeof import('@/api/operations/bets/bettingSettings') &
  typeof import('@/api/operations/bonuses/cashback') &
  typeof import('@/api/operations/bonuses/customerBonuses') &
  typeof import('@/api/operations/bonuses/loyalty') &
  typeof import('@/api/operations/bonuses/offers') &
  typeof import('@/api/operations/bonuses/wagers') &
  typeof import('@/api/operations/bonuses/zeraDuro') &
  typeof import('@/api/operations/casino/catalogue') &
  typeof import('@/api/operations/casino/game') &
  typeof import('@/api/operations/casino/jackpots') &
  typeof import('@/api/operations/casino/lobby') &
  typeof import('@/api/operations/casino/myGames') &
  typeof import('@/api/operations/customer/contacts') &
  typeof import('@/api/operations/customer/customerData') &
  typeof import('@/api/operations/customer/devices') &
  typeof import('@/api/operations/customer/limits') &
  typeof import('@/api/operations/customer/playTimeControl') &
  typeof import('@/api/operations/customer/profile') &
  typeof import('@/api/operations/customer/verification') &
  typeof import('@/api/operations/finance/balance') &
  typeof import('@/api/operations/finance/deposit') &
  typeof import('@/api/operations/finance/history') &
  typeof import('@/api/operations/finance/requestedWithdrawals') &
  typeof import('@/api/operations/finance/withdrawal') &
  typeof import('@/api/operations/gamification/achievements') &
  typeof import('@/api/operations/gamification/affiliate') &
  typeof import('@/api/operations/gamification/fortuneWheel') &
  typeof import('@/api/operations/gamification/levels') &
  typeof import('@/api/operations/gamification/lootboxes') &
  typeof import('@/api/operations/gamification/onboarding') &
  typeof import('@/api/operations/gamification/packs') &
  typeof import('@/api/operations/gamification/referral') &
  typeof import('@/api/operations/gamification/rounds') &
  typeof import('@/api/operations/gamification/vipFastTrack') &
  typeof import('@/api/operations/notifications/frontNotifications') &
  typeof import('@/api/operations/notifications/messages') &
  typeof import('@/api/operations/notifications/pushNotifications') &
  typeof import('@/api/operations/promotions/coupons') &
  typeof import('@/api/operations/promotions/details') &
  typeof import('@/api/operations/promotions/gamePromotions') &
  typeof import('@/api/operations/promotions/leaderboards') &
  typeof import('@/api/operations/promotions/lists') &
  typeof import('@/api/operations/support/cms') &
  typeof import('@/api/operations/support/feedback') &
  typeof import('@/api/operations/support/support') &
  typeof import('@/api/operations/system/abTest') &
  typeof import('@/api/operations/system/cookies') &
  typeof import('@/api/operations/system/siteConfig') &
  typeof import('@/api/operations/system/system')

/** The client's operations, by name. */
export type ClientOperations = {
  /**
   * Goes through the exports of all the modules above and keeps those whose type has a string
   * `operationName`; mapping the others to `never` drops them, so helpers and constants do not
   * appear. The key is the name of the export, not the value of its `operationName`. Operations of
   * a module that is not in the intersection are absent here, which is why a new operations file
   * needs its own line. If two modules export the same name, the entry has the intersection of
   * both types, so names should be unique across modules. `typeof import` exists for the compiler
   * only and loads nothing at run time.
   */
  [Name in keyof Exports as Exports[Name] extends { operationName: string } ? Name : never]: Exports[Name]
}
