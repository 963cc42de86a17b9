/*
 * Checks when the second rating step blocks its button, using a site configuration whose only
 * category belongs to one star.
 */
import { expect, test } from 'vitest'
import { ScaledRating } from '@/api/enums/support'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useFeedbackSteps } from './useFeedbackSteps'

test('the second step asks for a category only where the rating has one', async () => {
  const { backend, app } = await setUpApp()
  const starSelection = [ScaledRating.STAR_1]
  backend.patchSiteConfig({
    support: { feedbackFormCategories: [{ categoryId: 'slow', category: 'Slow', starSelection }] },
  })
  await feedBootAnswers()
  await setUpRouter(app)
  const { result } = mountKeptAlive(useFeedbackSteps)
  result.submitRatingSurvey(1)
  void result.goToNextStep()
  // One star has a category and none is chosen, so the button is blocked.
  expect(result.isDisabledButton.value).toBe(true)
  result.submitRatingSurvey(3)
  // No category is offered for three stars, so the customer may go on without one.
  expect(result.isDisabledButton.value).toBe(false)
})
