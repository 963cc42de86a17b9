import { HttpClient } from '@/api/http/HttpClient'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { decodeBackupText } from '@/kernel/values/base64'
import { getBackupConfig } from './backupConfig'
import { backupDebug } from './backupDebug'
import { DOMAIN_TEMPLATES, isSecureUrl, makeDomainRecords, type DomainRecord } from './domainRecords'

export enum BackupFileType {
  DOMAIN = 'DOMAIN',
  FTP = 'FTP',
  APKVERSION = 'APKVERSION',
  APK = 'APK',
}

const withSlash = (url: string) => (url.endsWith('/') ? url : `${url}/`)
const splitList = (text = '') =>
  text
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean)

/** Whoever can change such a file chooses where the app goes, so it is only read over a secure connection. */
export async function fetchBackupFile(url: string): Promise<string> {
  if (!isSecureUrl(url)) throw new Error(`Insecure backup address: ${url}`)
  return ((await HttpClient.get(url)).data ?? '').trim()
}

export function getStorageFileUrl(storageUrl: string, fileType: BackupFileType): string {
  const { appBuildId, appStore, appSkin } = getNativeAppConfig()
  const type = fileType.toLowerCase()
  return `${withSlash(storageUrl)}${type}/${appBuildId}-${appStore}-${appSkin}.${type}?nocache=${Math.random()}`
}

/** Reads the storage locations that a meta file hides between "{{" and "}}". */
export function parseStorageUrlsFile(text: string): string[] {
  const hidden = /\{\{([\w\s=]+)\}\}/.exec(text)?.[1]
  if (!hidden) return []
  const locations = splitList(decodeBackupText(hidden.replace(/\s/g, '')))
  return locations.map((location) => `${withSlash(location)}backup/${getNativeAppConfig().env}`)
}

export function decodeMetaUrls(): string[] {
  return getNativeAppConfig().backupEndpoints.metaUrls.map((url) => decodeBackupText(url))
}

async function loadListedLocations(metaUrl: string): Promise<string[]> {
  try {
    return parseStorageUrlsFile(await fetchBackupFile(metaUrl))
  } catch (error) {
    backupDebug('Unable to load backup storage urls from:', metaUrl, error)
    return []
  }
}

/** The configured storage locations, then those that the meta files list. */
export async function loadBackupStorageUrls(): Promise<string[]> {
  const listed = await Promise.all(decodeMetaUrls().map(loadListedLocations))
  return [...new Set([...splitList(getBackupConfig().storage), ...listed.flat()])].filter(isSecureUrl)
}

async function loadDomainFile(storageUrl: string): Promise<string[]> {
  try {
    const domain = decodeBackupText(await fetchBackupFile(getStorageFileUrl(storageUrl, BackupFileType.DOMAIN))).trim()
    if (!isSecureUrl(domain)) throw new Error('Invalid domain')
    return [domain]
  } catch (error) {
    backupDebug('Unable to load backup domain from:', storageUrl, error)
    return []
  }
}

export async function loadStorageBackupDomains(): Promise<DomainRecord[]> {
  try {
    const domains = await Promise.all((await loadBackupStorageUrls()).map(loadDomainFile))
    return makeDomainRecords(domains.flat(), DOMAIN_TEMPLATES.storage)
  } catch (error) {
    backupDebug('Unable to load storage domains:', error)
    return []
  }
}
