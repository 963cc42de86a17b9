/*
 * Checks the template language through the compiler, then the filling of page head texts with its
 * logging. The first part separates templates that render from those that are refused while
 * compiling. The second part expects no exceptions, only empty texts and log entries.
 */
import { describe, expect, test, vi } from 'vitest'
import { logger } from '@/kernel/logging/logger'
import { evaluateMetaExpression } from '@/unused/kernel/values/evaluateMetaExpression'
import { replaceMetaParametersPlaceholders } from './metaPlaceholders'
import { compileLodashTemplate } from './templateCompiler'

/**
 * Each field serves a case: `tag` has the characters that escaping changes, `empty` and `none` are
 * falsy, `count` is no text, and `list` nests a negative zero.
 */
const data = { name: 'Ada', tag: `<b a="'">&`, empty: '', none: null, count: 3, list: [1, null, [-0]] }

describe('the template language', () => {
  // Where `data.count.toUpperCase()` stands behind a truthy value or a matched branch, the row
  // passes only because it is not evaluated. The last row reads inherited names, which count as
  // absent.
  test.each([
    ['<%= data.tag %>|${data.count}', `<b a="'">&|3`],
    ['<%- data.tag %>', '&lt;b a=&quot;&#39;&quot;&gt;&amp;'],
    ['<%- data.list %>', '1,,-0'],
    ['[<%= data.none %><%- data.missing %>]', '[]'],
    [`<%= data.empty || data.missing || 'it\\'s "me"' %>`, `it's "me"`],
    ['<%= (data.empty || data.name).toUpperCase() %> <%=\n data . name.toLowerCase( ) %>', 'ADA ada'],
    ['<%= data.name || data.count.toUpperCase() %>', 'Ada'],
    ['<% if (data.empty) { %>a<% } else if ((data.name)) { %>b<% } else { %>c<% } %>!', 'b!'],
    ['<% if (data.name) { %>a<% } else if (data.count.toUpperCase()) { %>b<% } %>', 'a'],
    ['<% if (data.none) { %><% if (data.none) { %>a<% } else { %>b<% } %><% }else{ %>c<% } %>', 'c'],
    ['[<%= data.constructor %><%= data.__proto__ %><%= data.toString %>]', '[]'],
  ])('%s renders as %s', (template, expected) => {
    expect(compileLodashTemplate(template)(data)).toBe(expected)
  })

  test.each([
    '<%= data.a.b %>',
    '<%= data %>',
    `<%= data.'name' %>`,
    '<%= window.location %>',
    `<%= data.name.constructor('alert(1)') %>`,
    `<%= data['name'] %>`,
    '<%= data.name + 1 %>',
    '<%= data.name data.name %>',
    '<%= (data.name %>',
    '<%= data.name || %>',
    `<%= 'a\\n' %>`,
    '<% alert(1) %>',
    '<% } %>',
    '<% if (data.name) { %>',
    '<% if (data.name) { %><% } else { %><% } else { %><% } %>',
    '<% if (data.none) { %><%= 1 %><% } %>',
  ])('%s is refused', (template) => {
    // Nothing is rendered here, so the error must come from compiling alone, even for the bad
    // output inside a branch that is not taken.
    expect(() => compileLodashTemplate(template)).toThrow(SyntaxError)
  })

  test('an expression that is not evaluated is only checked', () => {
    // `count` is a number, so the case change would throw if evaluated; `trim` below is refused
    // while parsing.
    expect(evaluateMetaExpression('data.count.toUpperCase()', data, false)).toBeUndefined()
    expect(() => evaluateMetaExpression('data.count.toUpperCase()', data)).toThrow(TypeError)
    expect(() => evaluateMetaExpression('data.count.trim()', data, false)).toThrow(SyntaxError)
  })
})

describe('texts of the page head', () => {
  // Without a `<%` tag the text stays as it is, `${…}` included; with one, both forms are filled.
  test.each([
    [undefined, data, ''],
    ['Hi ${data.name}', data, 'Hi ${data.name}'],
    ['${data.name} <%= data.count %>', data, 'Ada 3'],
    ['Hi <%= data.name %>', {}, ''],
    ['Hi <%= data.name %>', undefined, ''],
  ])('%j is filled', (text, parameters, expected) => {
    expect(replaceMetaParametersPlaceholders(text, parameters)).toBe(expected)
  })

  test('a broken template gives an empty text and is logged once', () => {
    const error = vi.spyOn(logger, 'error').mockReturnValue()
    // The 300 letters take the template past the 200 characters that the log keeps of its start.
    const template = `<% if (data.name) { %>${'x'.repeat(300)}`

    // The second call returns early, since the syntax error put the template among the unsupported
    // ones.
    expect([1, 2].map(() => replaceMetaParametersPlaceholders(template, data))).toEqual(['', ''])
    expect(error).toHaveBeenCalledExactlyOnceWith('Meta template compilation failed', {
      templateHash: expect.stringMatching(/^[\da-f]{32}$/),
      templateLength: template.length,
      templateStart: template.slice(0, 200),
      error: 'SyntaxError: Unclosed if block in meta template',
    })
  })

  test('a template that failed on its parameters is tried again with the next', () => {
    const error = vi.spyOn(logger, 'error').mockReturnValue()
    const render = (count: unknown) => replaceMetaParametersPlaceholders('<%= data.count.toUpperCase() %>', { count })

    // A `TypeError` does not mark the template as unsupported, so `two` still renders. Both
    // numbers fail, but the failure of one template is logged once.
    expect([1, 2, 'two'].map(render)).toEqual(['', '', 'TWO'])
    expect(error).toHaveBeenCalledOnce()
  })
})
