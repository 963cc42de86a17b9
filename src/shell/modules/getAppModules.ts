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
import { ProfileBonusModule } from '@/bonuses/ProfileBonusModule'
import { CustomTransactionHistoryModule } from '@/history/CustomTransactionHistoryModule'
import { CustomerNotificationsModule } from '@/notifications/CustomerNotificationsModule'
import { PaymentsModule } from '@/payments/PaymentsModule'
import { ProfileModule } from '@/profile/ProfileModule'
import { ThemeModule } from '@/profile/settings/theme/ThemeModule'
import { LandingsModule } from '@/promotions/LandingsModule'
import type { AppModule } from '@/routing/AppModule'
import { ErrorsModule } from '@/shell/errors/ErrorsModule'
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
  HomeModule,
  SportlineHomeModule,
  ProfileModule,
  ProfileBonusModule,
  SearchModule,
  CustomerNotificationsModule,
  ErrorsModule,
  LandingsModule,
  RulesModule,
  PaymentsModule,
  PinCodeModule,
  ThemeModule,
  CustomTransactionHistoryModule,
  TFAModule,
  RestorePasswordModule,
  CmsModule,
  OtpVerificationModule,
  LocalizationModule,
  SportlineModule,
  SportlineEventDetailsModule,
  SportlineSportsModule,
  CybersportModule,
  SlipModule,
  SimplifiedRegistrationModule,
  RegistrationCompletionModule,
]

export function getAppModules(): AppModule[] {
  return MODULES.map((Module) => new Module())
}
