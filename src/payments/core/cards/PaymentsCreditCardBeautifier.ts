/*
 * Builds a short label for a saved card from its type and its masked number, with options laid
 * over the defaults for the star and the lengths.
 */
import { PaymentsCardTypes } from './cardBrands'

const DEFAULT_OPTIONS = { tokenStar: '•', maxNumberOfTokenStars: 4, maxNumbersLength: 4 }

/** The types whose own words are their name. A saved card may have one that no number is recognised as. */
const SPELLED_TYPES = new Set([
  'MAESTRO',
  'DISCOVER',
  'VISA_ELECTRON',
  'VISA',
  'AMERICAN_EXPRESS',
  'CHINA_UNIONPAY',
  'DINERS_CLUB_CARTE_BLANCHE',
  'DINERS_CLUB_ENROUTE',
  'DINERS_CLUB_INTERNATIONAL',
  'INTER_PAYMENT_TM',
  'INSTA_PAYMENT',
  'LASER',
  'DANKORT',
  'SOLO',
  'SWITCH',
  'UATP',
  'MIR',
])

/** Names a saved card: "Visa •••• 1111". */
export class PaymentsCreditCardBeautifier {
  private readonly options: typeof DEFAULT_OPTIONS

  constructor(
    private readonly type: string,
    private readonly pan: string,
    options: Partial<typeof DEFAULT_OPTIONS> = {},
  ) {
    this.options = { ...DEFAULT_OPTIONS, ...options }
  }

  getName(): string {
    return `${this.typeToString()} ${this.panToString()}`
  }

  typeToString(): string {
    return this.getCreditCardType()
  }

  panToString(): string {
    return this.getCreditCardToken()
  }

  getCreditCardType(): string {
    const { type } = this
    // Both codes share one name; spelled out by toLowerNoDash, the second would read "Master Card
    // New".
    if (type === PaymentsCardTypes.MASTER_CARD || type === PaymentsCardTypes.MASTER_CARD_NEW) return 'MasterCard'
    // Returned as it is, because toLowerNoDash would make it "Jcb".
    if (type === PaymentsCardTypes.JCB) return type
    return SPELLED_TYPES.has(type) ? this.toLowerNoDash() : ''
  }

  getCreditCardToken(): string {
    const { tokenStar, maxNumberOfTokenStars, maxNumbersLength } = this.options
    // "411111******1111" is cut after its last star to "1111". Without a star lastIndexOf gives
    // -1, so the cut starts at 0 and the last four characters of the whole number remain.
    const lastDigits = this.pan.slice(this.pan.lastIndexOf('*') + 1).slice(-maxNumbersLength)
    return `${tokenStar.repeat(maxNumberOfTokenStars)} ${lastDigits}`
  }

  /**
   * "VISA_ELECTRON" becomes "Visa Electron".
   */
  toLowerNoDash(): string {
    return this.type
      .split('_')
      .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
      .join(' ')
  }
}
