// oxfmt-ignore
const ISO_CODES = [
  'AD', 'AE', 'AF', 'AG', 'AI', 'AL', 'AM', 'AO', 'AQ', 'AR', 'AS', 'AT', 'AU', 'AW', 'AX', 'AZ', 'BA', 'BB',
  'BD', 'BE', 'BF', 'BG', 'BH', 'BI', 'BJ', 'BL', 'BM', 'BN', 'BO', 'BQ', 'BR', 'BS', 'BT', 'BV', 'BW', 'BY',
  'BZ', 'CA', 'CC', 'CD', 'CF', 'CG', 'CH', 'CI', 'CK', 'CL', 'CM', 'CN', 'CO', 'CR', 'CU', 'CV', 'CW', 'CX',
  'CY', 'CZ', 'DE', 'DJ', 'DK', 'DM', 'DO', 'DZ', 'EC', 'EE', 'EG', 'EH', 'ER', 'ES', 'ET', 'FI', 'FJ', 'FK',
  'FM', 'FO', 'FR', 'GA', 'GB', 'GD', 'GE', 'GF', 'GG', 'GH', 'GI', 'GL', 'GM', 'GN', 'GP', 'GQ', 'GR', 'GS',
  'GT', 'GU', 'GW', 'GY', 'HK', 'HM', 'HN', 'HR', 'HT', 'HU', 'ID', 'IE', 'IL', 'IM', 'IN', 'IO', 'IQ', 'IR',
  'IS', 'IT', 'JE', 'JM', 'JO', 'JP', 'KE', 'KG', 'KH', 'KI', 'KM', 'KN', 'KP', 'KR', 'KW', 'KY', 'KZ', 'LA',
  'LB', 'LC', 'LI', 'LK', 'LR', 'LS', 'LT', 'LU', 'LV', 'LY', 'MA', 'MC', 'MD', 'ME', 'MF', 'MG', 'MH', 'MK',
  'ML', 'MM', 'MN', 'MO', 'MP', 'MQ', 'MR', 'MS', 'MT', 'MU', 'MV', 'MW', 'MX', 'MY', 'MZ', 'NA', 'NC', 'NE',
  'NF', 'NG', 'NI', 'NL', 'NO', 'NP', 'NR', 'NU', 'NZ', 'OM', 'PA', 'PE', 'PF', 'PG', 'PH', 'PK', 'PL', 'PM',
  'PN', 'PR', 'PS', 'PT', 'PW', 'PY', 'QA', 'RE', 'RO', 'RS', 'RU', 'RW', 'SA', 'SB', 'SC', 'SD', 'SE', 'SG',
  'SH', 'SI', 'SJ', 'SK', 'SL', 'SM', 'SN', 'SO', 'SR', 'SS', 'ST', 'SV', 'SX', 'SY', 'SZ', 'TC', 'TD', 'TF',
  'TG', 'TH', 'TJ', 'TK', 'TL', 'TM', 'TN', 'TO', 'TR', 'TT', 'TV', 'TW', 'TZ', 'UA', 'UG', 'UM', 'US', 'UY',
  'UZ', 'VA', 'VC', 'VE', 'VG', 'VI', 'VN', 'VU', 'WF', 'WS', 'YE', 'YT', 'ZA', 'ZM', 'ZW',
] as const

/** Codes that are no countries of ISO 3166, and the sport line's regions that are no places. */
// oxfmt-ignore
const OTHER_CODES = [
  'SW', 'EN', 'SYC', 'EU', 'UN', 'XK', 'WORLD', 'OLYMPIAD', 'ATP_CHALLENGER_LEAGUES', 'ATP_LEAGUES',
  'ELECTRONIC_LEAGUES', 'ITF_LEAGUES', 'UTR_LEAGUES', 'WTA_125K_LEAGUES', 'WTA_LEAGUES',
] as const

/**
 * Builds an object in which each code is both key and value: ['CA', 'DE'] becomes { CA: 'CA', DE:
 * 'DE' }. Object.fromEntries knows its keys only as strings, so the cast restores the literal
 * names; without it the CountryCode type would widen to plain string. A code listed twice would
 * simply end as one entry.
 */
function nameThemselves<Code extends string>(codes: readonly Code[]) {
  return Object.fromEntries(codes.map((code) => [code, code])) as { readonly [Name in Code]: Name }
}

/** Made from lists: every list of events loads it, and an enum would spell each code twice. */
export const CountryCode = {
  ...nameThemselves([...ISO_CODES, ...OTHER_CODES]),
  ES_CT: 'ES-CT',
  GB_ENG: 'GB-ENG',
  GB_NIR: 'GB-NIR',
  GB_SCT: 'GB-SCT',
  GB_WLS: 'GB-WLS',
} as const

/**
 * The union of the values, not of the keys: 'GB-ENG' belongs to it, 'GB_ENG' does not. Type and
 * constant share a name, so one import serves for both.
 */
export type CountryCode = (typeof CountryCode)[keyof typeof CountryCode]

/**
 * Compares with the values, exactly and by case: 'CA' and 'ES-CT' pass, while 'ca', 'ES_CT' and
 * null do not. Names that objects inherit, such as 'toString', are refused as well, since only the
 * object's own values are searched.
 */
export function isCountryCode(value: unknown): value is CountryCode {
  return Object.values<unknown>(CountryCode).includes(value)
}
