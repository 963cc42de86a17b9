/*
 * Fixes the exact markup or text that comes out of linking, decoding and highlighting. Hostile
 * input is also parsed into real elements, since what counts there is how the browser reads the
 * result. The highlighter is tested both for marking a term and for merely finding it.
 */
import { describe, expect, test } from 'vitest'
import { HighLighter } from './HighLighter'
import { decodeHtmlEntities } from './htmlEntities'
import { linkify } from './linkify'

describe('linkify', () => {
  const link = (href: string, text = href) => `<a href="${href}" target="_blank">${text}</a>`

  // Closing punctuation stays outside the link, and a mail address inside a web address gets no
  // link of its own.
  test.each([
    ['no address, awww.no', 'no address, awww.no'],
    ['see https://a.test/?b=1&amp;c=2!', `see ${link('https://a.test/?b=1&amp;c=2')}!`],
    ['go\nwww.a.test now', `go\n${link('http://www.a.test', 'www.a.test')} now`],
    ['ask help@mirk.test', 'ask <a href="mailto:help@mirk.test">help@mirk.test</a>'],
    ['jo.doe+1@m.a-1.test.', '<a href="mailto:jo.doe+1@m.a-1.test">jo.doe+1@m.a-1.test</a>.'],
    ['https://a.test/?to=ada@b.test', link('https://a.test/?to=ada@b.test')],
    ['ftp://a.test/file://b', link('ftp://a.test/https://b')],
  ])('%j', (text, expected) => {
    expect(linkify(text)).toBe(expected)
  })

  // The second text has an address within an address. Linking it again would put a tag inside the
  // first `href`, whose quotes would end early.
  test.each(['www.a.test"onclick="alert(1)', 'www.a.test/https://b.test/onclick=alert(1)//'])(
    '%j gives one link and no attribute of its own',
    (text) => {
      const container = document.createElement('div')
      container.innerHTML = linkify(text)
      expect([...container.querySelectorAll('*')].map((element) => element.getAttributeNames())).toEqual([
        ['href', 'target'],
      ])
      expect(container.textContent).toBe(text)
    },
  )
})

// `&amp;lt;` becomes `&lt;` and then `<`. 99999999 is above the last code point, for which
// `String.fromCodePoint` would throw, so the reference stays as it was.
test.each([
  ['&amp;lt;b&gt;', '<b>'],
  ['&quot;&apos;&#039;&#39;', `"'''`],
  ['&#65;&#x1F3C6;', 'A🏆'],
  ['&#99999999;&nbsp;', '&#99999999;&nbsp;'],
])('%s is decoded to %s', (text, expected) => {
  expect(decodeHtmlEntities(text)).toBe(expected)
})

describe('HighLighter', () => {
  const mark = (text: string) => `<span class="m">${text}</span>`

  // A text node with a match is wrapped as a whole, and the empty run after the last `ab` adds
  // nothing. Attributes and styles are left alone. An empty term returns the input unparsed, so
  // `<P>a` is not even closed.
  test.each([
    { html: 'xAbyab', term: 'ab', expected: `<span>x${mark('Ab')}y${mark('ab')}</span>` },
    { html: '&lt;img&gt; 1+1', term: '1+1', expected: `<span>&lt;img&gt; ${mark('1+1')}</span>` },
    { html: '<p title="ab">c</p><style>ab{}</style>', term: 'ab', expected: '<p title="ab">c</p><style>ab{}</style>' },
    {
      html: '<p><b>bet</b>x</p>',
      term: 'free  bet ',
      byWords: true,
      expected: `<p><b><span>${mark('bet')}</span></b>x</p>`,
    },
    { html: '<P>a', term: '', expected: '<P>a' },
  ])('marks $term in $html', ({ html, term, byWords, expected }) => {
    expect(HighLighter.highlight(html, term, 'm', byWords)).toBe(expected)
  })

  // `class` occurs only in the tag. In word mode `bet` alone is enough for "bet lost", and the
  // blank after "lost" must not become an empty alternative that matches everything.
  test.each([
    { term: '', matches: true },
    { term: 'BET', matches: true },
    { term: 'class', matches: false },
    { term: 'bet lost', matches: false },
    { term: 'bet lost', byWords: true, matches: true },
    { term: 'lost ', byWords: true, matches: false },
  ])('$term (by words: $byWords) matches: $matches', ({ term, byWords, matches }) => {
    expect(HighLighter.isHighlighted('<p class="a">Free <b>bet</b></p>', term, byWords)).toBe(matches)
  })
})
