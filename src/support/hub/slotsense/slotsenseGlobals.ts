interface SlotsenseWidget {
  (command: 'openWidget', view: 'chat'): void
  (command: 'hideWidget'): void
  init(settings: object): void
}

declare global {
  var Slotsense: SlotsenseWidget | undefined
  var slotsenseSettings: object | undefined
}

/** The page object of the outside widget, once its script has run. */
export const findSlotsense = () => globalThis.Slotsense

export function deleteSlotsenseGlobals(): void {
  for (const name of ['Slotsense', 'slotsenseSettings']) {
    // A global that a script declared with `var` cannot be deleted.
    if (!Reflect.deleteProperty(globalThis, name)) Reflect.set(globalThis, name, undefined)
  }
}
