export enum HintBlockKind {
  DEFAULT = 'default',
  ERROR = 'error',
  ALERT = 'alert',
}

/** Whether this brand has a look for the kind. It has one for each. */
export function isHintBlockKindAvailable(kind: HintBlockKind): boolean {
  return Object.values(HintBlockKind).includes(kind)
}

// A misused hint still says what it has to say, so these two only warn the developer.

export function assertHintBlockKindAvailable(kind: HintBlockKind): void {
  if (import.meta.env.DEV && !isHintBlockKindAvailable(kind)) console.warn(`VHintBlock has no kind "${kind}"`)
}

export function assertHintBlockTitleAllowed(kind: HintBlockKind, hasTitle: boolean): void {
  if (import.meta.env.DEV && hasTitle && kind === HintBlockKind.ALERT)
    console.warn('An alert VHintBlock takes no title')
}
