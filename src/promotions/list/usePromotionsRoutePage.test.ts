/*
 * Checks, against a test backend, that a joined promotion stays in the customer's section once it
 * is marked unavailable.
 */
import { expect, onTestFinished, test } from 'vitest'
import { PROMOS } from '@backend/promotions/catalogue'
import type { Promo } from '@backend/promotions/promo'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { usePromotionsRoutePage } from './usePromotionsRoutePage'

test('the page of all promotions has a joined one that is no longer offered to others', async () => {
  const { backend, router } = await setUpPromotions()
  // The wider type lets the flag be set and deleted; it is still the shared catalogue object.
  const promo: Promo = PROMOS.sportTournament
  const { actionUrl } = PROMOS.sportTournament
  backend.joinPromotion(actionUrl)
  promo.isUnavailable = true
  // Other tests in this file would otherwise see the changed catalogue entry, even after a failure
  // here.
  onTestFinished(() => void delete promo.isUnavailable)
  await router.push('/promo')

  const { sections, status } = mountKeptAlive(usePromotionsRoutePage).result
  // Sections are read only once the page is ready, as loading is asynchronous.
  await eventually(() => expect(status.value).toBe('ready'))
  expect(sections.value.find(({ id }) => id === 'customer')?.promotions).toEqual([actionUrl])
})
