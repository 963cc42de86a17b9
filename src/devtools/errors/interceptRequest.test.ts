import { expect, test, vi } from 'vitest'
import { Deferred } from '@/kernel/async/Deferred'
import { abortRequest, refuseSession } from './emulatedFailures'
import { interceptRequest } from './interceptRequest'

const send = (...operationNames: string[]) =>
  fetch('/api-1', {
    method: 'POST',
    body: JSON.stringify(operationNames.map((operationName, index) => ({ id: index + 1, operationName }))),
  })

function setUp() {
  const network = vi.fn(async () => new Response('real'))
  vi.stubGlobal('fetch', network)
  return network
}

test('the first batch with the operation fails whole, and everything else reaches the network', async () => {
  const network = setUp()
  await interceptRequest({ operationName: 'getTimestamp', answer: refuseSession }, async () => {
    expect(await (await send('getCustomer')).text()).toBe('real')
    const refusal = { data: null, errors: [{ extensions: { errorCode: 'ACCESS_DENIED' } }] }
    expect(await (await send('getTimestamp', 'getCustomer')).json()).toMatchObject({ 1: refusal, 2: refusal })
    expect(await (await send('getTimestamp')).text()).toBe('real')
    expect(await (await fetch('/page', { body: 'no JSON', method: 'POST' })).text()).toBe('real')
  })
  expect(network).toHaveBeenCalledTimes(3)
})

test('overlapping emulations leave the request function as they found it', async () => {
  const network = setUp()
  const steps = [new Deferred<void>(), new Deferred<void>()]
  const [first, second] = steps.map(({ promise }, index) =>
    interceptRequest({ operationName: `probe${index}`, answer: abortRequest }, () => promise),
  )

  steps[0]?.resolve()
  await first
  await expect(send('probe1')).rejects.toThrow('The operation was aborted [DevTools-')
  expect(await (await send('probe0')).text()).toBe('real')

  steps[1]?.resolve()
  await second
  expect(fetch).toBe(network)
})
