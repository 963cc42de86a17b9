import { expect, type Frame, type Page } from '@playwright/test'
import axe, { type SerialContextObject } from 'axe-core'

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

/** Loading axe costs as much as a look with it, so it stays in the document for the next one. */
async function ensureAxe(frame: Frame) {
  if (await frame.evaluate(() => 'axe' in window)) return
  await frame.evaluate(`${axe.source}; axe.configure({ allowedOrigins: ['<unsafe_all_origins>'] })`)
}

async function findViolations(page: Page, context: SerialContextObject) {
  await Promise.all(page.frames().map(ensureAxe))
  const { violations } = await page.evaluate(
    (where) => (globalThis as unknown as { axe: typeof axe }).axe.run(where, { resultTypes: ['violations'] }),
    context,
  )
  return violations
}

/** Fails with the broken rule and the markup of every element that axe objects to. */
export async function expectAccessible(page: Page, scope: AccessibilityScope = {}): Promise<void> {
  await finishMotion(page)
  const violations = await findViolations(page, {
    include: scope.within ?? ['html'],
    exclude: scope.except ? [scope.except] : [],
  })
  const counted = violations.filter(
    ({ impact }) => !scope.isSeriousOnly || impact === 'serious' || impact === 'critical',
  )
  expect(counted.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([])
}
