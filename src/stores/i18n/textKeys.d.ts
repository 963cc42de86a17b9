// The build collects both lists from the code (`build/texts/`). They are sorted, and share no key.

/** The translation keys of the start's own chunks. */
declare module 'virtual:start-text-keys' {
  const keys: readonly string[]
  export default keys
}

/** The keys of all other chunks. */
declare module 'virtual:later-text-keys' {
  const keys: readonly string[]
  export default keys
}
