import type { DirectiveBinding, ObjectDirective } from 'vue'
import { hasTestLocators } from './testLocators'

/** `el` is the element's test name; every other key becomes a "data-test-attr-" attribute. */
export interface TestLocator {
  el?: string
  [attribute: string]: unknown
}

function writeLocator(element: Element, { instance, value }: DirectiveBinding<TestLocator | undefined>) {
  if (!value?.el || !hasTestLocators(instance?.$)) return

  for (const [key, text] of Object.entries(value)) {
    try {
      element.setAttribute(key === 'el' ? 'data-test-el' : `data-test-attr-${key}`, String(text))
    } catch {
      // A key that makes no attribute name must not break the screen.
    }
  }
}

export const vDataTest: ObjectDirective<Element, TestLocator | undefined> = {
  beforeMount: writeLocator,
  updated: writeLocator,
  beforeUnmount: writeLocator,
}

/** Marks for unit tests leave no trace in the page. */
export const vDataTestUnit: ObjectDirective<Element, unknown> = {}
