/*
 * Compiles a template in one pass over its tags into a list of small render functions, which are
 * run and joined for each set of parameters. Text and output tags become pieces of the innermost
 * open branch, or of the root when no block is open. Expressions are parsed during compilation, so
 * a syntax error surfaces even in a branch that would never be rendered.
 */
import { escapeHtml } from '@/kernel/html/htmlEntities'
import { parseMetaExpression, type MetaExpression, type TemplateParameters } from './metaExpression'

export type RenderTemplate = (parameters: TemplateParameters) => string

interface Branch {
  /** Absent for `else`. */
  condition?: MetaExpression
  body: RenderTemplate[]
}

/**
 * The plain statement form comes last because it would also match the `<%-` and `<%=` tags.
 */
const TEMPLATE_TAG = /<%-(?<escaped>.+?)%>|<%=(?<raw>.+?)%>|\$\{(?<braced>[^}]+)\}|<%(?<statement>.+?)%>/gs
/**
 * The greedy group runs to the last bracket before the brace, so `if ((data.name)) {` yields
 * `(data.name)`.
 */
const IF = /^if\s*\((.+)\)\s*\{$/s
const ELSE_IF = /^\}\s*else\s+if\s*\((.+)\)\s*\{$/s
const ELSE = /^\}\s*else\s*\{$/

/**
 * Keeps the sign of a negative zero at any depth, which `String` drops: `[1, null, [-0]]` becomes
 * `1,,-0`.
 */
function toEscapableText(value: unknown): string {
  if (Array.isArray(value)) return value.map(toEscapableText).join(',')
  return Object.is(value, -0) ? '-0' : String(value ?? '')
}

function compileOutput(source: string, isEscaped: boolean): RenderTemplate {
  const expression = parseMetaExpression(source)
  return isEscaped
    ? (parameters) => escapeHtml(toEscapableText(expression(parameters)))
    : (parameters) => String(expression(parameters) ?? '')
}

function render(body: readonly RenderTemplate[], parameters: TemplateParameters): string {
  return body.map((piece) => piece(parameters)).join('')
}

function renderBlock(branches: readonly Branch[], parameters: TemplateParameters): string {
  // Stops at the first match, so a later condition that would throw is not evaluated.
  const branch = branches.find(({ condition }) => !condition || condition(parameters))
  return branch ? render(branch.body, parameters) : ''
}

/**
 * Turns a template into a function that renders it. Templates come from the server, so they are interpreted and
 * never run as code. The tags are `<%= raw %>`, `${raw}`, `<%- escaped %>` and `<% if (…) { %>` with its
 * `else if`, `else` and closing brace; anything else is a `SyntaxError`.
 */
export function compileLodashTemplate(template: string): RenderTemplate {
  const root: RenderTemplate[] = []
  const openBlocks: Branch[][] = []

  function append(piece: RenderTemplate) {
    const body = openBlocks.at(-1)?.at(-1)?.body ?? root
    body.push(piece)
  }

  function appendText(text: string) {
    append(() => text)
  }

  function applyStatement(statement: string, tag: string) {
    const condition = IF.exec(statement)?.[1]
    if (condition) {
      const branches: Branch[] = [{ condition: parseMetaExpression(condition), body: [] }]
      // Appended before the block is opened; otherwise the block would become a piece of its own
      // first branch. The closure reads `branches` at render time, when the later branches have
      // been added.
      append((parameters) => renderBlock(branches, parameters))
      openBlocks.push(branches)
      return
    }
    const block = openBlocks.at(-1)
    // False without an open block and after an `else`, whose branch has no condition, so nothing
    // but a closing brace can follow an `else`.
    const canBranch = block?.at(-1)?.condition !== undefined
    const alternative = ELSE_IF.exec(statement)?.[1]
    if (block && statement === '}') openBlocks.pop()
    else if (canBranch && alternative) block?.push({ condition: parseMetaExpression(alternative), body: [] })
    else if (canBranch && ELSE.test(statement)) block?.push({ body: [] })
    else throw new SyntaxError(`Unsupported meta template tag: ${tag}`)
  }

  let textStart = 0
  for (const match of template.matchAll(TEMPLATE_TAG)) {
    const { escaped, raw, braced, statement = '' } = match.groups ?? {}
    appendText(template.slice(textStart, match.index))
    textStart = match.index + match[0].length

    const output = escaped ?? raw ?? braced
    if (output === undefined) applyStatement(statement.trim(), match[0])
    else append(compileOutput(output, escaped !== undefined))
  }
  // Checked before the trailing text is appended, which therefore lands in the root.
  if (openBlocks.length > 0) throw new SyntaxError('Unclosed if block in meta template')
  appendText(template.slice(textStart))

  return (parameters) => render(root, parameters)
}

/** Renders a template once. Fails with a `SyntaxError`, or a `TypeError` for a case change of a non-text. */
export function interpolateMetaTemplate(template: string, parameters: TemplateParameters): string {
  return compileLodashTemplate(template)(parameters)
}
