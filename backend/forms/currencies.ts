/*
 * Answers which currencies a country offers, as pairs of code and display name in the listed
 * order.
 */
import type { CountryCurrency } from '@/api/types/auth/formOptions'

const NAMES = {
  '-': '—',
  AUD: 'Australian dollar',
  BRL: 'Brazilian real',
  CAD: 'Canadian dollar',
  EUR: 'Euro',
  GBP: 'Pound sterling',
  INR: 'Indian rupee',
  KZT: 'Kazakhstani tenge',
  USD: 'US dollar',
}

/**
 * Ties the lists below to `NAMES`, so a code without a display name does not compile.
 */
type Code = keyof typeof NAMES

const ELSEWHERE: Code[] = ['EUR', 'USD']

const BY_COUNTRY: Record<string, Code[] | undefined> = {
  AU: ['AUD'],
  BR: ['BRL'],
  CA: ['CAD', '-', 'USD'],
  DE: ['EUR'],
  GB: ['GBP', '-', 'EUR'],
  IN: ['INR'],
  // No accounts can be opened here.
  JP: [],
  KZ: ['KZT', '-', 'USD'],
  US: ['USD'],
}

export function getCountryCurrencies(countryCode: string): CountryCurrency[] {
  // The fallback is for unlisted countries only: `??` lets the empty list of JP through, so JP
  // gets no currencies rather than EUR and USD.
  return (BY_COUNTRY[countryCode.toUpperCase()] ?? ELSEWHERE).map((value) => ({ value, text: NAMES[value] }))
}
