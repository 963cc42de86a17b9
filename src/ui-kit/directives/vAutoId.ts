import type { DirectiveBinding, ObjectDirective } from 'vue'
import { hasTestLocators } from './testLocators'

function writeAutoId(element: Element, { instance, value }: DirectiveBinding<string | undefined>) {
  if (!hasTestLocators(instance?.$)) return
  const name = value ?? instance?.$.type.__name
  // Automation knows the K family by its bare names: KSpinner is "Spinner".
  if (name) element.setAttribute('data-auto-id', name.replace(/^K(?=[A-Z].)/, ''))
  else element.removeAttribute('data-auto-id')
}

/** While the test hooks are on, marks an element with the name of the component that draws it, or with another one. */
export const vAutoId: ObjectDirective<Element, string | undefined> = {
  beforeMount: writeAutoId,
  beforeUpdate: writeAutoId,
}
