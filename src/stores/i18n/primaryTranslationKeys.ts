const lists = import.meta.glob<readonly string[]>('./primary-keys/*.ts', { eager: true, import: 'default' })

/**
 * The keys that arrive with the start-up requests and are refreshed by a timer; any other key is fetched on first use.
 * A key belongs here when a first screen shows it, or when its text is read once and not followed, as a dialog's is.
 * To add some, put a file whose default export lists them into `primary-keys/`.
 */
export const primaryTranslationKeys: readonly string[] = [...new Set(Object.values(lists).flat())].sort()
