/*
 * Checks the whole markup pipeline as text in and text out against a real hash router, so
 * rewritten addresses start with `#/` while `data-router-path` holds the path without the hash.
 * Two tables cover markup that changes and markup that must come back as it was. Strings are
 * compared exactly, so even the space left by a removed attribute counts.
 */
import { expect, test, vi } from 'vitest'
import { createRouter, createWebHashHistory } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { prepareCmsHtml, type CmsMarkupContext } from './prepareCmsHtml'

/**
 * Only the rules route exists. `/live` still works, because plain links are not looked up and a
 * `:to` with a path resolves without a match.
 */
const router = createRouter({
  history: createWebHashHistory('./'),
  routes: [{ name: RouteName.RULES, path: '/rules/:id?', component: {} }],
})

const prepare = (markup: string, context?: Partial<CmsMarkupContext>) =>
  prepareCmsHtml(markup, { router, getIconPath: (name) => `#${name.toLowerCase()}`, ...context })

// In the query case the router writes `Real+Madrid+%2B+1`; the pluses that stand for blanks become
// `%20`, and the real plus stays `%2B`.
test.each([
  ['<a class="x" href=/live?a=1>L</a>', '<a class="x" href="#/live?a=1" data-router-path="/live?a=1">L</a>'],
  ["<a href='#/live'>L</a>", '<a href="#/live" data-router-path="/live">L</a>'],
  ['<a href="/live" data-action="go">L</a>', '<a href="#/live" data-action="go">L</a>'],
  [
    `<router-link class="x" :to="{ name: this.$routeName.RULES, params: { id: 'a:b' }, }" id="y">R</router-link>`,
    '<a class="x" href="#/rules/a:b" data-router-path="/rules/a:b">R</a>',
  ],
  [
    `<router-link :to="{ path: '/live', query: { teams: 'Real Madrid + 1' } }">R</router-link>`,
    '<a href="#/live?teams=Real%20Madrid%20%2B%201" data-router-path="/live?teams=Real%20Madrid%20%2B%201">R</a>',
  ],
  [
    '<icon name="Star" size="24" class="x"\n title="t"></icon>',
    '<svg class="icon icon--size-24 x" title="t" width="24" height="24" aria-hidden="true"><use xlink:href="#star"></use></svg>',
  ],
  [`<VImage src = '/a.png' x1="/1.png" x1webp="/1.webp" alt="A"/>`, '<img src="/1.png" alt="A" class=" v-image">'],
  ['<p display-if="true">a</p><p display-if="{{cmsData.absent}}">b</p>', '<p >a</p><p style="display:none;">b</p>'],
  ['<p style="color:red" display-if="false">a</p>', '<p style="color:red;display:none;" >a</p>'],
])('rewrites %s', (markup, html) => {
  expect(prepare(markup)).toBe(html)
})

test.each([
  '<a href="#top">a</a><a href="//other.example/x">b</a><a href="mailto:a@mirk.example">c</a>',
  '<a data-href="/live" title="see href=/live">a</a>',
  '<abbr href="/live">a</abbr><icon-row name="star"></icon-row><VAccordionGroup>',
  '<VImage class="x" alt="no source"/>',
  '<b class="hint-block-link">no test locators</b>',
])('leaves %s alone', (markup) => {
  // The link locator is given without `hasTestLocators`, so it must have no effect.
  expect(prepare(markup, { linkTestEl: 'link' })).toBe(markup)
})

test('a placeholder value cannot add markup, leave its attribute or act as a replacement pattern', () => {
  // Holds both kinds of quote, a tag, and `$&`, which `String.replace` would expand if the value
  // were passed as a replacement string.
  const value = `"'><img src=x onerror=alert(1)> $&`
  const root = document.createElement('div')
  root.innerHTML = prepare(
    `<a href="/live?id={{metaData.value}}" title='{{cmsData.value}}'>{{ cmsData.value }}{{cmsData.constructor}}</a>`,
    { placeholders: { value }, metaData: { value } },
  )

  expect(root.querySelectorAll('*')).toHaveLength(1)
  // The text is the value alone, because `constructor` is not an own property of the placeholders
  // and is filled with nothing.
  expect(root.firstElementChild).toMatchObject({ textContent: value, title: value })
  // The placeholder was copied here unfilled by the link rewrite and got its value in the last
  // step.
  expect(root.firstElementChild?.getAttribute('data-router-path')).toBe(`/live?id=${value}`)
})

test.each(['{ name: $routeName.NOWHERE }', "{ name: 'unregistered' }", 'globalThis.wasRun = true'])(
  'the binding %s is logged and leads home',
  (binding) => {
    const log = vi.spyOn(logger, 'error').mockImplementation(() => {})
    expect(prepare(`<router-link :to="${binding}">x</router-link>`)).toBe('<a href="#/" data-router-path="/">x</a>')
    expect(log).toHaveBeenLastCalledWith('Failed to parse CMS router-link', expect.any(Error))
    // The third binding would create this property if it were run instead of read.
    expect(globalThis).not.toHaveProperty('wasRun')
  },
)

// The first link already has its hint locator when plain links are rewritten, so it does not get
// `l`.
test('with test locators on, hint links and plain links get theirs', () => {
  expect(
    prepare('<a class="x my__hint-block-link" href="#a"></a><a href="#b"></a>', {
      hasTestLocators: true,
      linkTestEl: 'l',
    }),
  ).toBe(
    '<a data-test-el="my-hint-block-link" class="x my__hint-block-link" href="#a"></a><a href="#b" data-test-el="l"></a>',
  )
})
