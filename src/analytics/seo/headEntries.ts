import { type Guard, isArray, isRecord, isString } from '@/kernel/guards/guards'
import { logger } from '@/kernel/logging/logger'
import {
  isMetaPropertyWithName,
  isMetaTagProperty,
  isScriptMetaProperty,
  isTitleMetaProperty,
  type MetaEntry,
} from '@/vocabulary/routes/metaEntry'
import type { MetaParameters } from './metaParameters'
import type { TemplateCompiler } from './useSeoMetaStorage'
import type { SpintaxMetaInfo } from './useSpintaxSeoMetaData'

/** Types that a browser reads as data and never runs. */
const DATA_SCRIPT_TYPES = ['application/ld+json', 'application/json'] as const

export type MetaTag = { name: string; content: string } | { property: string; content: string }

/** A union, because the head manager types each kind of script apart. */
export type MetaScript = { textContent: string } & ({ type: 'application/ld+json' } | { type: 'application/json' })

export interface HeadSources {
  spintaxMetaInfo: SpintaxMetaInfo
  /** The route's configuration, as the server sent it. */
  metaInfoConfig: Record<string, unknown>
  metaParameters: MetaParameters
  fill: TemplateCompiler
}

function keepValid<Entry>(entries: unknown, isValid: Guard<Entry>, warning: string): Entry[] {
  return (isArray(entries) ? entries : []).filter((entry): entry is Entry => {
    if (isValid(entry)) return true
    logger.warn(warning, entry)
    return false
  })
}

function isDataScript(value: unknown): value is MetaEntry & Pick<MetaScript, 'type'> {
  return isScriptMetaProperty(value) && DATA_SCRIPT_TYPES.some((type) => type === value.type)
}

/**
 * The templates put texts between quotes, which a name must not be able to close. Numeric escapes are used because
 * they also outlast a template's own HTML escaping.
 */
function escapeJsonTexts(value: unknown): unknown {
  if (isArray(value)) return value.map(escapeJsonTexts)
  if (isRecord(value))
    return Object.fromEntries(Object.entries(value).map(([key, held]) => [key, escapeJsonTexts(held)]))
  if (!isString(value)) return value
  return value.replace(/["\\\p{Cc}]/gu, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`)
}

/** Empty when the page has no title of its own. */
export function getMetaTitle({
  spintaxMetaInfo,
  metaInfoConfig: { title },
  metaParameters,
  fill,
}: HeadSources): string {
  const first = isArray(title) ? title[0] : title
  const template = isTitleMetaProperty(first) ? first.content : first
  return spintaxMetaInfo.title[0]?.content || (isString(template) ? fill(template, metaParameters) : '')
}

export function getMetaTags({ spintaxMetaInfo, metaInfoConfig, metaParameters, fill }: HeadSources): MetaTag[] {
  const tags = new Map<string, MetaTag>()
  for (const tag of spintaxMetaInfo.meta) if (tag.content) tags.set(tag.name, tag)

  for (const tag of keepValid(metaInfoConfig.meta, isMetaTagProperty, 'Unexpected meta property value')) {
    const key = isMetaPropertyWithName(tag) ? tag.name : tag.property
    if (tags.has(key)) continue
    const content = fill(tag.content ?? '', metaParameters)
    tags.set(key, isMetaPropertyWithName(tag) ? { name: key, content } : { property: key, content })
  }
  return [...tags.values()]
}

/** The plain scripts, then one script for each element of the list parameter that a `template` names. */
export function getMetaScripts({ metaInfoConfig, metaParameters, fill }: HeadSources): MetaScript[] {
  const plain: MetaScript[] = []
  const repeated: MetaScript[] = []
  const scripts = keepValid(metaInfoConfig.script, isDataScript, 'Unexpected meta script property value')
  for (const { type, content = '', template } of scripts) {
    const render = (parameters: unknown) => {
      const escaped = escapeJsonTexts(parameters)
      return { type, textContent: fill(content, isRecord(escaped) ? escaped : {}) }
    }
    const list = template && metaParameters[template]
    if (!template) plain.push(render(metaParameters))
    else if (isArray(list)) repeated.push(...list.map(render))
  }
  return [...plain, ...repeated]
}
