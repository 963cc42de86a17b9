/*
 * Holds the classes whose instances put the application's routes into the router, and makes the
 * instances on request. The plugin in this folder takes the array and calls `install` on one after
 * another, so a place in the list is also a place in the order of registration. The plugin adds
 * its own home route after the whole list, and only if no module has registered that name. The
 * imports are static: loading this code loads the code of the listed modules, though a module
 * object does not exist until the function below is called.
 */
import { SupportModule } from '@/support/SupportModule'
import { HomeModule } from '@/home/pages/HomeModule'
import { SportlineHomeModule } from '@/home/pages/SportlineHomeModule'
import { SearchModule } from '@/home/search/SearchModule'
import { LoginModule } from '@/auth/login/LoginModule'
import { SimplifiedRegistrationModule } from '@/auth/registration/SimplifiedRegistrationModule'
import { OtpVerificationModule } from '@/auth/otp/OtpVerificationModule'
import { PinCodeModule } from '@/auth/pin-code/PinCodeModule'
import { RegistrationCompletionModule } from '@/auth/registration-completion/RegistrationCompletionModule'
import { RestorePasswordModule } from '@/auth/restore/RestorePasswordModule'
import { TFAModule } from '@/auth/two-factor/TFAModule'
import { BonusesModule } from '@/bonuses/BonusesModule'
import { ProfileBonusModule } from '@/bonuses/ProfileBonusModule'
import { CasinoGameModule } from '@/casino/game/CasinoGameModule'
import { DevToolsModule } from '@/devtools/DevToolsModule'
import { AffiliatesModule } from '@/gamification/affiliates/AffiliatesModule'
import { ReferralProgramModule } from '@/gamification/referral/ReferralProgramModule'
import { AchievementsModule } from '@/gamification/achievements/AchievementsModule'
import { FortuneWheelModule, FortuneWheelV2Module } from '@/gamification/games/wheels/FortuneWheelModules'
import { LootboxesModule } from '@/gamification/lootboxes/LootboxesModule'
import { OnboardingModule } from '@/gamification/onboarding/OnboardingModule'
import { RewardCenterModule } from '@/gamification/reward-center/RewardCenterModule'
import { SmarticoModule } from '@/gamification/smartico/SmarticoModule'
import { CasinoLoyaltyProgramModule } from '@/casino/lobby/loyalty/page/CasinoLoyaltyProgramModule'
import { CasinoPokerModule } from '@/casino/lobby/poker/CasinoPokerModule'
import { QuickBetsModule } from '@/casino/lobby/quick-games/QuickBetsModule'
import { CasinoLobbyModule } from '@/casino/lobby/page/CasinoLobbyModule'
import { CasinoGroupsModule } from '@/casino/lobby/providers/CasinoGroupsModule'
import { CustomTransactionHistoryModule } from '@/history/CustomTransactionHistoryModule'
import { CustomerNotificationsModule } from '@/notifications/CustomerNotificationsModule'
import { PushNotificationsModule } from '@/notifications/push/PushNotificationsModule'
import { PaymentsModule } from '@/payments/PaymentsModule'
import { AccessOptionsModule } from '@/profile/access-options/AccessOptionsModule'
import { VerifyEmailModule } from '@/profile/email-confirmation/VerifyEmailModule'
import { ProfileModule } from '@/profile/ProfileModule'
import { ThemeModule } from '@/profile/settings/theme/ThemeModule'
import { LandingsModule } from '@/promotions/LandingsModule'
import { PromotionsModule } from '@/promotions/PromotionsModule'
import {
  ResponsibleGamblingModule,
  ResponsibleGamblingModuleOld,
} from '@/responsible-gambling/ResponsibleGamblingModule'
import type { AppModule } from '@/routing/AppModule'
import { ErrorsModule } from '@/shell/errors/ErrorsModule'
import { NativeModule, NativeWelcomeOnboardingModule } from '@/shell/first-launch/NativeModules'
import { LocalizationModule } from '@/shell/language/LocalizationModule'
import { SportlineEventDetailsModule } from '@/sportline/event-details/routes/SportlineEventDetailsModule'
import { CybersportModule } from '@/sportline/pages/routes/CybersportModule'
import { SportlineModule } from '@/sportline/pages/routes/SportlineModule'
import { SportlineSportsModule } from '@/sportline/pages/routes/SportlineSportsModule'
import { SlipModule } from '@/slip/SlipModule'
import { CmsModule } from '@/support/cms/pages/CmsModule'
import { RulesModule } from '@/support/rules/RulesModule'

/** The order matters: of two routes with the same path, the one that was added first takes the address. */
const MODULES: readonly (new () => AppModule)[] = [
  LoginModule,
  SupportModule,
  HomeModule,
  SportlineHomeModule,
  ProfileModule,
  AchievementsModule,
  RewardCenterModule,
  ReferralProgramModule,
  OnboardingModule,
  FortuneWheelModule,
  ProfileBonusModule,
  SearchModule,
  CustomerNotificationsModule,
  PushNotificationsModule,
  ErrorsModule,
  AccessOptionsModule,
  LandingsModule,
  RulesModule,
  PaymentsModule,
  PinCodeModule,
  AffiliatesModule,
  ThemeModule,
  VerifyEmailModule,
  CustomTransactionHistoryModule,
  TFAModule,
  RestorePasswordModule,
  ResponsibleGamblingModuleOld,
  PromotionsModule,
  BonusesModule,
  CmsModule,
  OtpVerificationModule,
  LootboxesModule,
  LocalizationModule,
  DevToolsModule,
  SmarticoModule,
  SportlineModule,
  SportlineEventDetailsModule,
  SportlineSportsModule,
  CybersportModule,
  SlipModule,
  ResponsibleGamblingModule,
  QuickBetsModule,
  CasinoLoyaltyProgramModule,
  SimplifiedRegistrationModule,
  RegistrationCompletionModule,
  CasinoGameModule,
  CasinoGroupsModule,
  CasinoLobbyModule,
  CasinoPokerModule,
  FortuneWheelV2Module,
  NativeModule,
  NativeWelcomeOnboardingModule,
]

/**
 * Gives new instances at each call, so two routers that are set up one after the other, as in
 * tests, do not share module objects. Nothing is registered here: a route exists only after
 * `install` has been called with the router. The constructors run during this call and not when
 * the script loads, so whatever they read must be ready by then. They get no arguments, and the
 * type of the list refuses a class that demands one; the router reaches a module through the
 * options of `install`.
 */
export function getAppModules(): AppModule[] {
  // `map` keeps the order of the list, and the order of routes rests on that. LoginModule is at
  // index 0 and SupportModule at index 1, so the plugin calls the login's `install` first. Sorting
  // or grouping the result would change which route wins a shared path. Names work the other way
  // round in Vue Router: adding a route under a name that is taken removes the earlier one, so
  // there the later module wins.
  return MODULES.map((Module) => new Module())
}
