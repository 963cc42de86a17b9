export interface VerificationService<Instance, Arguments extends unknown[]> {
  /** What the provider's script has published, once it is loaded. */
  readonly instance: Instance | undefined
  readonly isLoading: boolean
  /** Loads unless something is held. After a failure the next call loads again. */
  init(...parameters: Arguments): Promise<void>
}

/** Holds a provider's script for the life of the page. */
export function createVerificationService<Instance, Arguments extends unknown[]>(
  load: (...parameters: Arguments) => Promise<Instance>,
): VerificationService<Instance, Arguments> {
  let instance: Instance | undefined
  let loading: Promise<Instance> | undefined

  return Object.freeze({
    get instance() {
      return instance
    },
    get isLoading() {
      return loading !== undefined
    },
    async init(...parameters: Arguments) {
      if (instance) return
      // A loader takes its object off the window, so a second one that ran beside it would find nothing.
      loading ??= load(...parameters)
      try {
        instance = await loading
      } finally {
        loading = undefined
      }
    },
  })
}
