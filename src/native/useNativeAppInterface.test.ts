import { expect, test, vi } from 'vitest'
import { installFakeShell } from '@testing/installFakeShell'
import { useNativeAppInterface } from './useNativeAppInterface'

test.each([true, false])('a host gets exactly the arguments of a call, if it shows the page: %s', (isWebView) => {
  installFakeShell()
  const record = vi.fn()
  vi.stubGlobal('NativeApp_Bridge', { isWebView: () => isWebView, openTerms: record, openBonuses: record })
  const host = useNativeAppInterface()

  host.openTerms('/terms')
  Reflect.apply(host.openBonuses, undefined, [new Event('click')])
  host.openLive()
  expect(record.mock.calls).toEqual(isWebView ? [['/terms'], []] : [])
})
