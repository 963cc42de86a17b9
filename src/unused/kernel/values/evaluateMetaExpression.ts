import { type TemplateParameters, parseMetaExpression } from '@/kernel/templates/metaExpression'

/** One expression's value. When not evaluating, only its syntax is checked. */
export function evaluateMetaExpression(source: string, parameters: TemplateParameters, isEvaluating = true): unknown {
  const expression = parseMetaExpression(source)
  return isEvaluating ? expression(parameters) : undefined
}
