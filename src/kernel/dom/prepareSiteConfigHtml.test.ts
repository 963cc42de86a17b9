// @vitest-environment node
import { expect, test } from 'vitest'
import { prepareSiteConfigHtml } from './prepareSiteConfigHtml'

// Fragments stay unchanged; a document keeps only what its body holds, line breaks included, and
// an empty body gives '', not the whole document.
test.each([
  ['<p>Rules</p>', '<p>Rules</p>'],
  ['<html><head><title>x</title></head><BODY class="a">\n<p>Rules</p>\n</BODY></html>', '\n<p>Rules</p>\n'],
  ['<html><body></body></html>', ''],
])('%j is shown as %j', (html, content) => {
  expect(prepareSiteConfigHtml(html)).toBe(content)
})
