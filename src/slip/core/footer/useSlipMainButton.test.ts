/*
 * Checks when the terms text of the main button stays the same and when it changes, as prices move
 * or a free bet goes. The tests keep the text from before a step on a running slip and compare it
 * with the text after. setUpButton builds that slip with one live selection under a given price
 * policy, and movePrice sets a new price in the backend and then resyncs the slip.
 */
import { expect, test } from 'vitest'
import { PriceChangePolicy } from '@/api/enums/bets'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { SELECTIONS } from '@backend/line/fixtures'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { useSlipMainButton } from './useSlipMainButton'

async function setUpButton(policy: PriceChangePolicy) {
  const bed = await setUpSlip({
    prepare(backend) {
      // The grant counts in the terms only once the free bet switch is on, which just the last
      // test does.
      backend.grantFreeBet()
      backend.patchCustomerData({ priceChangePolicy: policy })
    },
  })
  await setUpRouter(bed.app, addSampleRoutes)
  const { mainButtonProps } = useSlipMainButton()
  await bed.add(SELECTIONS.liveHome)
  const movePrice = async (price: number) => {
    bed.backend.setPrice(SELECTIONS.liveHome, price)
    await bed.resync()
  }
  return { ...bed, movePrice, getTerms: () => mainButtonProps.value.terms }
}

test('odds that the customer lets change leave the terms of the press as they are', async () => {
  const { getTerms, movePrice } = await setUpButton(PriceChangePolicy.ALLOW_CHANGES)
  const terms = getTerms()
  await movePrice(1.2)
  expect(getTerms()).toBe(terms)
})

test('odds that have risen may fall again without a question, but not under the finger', async () => {
  const { getTerms, movePrice, root } = await setUpButton(PriceChangePolicy.ALLOW_INCREASE)
  const terms = getTerms()
  await movePrice(2)
  expect(getTerms()).toBe(terms)
  await movePrice(1.6)
  // No acceptance is asked for in this mode, so the odds stay out of the text, and the new terms
  // must come from another part of it.
  expect(root.mainButtonMode).toBe('ready_to_place_bet')
  expect(getTerms()).not.toBe(terms)
})

test('odds to accept are new terms each time', async () => {
  const { getTerms, movePrice } = await setUpButton(PriceChangePolicy.DENY_CHANGES)
  const seen = [getTerms()]
  for (const price of [1.2, 1.3]) {
    await movePrice(price)
    seen.push(getTerms())
  }
  // Three distinct texts mean that the first terms and those at 1.2 and 1.3 all differ from one
  // another.
  expect(new Set(seen).size).toBe(3)
})

test('a free bet that lapses is replaced by a stake on new terms', async () => {
  const { getTerms } = await setUpButton(PriceChangePolicy.ALLOW_CHANGES)
  useFreebetStore().activateFreebetMode()
  const terms = getTerms()
  // The payer in the terms falls back from the free bet's id to the wallet flag.
  useFreebetStore().clearFreeBet()
  expect(getTerms()).not.toBe(terms)
})
