/**
 * Types the plain JavaScript rule for TypeScript callers; undefined means the import is allowed.
 */
export function findFault(file: string, source: string): string | undefined
