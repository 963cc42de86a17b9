import { setUpApp } from '@testing/setUpApp'
import { expect, test } from 'vitest'
import { getUserData } from '@/api/operations/customer/customerData'
import { confirmCustomer } from './confirmCustomer'

test.each(['kept for a page', 'on its way'])(
  'an answer that is %s does not tell whose session it is now',
  async (state) => {
    const { backend, graphqlClient } = await setUpApp({ session: true })
    const answer = new Promise((resolve) => {
      graphqlClient.preload(() => [getUserData(graphqlClient, { options: {} }).then(resolve)])
    })
    if (state === 'kept for a page') await answer
    await confirmCustomer()
    expect(backend.inputsOf('getUserData')).toHaveLength(2)
  },
)
