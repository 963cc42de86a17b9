// @vitest-environment node
import { expect, test } from 'vitest'
import { addSectionClasses, fillTranslations, removeBlanksBetweenTags } from './prepareHtml'

test('placeholders are filled in each of their spellings, with the translation taken literally', () => {
  // `$&` would insert the whole match if the translation were passed as a replacement string. The
  // third placeholder has a blank after its braces, which the pattern does not accept, so it
  // stays.
  expect(fillTranslations("{{$t('A')}} {{$t (' B ') }} {{ $t('C')}}", (key) => `$&${key}`)).toBe("$&A $&B {{ $t('C')}}")
})

test('blanks go between tags and stay within a text', () => {
  expect(removeBlanksBetweenTags('<p>a  b</p>\n  <p> c</p>')).toBe('<p>a  b</p><p> c</p>')
})

// In the second row the outer section has no classes, so the inner one gets them. `data-class`
// does not count as `class`.
test.each([
  ['<section id="a">', '<section class="x y" id="a">'],
  ['<section><section id="b" class="a">', '<section><section id="b" class="a x y">'],
  ['<section data-class="a">', '<section class="x y" data-class="a">'],
  ['<div class="a">', '<div class="a">'],
])('section classes turn %s into %s', (html, prepared) => {
  expect(addSectionClasses(html, ['x', 'y'])).toBe(prepared)
  expect(addSectionClasses(html, [])).toBe(html)
})
