// @vitest-environment node
import { describe, expect, test } from 'vitest'
import { kebabCaseToCamelCase, trimCharacter } from '@/unused/kernel/values/textConversions'
import { createUrlSlug, toBoolean, toBooleanOrText } from './conversions'
import { formatRecordLines } from './diagnostics'
import { isValidColorString } from './isValidColorString'
import { DecodeSymbol, DecodeValue, maskPhoneNumberForLog, phoneNumberStarModifier } from './masking'
import { replace, replaceMoneyPlaceholders } from './placeholders'
import { toRegExp } from './regExps'
import { getNormalizedSearchQuery, searchSelectOptions } from './search'

// Hiding depends on the character: 亜, 域 and 塩 give symbols here, while 日 in the same text is kept.
describe('masking', () => {
  test('each hidden character gives one symbol, and other ideographs stay', () => {
    expect(new DecodeValue('a亜域塩@日.jp').toDecodedString()).toBe('a***@日.jp')
    expect(new DecodeValue('9哀駅1', { symbol: DecodeSymbol.BULL }).toDecodedString()).toBe('9••1')
  })

  // The table shrinks the suffix step by step. Nine characters shorten the second starred group by
  // one, seven leave no area code and so two spaces after the prefix, and five leave no closing
  // digits. A bullet inside the area code shows as a star.
  test.each([
    ['9123456789', '+7 (912) ***-**-89'],
    ['•12345678', '+7 (*12) ***-*-78'],
    ['1234567', '+7  ***-**-67'],
    ['12345', '+7  ***-**'],
  ])('the number %s shows as %s', (suffix, expected) => {
    expect(phoneNumberStarModifier({ prefix: '7', suffix })).toBe(expected)
  })

  test('a logged number keeps its ends, unless that is all of it', () => {
    expect(['1234', '9123456789'].map(maskPhoneNumberForLog)).toEqual(['****', '91******89'])
  })
})

describe('placeholders', () => {
  // The first value holds both "$&", which String.replace would read as the matched text, and
  // another placeholder, which must not be filled in turn. "${axb}" would be hit if the dot in
  // "a.b" were a wildcard, and c shows that 0 still counts as a value.
  test('values go in literally, and placeholders without one stay', () => {
    expect(replace('${a.b} ${axb} ${c} ${d} ${a.b}', { 'a.b': '$&${c}', c: 0, d: undefined })).toBe(
      '$&${c} ${axb} 0 ${d} $&${c}',
    )
  })

  test('money and counts are formatted, also where one name begins another', () => {
    // Replacing SUM inside SUM_MAX would leave "$$10.0USD_MAX". The value '10' has to become a
    // number before the formatter calls toFixed on it.
    const text = replaceMoneyPlaceholders({
      text: 'SUM to SUM_MAX and N, SUM',
      placeholders: [
        { type: 'MONEY', name: 'SUM', value: '10', currency: 'USD' },
        { type: 'MONEY', name: 'SUM_MAX', value: 20 },
        { type: 'COUNT', name: 'N', value: 5 },
      ],
      // Two dollar signs expose a replacement given as a plain string, which would shrink them to
      // one. A missing currency must arrive as an empty text, since undefined would print as a
      // word.
      formatMoney: (amount, { currency }) => `$$${amount.toFixed(1)}${currency}`,
      countLabel: 'spins',
    })
    expect(text).toBe('$$10.0USD to $$20.0 and 5 spins, $$10.0USD')
  })
})

describe('search', () => {
  test('punctuation separates words', () => {
    expect(getNormalizedSearchQuery(' St.-Pauli [U_21]\\ \n @home! ')).toBe('St Pauli U 21 @home')
  })

  // The bracket would be a syntax error in a raw pattern. "(d" is found at 2, 2 and 6 whatever its
  // case, equal positions keep their order, and Chad drops out.
  test('options are matched literally and ordered by the position of the match', () => {
    const options = ['Congo (DR)', 'Chad', 'x (d)', 'y (D)'].map((label) => ({ label }))
    expect(searchSelectOptions(options, '(d').map(({ label }) => label)).toEqual(['x (d)', 'y (D)', 'Congo (DR)'])
  })

  // "a.c" compiles, so its dot matches any letter. "a.(" has an unclosed group and falls back to
  // literal text, where the dot matches only a dot.
  test('a broken pattern matches itself', () => {
    expect([toRegExp('a.c').test('abc'), toRegExp('a.(').test('a.('), toRegExp('a.(').test('ab(')]).toEqual([
      true,
      true,
      false,
    ])
  })
})

// The two readers part on what is no flag: toBoolean gives false for 'yes', while toBooleanOrText
// keeps it, and turns a real true or 1 into an empty text.
test('flags are read from texts', () => {
  const values = [' TRUE ', 'false', 'yes', true, 1, null]
  expect(values.map(toBoolean)).toEqual([true, false, false, true, false, false])
  expect(values.map(toBooleanOrText)).toEqual([true, false, 'yes', '', '', false])
})

test('texts are reshaped', () => {
  expect([' Real  Madrid - B! ', 'Спартак'].map(createUrlSlug)).toEqual(['real-madrid-b', ''])
  expect(kebabCaseToCamelCase('live-top-3')).toBe('liveTop3')
  expect([
    trimCharacter('//a/b//', '/'),
    trimCharacter('//a//', '/', { left: false }),
    trimCharacter('\t a\n', ' '),
  ]).toEqual(['a/b', '//a', 'a'])
})

describe('diagnostics', () => {
  // JSON cannot hold an array that contains itself. The cut at 200 characters applies to the value
  // alone, without its "a: ".
  test('absent members are skipped, long objects cut and cycles survived', () => {
    const cycle: unknown[] = []
    cycle.push(cycle)
    expect(formatRecordLines({ a: 1, b: undefined, cycle }, { prefix: '> ' })).toBe('> a: 1\n> cycle: [unserializable]')
    expect(formatRecordLines({ a: { text: 'x'.repeat(500) } })).toHaveLength('a: '.length + 200)
  })
})

describe('colours', () => {
  test.each([
    '#abc',
    '#ABCD',
    '#aabbcc',
    '#aabbcc80',
    'rgb(255, 0, 0)',
    'RGBA( 255 , 0,0, .5 )',
    'rgb(50%,0%,100%,1)',
    'hsl(120, 50%, 50%)',
    'hsla(360,0%,0% , 0.5)',
    ' RebeccaPurple ',
    'currentColor',
  ])('%j is valid', (color) => {
    expect(isValidColorString(color)).toBe(true)
  })

  // Near misses of the valid forms: 2 or 5 hex digits, channels just out of range, percentages
  // mixed with numbers, and a colour followed by a second declaration.
  test.each([
    '#ab',
    '#abcde',
    'rgb(256,0,0)',
    'rgb(50%,0,101)',
    'rgba(0,0,0,1.0)',
    'rgba(0,0,0 ,1)',
    'hsl(361,0%,0%)',
    'hsl(0,101%,0%)',
    'hsl(120,50,50)',
    'red;background:url(x)',
    'blurple',
    ' ',
    255,
  ])('%j is not valid', (color) => {
    expect(isValidColorString(color)).toBe(false)
  })
})
