/** Families of keys whose member is known only at run time. The member takes the place of "$". */
export const keyGroups = {
  TOVU_CORDOVA_THEME_$: ['AUTO', 'DARK', 'LIGHT'],
  TOVU_UPLOAD_FILE_ERROR_$: [
    'ERROR',
    'SIZE_LIMIT',
    'MAX_FILES_LIMIT',
    'INVALID_FORMAT_SIMPLEID',
    'TERMINATE',
    'FILES_LIMIT_AT_ONCE',
  ],
}

export type KeyGroup = keyof typeof keyGroups

export function getGroupedKey(group: string, member: string): string {
  return group.replace('$', () => member)
}

export function getGroupedKeys(): string[] {
  return Object.entries(keyGroups).flatMap(([group, members]) => members.map((member) => getGroupedKey(group, member)))
}
