import { type BuiltinConfig, getDefaultBuiltinConfig } from '@/kernel/config/builtinConfig'
import { getEnvironmentRecord } from '@/kernel/environment/environmentRecord'
import { isObject } from '@/kernel/guards/guards'

/** Settings that a host page placed beside the application: as texts to parse, and as ready values. */
export function findHostSettings(): { texts: unknown; values: unknown } {
  return { texts: globalThis.initConfig, values: globalThis.initConfigJson }
}

function parseHostValue(value: unknown): unknown {
  if (typeof value !== 'string') return value
  // A placeholder that the host's template engine left unfilled.
  if (value.startsWith('{{') && value.endsWith('}}')) return undefined
  try {
    return JSON.parse(value)
  } catch {
    return value
  }
}

function readEntries(source: unknown, parse = (value: unknown) => value): Record<string, unknown> {
  if (!isObject(source)) return {}
  const entries = Object.entries(source).map(([name, value]) => [name, parse(value)] as const)
  return Object.fromEntries(entries.filter(([, value]) => value != null && value !== ''))
}

/** The defaults with the host's values over them. */
export function readBuiltinConfig(): BuiltinConfig {
  const defaults = getDefaultBuiltinConfig()
  const { texts, values } = findHostSettings()
  if (!isObject(texts) && !isObject(values)) return defaults

  const host = { ...readEntries(texts, parseHostValue), ...readEntries(values) }
  return {
    ...defaults,
    ...host,
    ...(host.time !== undefined && { time: Number(host.time) }),
    isNT: Boolean(host.isNT || getEnvironmentRecord().IS_FEATURE_BUILD),
    theme: { ...defaults.theme, ...readEntries(host.theme, parseHostValue) },
    clientApiSettings: readEntries(host.clientApiSettings, parseHostValue),
  }
}
