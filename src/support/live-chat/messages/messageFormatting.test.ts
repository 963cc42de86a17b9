/*
 * Pins down three text steps of the chat window. The first table feeds raw message texts to the
 * step before sanitising, the single case puts link attachments back into a text, and the last
 * table shortens file names for display. Each case calls its function directly and compares the
 * whole result.
 */
import { expect, test } from 'vitest'
import { toUncleanedHtml } from './getFormattedText'
import { processMessageWithLinks } from './processMessageWithLinks'
import { getFormattedFileName } from '@/support/live-chat/files/fileLooks'

// The sanitiser that follows these steps works only in a browser: see the chat's journeys.
test.each([
  { name: 'markup', text: '<b>1 & 2</b>', html: '&lt;b&gt;1 &amp; 2&lt;/b&gt;' },
  { name: 'a broken link alone', text: ' &lt;a href=&quot;&lt;/a&gt; ', html: '' },
  { name: 'line breaks', text: 'a \r\n\r\n b\n\rc', html: 'a<br><br>b<br>c' },
  {
    name: 'an anchor encoded twice',
    text: '&amp;lt;a href=&amp;#34;/x&amp;#34;&amp;gt;x&amp;lt;/a&amp;gt;',
    html: '<a href="/x">x</a>',
  },
  {
    name: 'an anchor inside an address',
    text: `<a href="<a href='/x' target='_top'>in</a>">out</a>`,
    html: '<a href="/x" target="_top">out</a>',
  },
  {
    name: 'an address beside an anchor',
    text: '<a href="https://a.test">https://a.test</a> me@b.test',
    html: '<a href="https://a.test">https://a.test</a> <a href="mailto:me@b.test">me@b.test</a>',
  },
])('a message with $name', ({ text, html }) => {
  expect(toUncleanedHtml(text)).toBe(html)
})

test('links among the attachments fill the gaps of the text, and the rest follow it', () => {
  const document = { url: 'https://a.test/terms.PDF', name: 'Terms' }
  // The name with $& shows that a label is put in literally: given as a plain replacement string,
  // it would turn into the matched gap.
  const files = [{ url: 'https://a.test/1', name: '$& one' }, document, { url: 'www.b.test', name: '' }]
  const anchor = (href: string, label: string) => `<a href="${href}" target="_blank" rel="noopener">${label}</a>`

  // The text has one gap of two blanks. The first link fills it, the second finds none and is
  // joined to the end.
  expect(processMessageWithLinks('See  now', files)).toEqual({
    textWithLinks: `See ${anchor('https://a.test/1', '$& one')} now ${anchor('https://www.b.test', 'www.b.test')}`,
    actualFiles: [document],
  })
})

// A name of 21 characters stays whole, while one of 22 is cut to 20, dots included.
test.each([
  ['exactly-21-letter.pdf', 'exactly-21-letter.pdf'],
  ['a-name-of-22-signs.pdf', 'a-name-of-22-s...pdf'],
  ['a-long-name-without-any-dot', 'a-long-name-witho...'],
])('the file "%s" shows as "%s"', (name, shown) => {
  expect(getFormattedFileName(name)).toBe(shown)
})
