// @vitest-environment node
import { expect, test } from 'vitest'
import { emailPattern } from './emailPattern'

test('refuses doubled or leading dots and apostrophes, and a domain without a dot', () => {
  const good = ["o'neil.x+tag@mail.example.com", '`a@b-c.d']
  const bad = ['a..b@c.d', "a''b@c.d", '.a@c.d', "'a@c.d", 'a@c', 'a@c.d.', 'a b@c.d']
  // Filtering both lists together fails the test when a bad address passes as well as when a good
  // one is refused.
  expect([...good, ...bad].filter((text) => new RegExp(emailPattern, 'u').test(text))).toEqual(good)
})
