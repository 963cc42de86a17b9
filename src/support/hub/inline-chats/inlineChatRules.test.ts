/*
 * Checks which page addresses the URL pattern of a single inline chat covers.
 */
import { expect, test } from 'vitest'
import { getInlineChatByPathname } from './inlineChatRules'

// The first path matches once its query, trailing slash and capitals are gone. "*" needs at least
// one character and does not accept a hyphen, alternatives must fit the whole path, and "/live("
// does not compile.
test.each([
  { pattern: '/casino/*', path: '/Casino/slots/top/?from=menu', matches: true },
  { pattern: '/casino/*', path: '/casino/', matches: false },
  { pattern: '/casino/*', path: '/casino/live-games', matches: false },
  { pattern: '/live|/bets', path: '/live/soccer', matches: false },
  { pattern: '/live#top', path: '/live', matches: false },
  { pattern: '/live(', path: '/live(', matches: false },
])('$pattern matches $path: $matches', ({ pattern, path, matches }) => {
  expect(getInlineChatByPathname([{ id: 1, urls: [pattern] }], path) !== undefined).toBe(matches)
})
