/**
 * Does nothing, for callers that must pass some function.
 */
export function noop(): void {}
