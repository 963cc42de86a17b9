/*
 * Feeds one nested record through the hiding and compares the whole result.
 */
import { expect, test } from 'vitest'
import { HIDDEN_VALUE, hideSecrets } from './hideSecrets'

test('what a name calls a secret is hidden at any depth, and an absent one stays absent', () => {
  // These come back untouched: a boolean and an empty text reveal no secret, and the cut text
  // looks like JSON but cannot be parsed.
  const shown = { theme: 'dark', hasToken: true, secret: '', cut: '{"token":' }
  expect(
    hideSecrets({
      ...shown,
      SESSION: 'a1',
      stored: '{"v":{"session_id":"a1","page":2}}',
      list: [{ slip_deposit_session: { id: 7 }, accessToken: 42 }],
    }),
  ).toEqual({
    ...shown,
    SESSION: HIDDEN_VALUE,
    stored: `{"v":{"session_id":"${HIDDEN_VALUE}","page":2}}`,
    list: [{ slip_deposit_session: HIDDEN_VALUE, accessToken: HIDDEN_VALUE }],
  })
})
