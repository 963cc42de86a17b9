import { hideSecret } from '@/devtools/shared/hideSecrets'

/** Entries come from outside scripts too, so one may be a function, or hold an element or itself. */
function toText(entry: unknown): string {
  try {
    return JSON.stringify(entry, hideSecret, 2) ?? String(entry)
  } catch (error) {
    return String(error)
  }
}

/** The entries that wait for the tag manager, or that it has read, oldest first. */
export function readDataLayer(): string {
  return (globalThis.dataLayer ?? []).map(toText).join('\n')
}
