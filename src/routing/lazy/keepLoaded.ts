/**
 * For a screen that is loaded before its turn. A second `import()` takes a moment too, in which the page would be blank;
 * with this the screen stands there at once.
 */
export function keepLoaded<Module>(load: () => Promise<Module>): () => Promise<Module> {
  let loaded: Module | undefined
  return async () => (loaded ??= await load())
}
