/** Currency coins; `coin-k` is the coin of the loyalty points. */
export const CoinIconName = {
  COIN_AZN: 'coin-azn',
  COIN_BRL: 'coin-brl',
  COIN_BSF: 'coin-bsf',
  COIN_BTC: 'coin-btc',
  COIN_BYN: 'coin-byn',
  COIN_CNY: 'coin-cny',
  COIN_CZK: 'coin-czk',
  COIN_DKK: 'coin-dkk',
  COIN_ETH: 'coin-eth',
  COIN_EUR: 'coin-eur',
  COIN_GBP: 'coin-gbp',
  COIN_INR: 'coin-inr',
  COIN_JPY: 'coin-jpy',
  COIN_K: 'coin-k',
  COIN_KGS: 'coin-kgs',
  COIN_KZT: 'coin-kzt',
  COIN_LTC: 'coin-ltc',
  COIN_MDL: 'coin-mdl',
  COIN_PEN: 'coin-pen',
  COIN_PLN: 'coin-pln',
  COIN_RUB: 'coin-rub',
  COIN_TJS: 'coin-tjs',
  COIN_TMT: 'coin-tmt',
  COIN_TRY: 'coin-try',
  COIN_TWD: 'coin-twd',
  COIN_UAH: 'coin-uah',
  COIN_USD: 'coin-usd',
  COIN_UZS: 'coin-uzs',
  COIN_AUD: 'coin-aud',
  COIN_NZD: 'coin-nzd',
  COIN_VND: 'coin-vnd',
  COIN_THB: 'coin-thb',
} as const

/**
 * Type and table share one name: as a type it is the union of texts such as 'coin-eur', and a coin
 * added to the table joins it by itself.
 */
export type CoinIconName = (typeof CoinIconName)[keyof typeof CoinIconName]

/**
 * Tests for a key such as COIN_EUR, not for the text coin-eur. Inherited names such as toString
 * are refused, which the in operator would accept.
 */
export function isCoinIconKey(key: string): key is keyof typeof CoinIconName {
  return Object.hasOwn(CoinIconName, key)
}
