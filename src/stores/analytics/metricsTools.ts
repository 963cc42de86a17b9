import { toBooleanOrText } from '@/kernel/text/conversions'

export type MetricsToolConfig = Record<string, string | number | boolean>

/** The set-up of the first tool of a type in the site configuration's list. */
export function getMetricsToolSetup<Setup>(
  type: string,
  tools?: readonly { type?: string; setup?: Setup }[],
): Setup | undefined {
  return tools?.find((tool) => tool.type === type)?.setup
}

function parseValue(text: string): string | number | boolean {
  const number = Number.parseInt(text, 10)
  return Number.isNaN(number) ? toBooleanOrText(text) : number
}

/** The server sends every option as a text; the tools want numbers and booleans. */
export function parseMetricsToolConfig(pairs: readonly { key?: string; value?: string }[] = []): MetricsToolConfig {
  return Object.fromEntries(pairs.flatMap(({ key, value = '' }) => (key ? [[key, parseValue(value)]] : [])))
}
