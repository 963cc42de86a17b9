export enum DecodeSymbol {
  DEFAULT = '*',
  BULL = '•',
  ZERO = '0',
}

// The server stands one of these ideographs in for each hidden character of a phone number or e-mail address.
const HIDDEN_CHARACTER =
  /[亜哀挨愛曖悪握圧扱宛嵐安案暗以衣位囲医依委威為畏胃尉異移萎偉椅彙意違維慰遺緯域育一壱逸茨芋引印因咽姻員院淫陰飲隠韻右宇羽雨唄鬱畝浦運雲永泳英映栄営詠影鋭衛易疫益液駅悦越謁閲円延沿炎怨宴媛援園煙猿遠鉛塩]/g

/** Contact data as the server masks it, to be shown with a readable symbol for each hidden character. */
export class DecodeValue {
  private readonly symbol: DecodeSymbol

  constructor(
    private readonly value: string,
    { symbol = DecodeSymbol.DEFAULT }: { symbol?: DecodeSymbol } = {},
  ) {
    this.symbol = symbol
  }

  toDecodedString(): string {
    return this.value.replace(HIDDEN_CHARACTER, this.symbol)
  }
}

/** A phone number for display with its middle hidden: "+7 (912) ***-**-89". */
export function phoneNumberStarModifier({
  prefix = '',
  suffix = '',
}: { prefix?: string; suffix?: string } = {}): string {
  const digits = suffix.replaceAll(DecodeSymbol.BULL, DecodeSymbol.DEFAULT)
  const hasArea = digits.length >= 9
  const area = hasArea ? `(${digits.slice(0, 3)})` : ''
  const stars = '*'.repeat(hasArea ? digits.length - 8 : 2)
  const tail = hasArea ? digits.slice(-2) : digits.slice(5)
  return `+${prefix} ${area} ***-${stars}${tail ? `-${tail}` : ''}`
}

export function maskPhoneNumberForLog(text: string): string {
  if (text.length <= 4) return '*'.repeat(text.length)
  return `${text.slice(0, 2)}${'*'.repeat(text.length - 4)}${text.slice(-2)}`
}
