/** The record that a template reads as `data`. */
export type TemplateParameters = Readonly<Record<string, unknown>>

export type MetaExpression = (parameters: TemplateParameters) => unknown

/**
 * The sticky flag ends the matching at the first character that starts no token. Leading blanks
 * belong to each match, so that the match lengths can be added up later.
 */
const EXPRESSION_TOKEN = /\s*([a-z$_][\w$]*|'(?:[^'\\]|\\[\\'"])*'|"(?:[^"\\]|\\[\\'"])*"|\|\||[().])/giy
const CASE_METHODS = ['toLowerCase', 'toUpperCase'] as const

/**
 * Parses an expression of the template language; anything outside it is a `SyntaxError`.
 *
 *     alternatives = caseChange { "||" caseChange }
 *     caseChange   = operand { "." ( "toLowerCase" | "toUpperCase" ) "(" ")" }
 *     operand      = "(" alternatives ")" | quoted text | "data" "." name
 */
export function parseMetaExpression(source: string): MetaExpression {
  const text = source.trim()
  const matches = [...text.matchAll(EXPRESSION_TOKEN)]
  const tokens = matches.map(([, token]) => token)
  let position = 0

  function fail(): never {
    throw new SyntaxError(`Unsupported meta template expression: ${source}`)
  }

  // A refused token leaves the position alone, so callers can try one token after another.
  function accept(token: string): boolean {
    if (tokens[position] !== token) return false
    position++
    return true
  }

  function parseOperand(): MetaExpression {
    if (accept('(')) {
      const inner = parseAlternatives()
      return accept(')') ? inner : fail()
    }
    if (accept('data')) {
      // The token after the dot may also be a quoted text or a bracket, which the next check
      // refuses.
      const name = accept('.') ? tokens[position++] : undefined
      if (!name || !/^[\w$]+$/.test(name)) fail()
      // Own fields only: a template must never reach a prototype.
      return (parameters) => (Object.hasOwn(parameters, name) ? parameters[name] : undefined)
    }
    const quoted = tokens[position++]
    if (!quoted || !/^['"]/.test(quoted)) fail()
    const value = quoted.slice(1, -1).replace(/\\(.)/g, '$1')
    return () => value
  }

  function parseCaseChange(): MetaExpression {
    let expression = parseOperand()
    while (accept('.')) {
      const method = CASE_METHODS.find(accept)
      if (!method || !accept('(') || !accept(')')) fail()
      const operand = expression
      // The type is known only at render time, so a non-text fails here with a `TypeError` and not
      // while parsing.
      expression = (parameters) => {
        const value = operand(parameters)
        if (typeof value === 'string') return value[method]()
        throw new TypeError(`Cannot change case of ${String(value)} in meta template expression: ${source}`)
      }
    }
    return expression
  }

  function parseAlternatives(): MetaExpression {
    const first = parseCaseChange()
    if (!accept('||')) return first
    const rest = parseAlternatives()
    // Gives the first truthy value itself, not a boolean; the right side is not evaluated when the
    // left one suffices.
    return (parameters) => first(parameters) || rest(parameters)
  }

  // For `data.name + 1` the matches cover 9 of 13 characters, so it is refused before parsing.
  const isFullyTokenized = matches.reduce((length, [match]) => length + match.length, 0) === text.length
  const expression = isFullyTokenized ? parseAlternatives() : fail()
  // Leftover tokens are an error: `data.name data.name` stops at token 3 of 6.
  return position === tokens.length ? expression : fail()
}
