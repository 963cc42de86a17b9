import { type Guard, isObject } from '@/kernel/guards/guards'

export interface JsonCircularOptions {
  /** Written in place of an object that was already met; `null` unless given. */
  circularPlaceholder?: unknown
}

export interface JsonStringifyOptions extends JsonCircularOptions {
  /** Survives cycles. `replacer` is then not used. */
  circular?: boolean
  replacer?: (key: string, value: unknown) => unknown
  /** The answer when writing fails. */
  defaultValue?: string
}

type JsonText = string | null | undefined

function createRepeatReplacer(placeholder: unknown = null) {
  const seen = new WeakSet<object>()
  return (_key: string, value: unknown) => {
    if (!isObject(value)) return value
    if (seen.has(value)) return placeholder
    seen.add(value)
    return value
  }
}

/** JSON in and out, without ever throwing. */
export class Json {
  /** Keeps parse and write failures off the console. */
  static silent = false

  static configure({ silent }: { silent?: boolean }): void {
    if (silent !== undefined) Json.silent = silent
  }

  /** Malformed text gives `defaultValue` or `null`; a value that the validator refuses always gives `null`. */
  static parse<T>(text: JsonText, options: { validator: Guard<T>; defaultValue?: NoInfer<T> | null }): T | null
  static parse(text: JsonText, options?: { validator?: (value: unknown) => boolean; defaultValue?: unknown }): unknown
  static parse(
    text: JsonText,
    { validator, defaultValue }: { validator?: (value: unknown) => boolean; defaultValue?: unknown } = {},
  ): unknown {
    try {
      const value: unknown = JSON.parse(String(text))
      if (!validator || validator(value)) return value
      console.warn('Unexpected parsed value')
      return null
    } catch (error) {
      if (!Json.silent) console.warn('Error parsing JSON:', error)
      return defaultValue ?? null
    }
  }

  /** A failure gives `defaultValue` or `null`; a value without a JSON form (a function) gives `undefined`. */
  static stringify(value: unknown, options: JsonStringifyOptions = {}): JsonText {
    try {
      return JSON.stringify(
        value,
        options.circular ? createRepeatReplacer(options.circularPlaceholder) : options.replacer,
      )
    } catch (error) {
      if (!Json.silent) console.warn('Error stringify JSON:', error)
      return options.defaultValue ?? null
    }
  }

  /** Writes each object once: any later meeting, on a cycle or in another branch, becomes the placeholder. */
  static stringifyCircular(value: unknown, { circularPlaceholder }: JsonCircularOptions = {}): string {
    return Json.stringify(value, { circular: true, circularPlaceholder }) ?? 'null'
  }
}
