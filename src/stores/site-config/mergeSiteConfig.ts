import type { SiteConfig, SiteConfigAnswer } from '@/api/site-config/siteConfig'
import { isObject } from '@/kernel/guards/guards'

/** `fresh` without its nulls, and with every record and list that equals its counterpart in `held` taken from there. */
function reuseUnchanged(held: unknown, fresh: unknown): unknown {
  if (!isObject(fresh)) return fresh
  const isList = Array.isArray(fresh)
  const before = isObject(held) && Array.isArray(held) === isList ? held : undefined

  const entries: [string, unknown][] = []
  let isUnchanged = !!before
  for (const [name, value] of Object.entries(fresh)) {
    if (value == null) continue
    const key = isList ? String(entries.length) : name
    const kept = reuseUnchanged(before?.[key], value)
    isUnchanged &&= before?.[key] === kept
    entries.push([key, kept])
  }

  if (before && isUnchanged && Object.keys(before).length === entries.length) return before
  return isList ? entries.map(([, value]) => value) : Object.fromEntries(entries)
}

/**
 * Lays the blocks of an answer over the held ones, each block whole. Whatever did not change keeps its identity, the
 * record itself included, so a refresh wakes only the readers of what moved.
 */
export function mergeSiteConfig(held: SiteConfig, answer: SiteConfigAnswer): SiteConfig {
  // Login must never be left without captcha settings.
  const merged = { ...held, ...answer, captcha: answer.captcha ?? held.captcha }
  // The two types differ only in the nulls, which are gone.
  return Object.freeze(reuseUnchanged(held, merged) as SiteConfig)
}

/** The customer-specific app update is not for guests. */
export function withoutCustomerUpdate(answer: SiteConfigAnswer): SiteConfigAnswer {
  const { mobileAppCordova } = answer
  if (!mobileAppCordova) return answer

  const mobileAppUpdateConfigCustomerSpecific = {
    ...mobileAppCordova.mobileAppUpdateConfigCustomerSpecific,
    isUpdateAvailable: false,
    isApkUpdateMandatory: false,
  }
  return { ...answer, mobileAppCordova: { ...mobileAppCordova, mobileAppUpdateConfigCustomerSpecific } }
}
