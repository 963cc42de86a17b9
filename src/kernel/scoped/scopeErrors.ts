/** A singleton was asked for where there is neither a page nor a provided scope. */
export class NoScopeError extends Error {
  override name = 'NoScopeError'
}

/** A browser-only singleton was asked for outside a browser. */
export class ClientOnlyError extends Error {
  override name = 'ClientOnlyError'
}
