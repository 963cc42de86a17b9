import AxeBuilder from '@axe-core/playwright'
import { expect, type Page } from '@playwright/test'

interface AccessibilityScope {
  /** Selectors of the parts to check; the whole page when absent. */
  within?: string[]
  /** A selector of what to pass over inside them. */
  except?: string
  /** Lets minor and moderate findings pass. */
  isSeriousOnly?: boolean
}

/** What is still fading in has not its own contrast yet. */
function finishMotion(page: Page) {
  return page.evaluate(async () => {
    const moving = document.getAnimations().filter(({ playState }) => playState === 'running')
    const ending = moving.filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity)
    await Promise.allSettled(ending.map(({ finished }) => finished))
  })
}

/** Fails with the broken rule and the markup of every element that axe objects to. */
export async function expectAccessible(page: Page, scope: AccessibilityScope = {}): Promise<void> {
  await finishMotion(page)
  // A page without frames can put the findings together itself, which costs a third.
  const axe = new AxeBuilder({ page })
    .options({ resultTypes: ['violations'] })
    .setLegacyMode(page.frames().length === 1)
  for (const selector of scope.within ?? []) axe.include(selector)
  if (scope.except) axe.exclude(scope.except)

  const { violations } = await axe.analyze()
  const counted = violations.filter(
    ({ impact }) => !scope.isSeriousOnly || impact === 'serious' || impact === 'critical',
  )
  expect(counted.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([])
}
