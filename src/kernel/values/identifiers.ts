import { v4 } from 'uuid'

export function getUuid(): string {
  return v4()
}

/** An element id that is unique in the page. */
export function createUniqueId(prefix: string): string {
  return `${prefix}-${getUuid()}`
}
