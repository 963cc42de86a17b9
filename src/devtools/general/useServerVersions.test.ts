import { expect, test } from 'vitest'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useServerVersions } from './useServerVersions'

test('a version that cannot be read says why, and the other one shows', async () => {
  const { backend } = await setUpApp()
  backend.addFault({ path: '/api-2/version', body: '{"version":1}' })

  const { proxyVersion, backendVersion } = useServerVersions()
  expect([proxyVersion.value, backendVersion.value]).toEqual(['Loading...', 'Loading...'])
  await eventually(() => expect([proxyVersion.value, backendVersion.value]).not.toContain('Loading...'))
  expect(proxyVersion.value).toMatch(/^Error: \{/)
  expect(backendVersion.value).toBe('local-backend-1')
})
