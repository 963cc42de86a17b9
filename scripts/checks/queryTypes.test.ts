// @vitest-environment node
import { fileURLToPath } from 'node:url'
import { expect, test } from 'vitest'
import { checkQueryTypes } from './queryTypes'

test('a member of a result that its document does not ask for is reported', async () => {
  const findings = await checkQueryTypes([fileURLToPath(new URL('queryTypes.fixture.ts', import.meta.url))])
  // The whole list is compared, so getFigures must add nothing, and neither must "founded", which
  // the document asks for but the type lacks.
  expect(findings).toEqual(
    ['league.country', 'players.shirt.colour', 'trainer'].map((field) =>
      expect.stringContaining(`the result of getTeam has "${field}"`),
    ),
  )
})
