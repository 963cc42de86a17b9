import { trimTrailingSlashes } from '@/api/http/apiUrls'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { getUrl } from '@/kernel/values/getUrl'
import { isSchemeEnabled } from './backupConfig'

/** Where a domain came from. */
export enum DomainScheme {
  DEFAULT = 'd',
  STORAGE = 'a',
  DNS = 'g',
  DEPOSIT = 'm',
  CUSTOM = 'c',
  PERSONAL = 'p',
}

export interface DomainRecord {
  id: DomainScheme
  priority: number
  /** The origin. */
  value: string
  /** The source's name; it is not stored. */
  type?: string
  /** The customer must be logged in again on this origin before it is used. */
  doUpdateSession?: boolean
}

export type DomainTemplate = Omit<DomainRecord, 'value'>

export const DOMAIN_TEMPLATES = {
  default: { id: DomainScheme.DEFAULT, priority: 10, type: 'default' },
  storage: { id: DomainScheme.STORAGE, priority: 20, type: 'storage' },
  dns: { id: DomainScheme.DNS, priority: 30, type: 'dns' },
  deposit: { id: DomainScheme.DEPOSIT, priority: 40, type: 'deposit' },
  custom: { id: DomainScheme.CUSTOM, priority: 50, type: 'custom' },
  personal: { id: DomainScheme.PERSONAL, priority: 60, type: 'personal' },
} satisfies Record<string, DomainTemplate>

const LOOPBACK_HOST = /^(localhost|127(\.\d+){3}|\[::1\])$/

/** A backup domain gets the customer's password and a storage location supplies packages, so plain HTTP will not do. */
export function isSecureUrl(text: string): boolean {
  const url = getUrl(text)
  return url?.protocol === 'https:' || (url?.protocol === 'http:' && LOOPBACK_HOST.test(url.hostname))
}

/** A slash or a blank at the end would become a part of every path. */
export function makeDomainRecords(values: readonly string[], template: DomainTemplate): DomainRecord[] {
  const origins = values.filter(isSecureUrl).map((value) => trimTrailingSlashes(new URL(value).href))
  return [...new Set(origins)].map((value) => ({ ...template, value }))
}

export function getDefaultDomain(): DomainRecord {
  return { ...DOMAIN_TEMPLATES.default, value: getNativeAppConfig().apiDefaultOrigin }
}

export function getCustomDomains(values: readonly string[]): DomainRecord[] {
  return makeDomainRecords(values, DOMAIN_TEMPLATES.custom)
}

export function getPersonalDomains(values: readonly string[]): DomainRecord[] {
  return makeDomainRecords(values, DOMAIN_TEMPLATES.personal)
}

export function filterEnabledDomains(domains: readonly DomainRecord[]): DomainRecord[] {
  return domains.filter(({ id }) => isSchemeEnabled(id))
}

/** Highest first; equal priorities keep their order. */
export function sortDomainsByPriority(domains: readonly DomainRecord[]): DomainRecord[] {
  return [...domains].sort((a, b) => b.priority - a.priority)
}
