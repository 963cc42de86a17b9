import { hashString } from '@/kernel/values/hashString'
import { logger } from '@/kernel/logging/logger'
import type { TemplateParameters } from './metaExpression'
import { interpolateMetaTemplate } from './templateCompiler'

const LOGGED_TEXT_LENGTH = 200

const unsupportedTemplates = new Set<string>()
const loggedTemplates = new Set<string>()

/** Only "<%" tags make a template: a text with nothing but `${…}` is plain text. */
export function hasMetaParametersPlaceholders(text: string): boolean {
  return /<%[^%<>]+%>/.test(text)
}

/** Logs the first failure of each template; the head renders the same one again on every change. */
export function logTemplateFailure(template: string, error: unknown): void {
  if (loggedTemplates.has(template)) return
  loggedTemplates.add(template)
  try {
    const reason = error instanceof Error ? `${error.name}: ${error.message}` : String(error)
    logger.error('Meta template compilation failed', {
      templateHash: hashString(template),
      templateLength: template.length,
      templateStart: template.slice(0, LOGGED_TEXT_LENGTH),
      error: reason.slice(0, LOGGED_TEXT_LENGTH),
    })
  } catch (logError) {
    logger.error('Meta template compilation log error', logError)
  }
}

/** Fills a text of the page head. Never fails: a template that cannot be rendered gives an empty text. */
export function replaceMetaParametersPlaceholders(
  text: string | null | undefined,
  parameters?: TemplateParameters | null,
): string {
  if (!text || !hasMetaParametersPlaceholders(text)) return text ?? ''
  if (!parameters || Object.keys(parameters).length === 0 || unsupportedTemplates.has(text)) return ''
  try {
    return interpolateMetaTemplate(text, parameters)
  } catch (error) {
    // Any other failure depends on the parameters, and the next ones may do.
    if (error instanceof SyntaxError) unsupportedTemplates.add(text)
    logTemplateFailure(text, error)
    return ''
  }
}
