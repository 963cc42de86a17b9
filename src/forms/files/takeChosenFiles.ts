import { getInputElement } from '@/forms/inputs/core/textEditing'

/** Empties the file input of the event, or choosing the same file again would go unnoticed. */
export function takeChosenFiles(event: Event): File[] {
  const element = getInputElement(event)
  if (!element) return []
  const files = Array.from(element.files ?? [])
  element.value = ''
  return files
}
