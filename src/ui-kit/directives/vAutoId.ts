import type { DirectiveBinding, ObjectDirective } from 'vue'
import { hasTestLocators } from './testLocators'

function writeAutoId(element: Element, { instance, value }: DirectiveBinding<string>) {
  if (!hasTestLocators(instance?.$)) return
  // Automation knows the K family by its bare names: KSpinner is "Spinner".
  if (value) element.setAttribute('data-auto-id', value.replace(/^K(?=[A-Z].)/, ''))
  else element.removeAttribute('data-auto-id')
}

/** Marks a component's root with the component's name while the test hooks are on. */
export const vAutoId: ObjectDirective<Element, string> = { beforeMount: writeAutoId, beforeUpdate: writeAutoId }
