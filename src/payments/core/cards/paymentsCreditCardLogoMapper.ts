/*
 * Picks the logo for a card brand. A brand outside the known card types, null and undefined
 * included, gets the unknown-card logo, so a caller can pass on whatever the server named.
 */
import { Theme } from '@/kernel/enums/Theme'
import { isPaymentsCardTypes, PaymentsCardTypes } from './cardBrands'
import { LogoName } from './LogoName'

/**
 * The Record type demands an entry for every card type, so a new one doesn't compile until it has
 * a logo. Older and newer names of one brand share a logo.
 */
const LOGOS: Record<PaymentsCardTypes, LogoName> = {
  [PaymentsCardTypes.MASTER_CARD_NEW]: LogoName.CARD_MASTERCARD,
  [PaymentsCardTypes.MASTER_CARD]: LogoName.CARD_MASTERCARD,
  [PaymentsCardTypes.VISA_ELECTRON]: LogoName.CARD_VISA_ELECTRON,
  [PaymentsCardTypes.VISA]: LogoName.CARD_VISA,
  [PaymentsCardTypes.MAESTRO]: LogoName.CARD_MAESTRO,
  [PaymentsCardTypes.AMEX]: LogoName.CARD_AMEX,
  [PaymentsCardTypes.AMERICAN_EXPRESS]: LogoName.CARD_AMEX,
  [PaymentsCardTypes.DINERS]: LogoName.CARD_DINERS,
  [PaymentsCardTypes.DINERS_CLUB_INTERNATIONAL]: LogoName.CARD_DINERS,
  [PaymentsCardTypes.DISCOVER]: LogoName.CARD_DISCOVER,
  [PaymentsCardTypes.JCB]: LogoName.CARD_JCB,
  [PaymentsCardTypes.MIR]: LogoName.CARD_MIR,
  [PaymentsCardTypes.HUMO]: LogoName.CARD_HUMO,
  [PaymentsCardTypes.UZCARD]: LogoName.CARD_UZCARD_DARK,
}

/**
 * Only UZCARD depends on the theme: without a theme, or with any but the light one, it gets the
 * dark logo of the table.
 */
export function paymentsCreditCardLogoMapper(brand: string | null | undefined, theme?: Theme): { name: LogoName } {
  if (brand === PaymentsCardTypes.UZCARD && theme === Theme.LIGHT) return { name: LogoName.CARD_UZCARD_LIGHT }
  return { name: isPaymentsCardTypes(brand) ? LOGOS[brand] : LogoName.CREDIT_CARD_UNKNOWN }
}
