/*
 * Recognises a card's brand from the first digits of its number and gives the lengths that a
 * number of that brand may have. The result of getCardType can go straight into
 * getCardNumberLength, which accepts null as well.
 */
import { bindIsEnumValueType } from '@/kernel/guards/enumGuards'

/**
 * Holds more than getCardType can return: MASTER_CARD_NEW, AMERICAN_EXPRESS and
 * DINERS_CLUB_INTERNATIONAL have no row among the patterns.
 */
export enum PaymentsCardTypes {
  MASTER_CARD_NEW = 'MASTER_CARD_NEW',
  MASTER_CARD = 'MASTER_CARD',
  VISA_ELECTRON = 'VISA_ELECTRON',
  VISA = 'VISA',
  MAESTRO = 'MAESTRO',
  AMEX = 'AMEX',
  AMERICAN_EXPRESS = 'AMERICAN_EXPRESS',
  DINERS = 'DINERS',
  DINERS_CLUB_INTERNATIONAL = 'DINERS_CLUB_INTERNATIONAL',
  DISCOVER = 'DISCOVER',
  JCB = 'JCB',
  MIR = 'MIR',
  HUMO = 'HUMO',
  UZCARD = 'UZCARD',
}

export const isPaymentsCardTypes = bindIsEnumValueType(PaymentsCardTypes)

/** What the saved-card selector holds for "another card". It is never a card number. */
export const NEW_CARD_TOKEN = 'to_empty'

/** The first digits of each brand. Of two rows that match, the later one wins. */
export const CardTypesValidationPatterns: readonly (readonly [PaymentsCardTypes, RegExp])[] = [
  [PaymentsCardTypes.AMEX, /^3[47]/],
  [PaymentsCardTypes.DINERS, /^3(0[0-59]|[689]\d)/],
  [PaymentsCardTypes.DISCOVER, /^6(011\d\d|22(12[6-9]|1[3-9]\d|[2-8]\d\d|9[01]\d|92[0-5])|4[4-9]\d{3}|5\d{4})/],
  [PaymentsCardTypes.JCB, /^35(2[89]|[3-8]\d)/],
  [PaymentsCardTypes.MAESTRO, /^(5018|5020|5038|5612|5893|6304|0604|6390|67\d\d)/],
  [PaymentsCardTypes.VISA_ELECTRON, /^4(17500|026|405|508|844|913|917)/],
  [PaymentsCardTypes.VISA, /^4(?!17500|026|405|508|844|913|917)/],
  [PaymentsCardTypes.MIR, /^220[0-4]/],
  [PaymentsCardTypes.MASTER_CARD, /^(5[1-5]|22[2-9]|2[3-7])/],
  [PaymentsCardTypes.HUMO, /^9860/],
  [PaymentsCardTypes.UZCARD, /^(8600|5614)/],
]

/**
 * The answer can change while digits are added: "402" is VISA, but "4026" is VISA_ELECTRON,
 * because the VISA row excludes that prefix. A DISCOVER number needs six digits to match. A
 * missing number, or one that fits no row, gives null.
 */
export function getCardType(number: string | null | undefined): PaymentsCardTypes | null {
  return CardTypesValidationPatterns.filter(([, pattern]) => pattern.test(number ?? '')).at(-1)?.[0] ?? null
}

export function getCardNumberLength(brand?: PaymentsCardTypes | null): { minLength: number; maxLength: number } {
  switch (brand) {
    case PaymentsCardTypes.AMEX:
      return { minLength: 15, maxLength: 15 }
    case PaymentsCardTypes.DINERS:
      return { minLength: 14, maxLength: 19 }
    case PaymentsCardTypes.DISCOVER:
    case PaymentsCardTypes.JCB:
    case PaymentsCardTypes.MIR:
      return { minLength: 16, maxLength: 19 }
    case PaymentsCardTypes.VISA_ELECTRON:
    case PaymentsCardTypes.MASTER_CARD:
      return { minLength: 16, maxLength: 16 }
    case PaymentsCardTypes.VISA:
      return { minLength: 13, maxLength: 16 }
    // Serves an unknown brand and those without a case, such as MAESTRO or HUMO. The range of 12
    // to 19 encloses all the ranges above.
    default:
      return { minLength: 12, maxLength: 19 }
  }
}
