/** The same function without its result, for places that must not receive a promise or a value. */
export function voidify<This, Args extends unknown[]>(
  fn: (this: This, ...args: Args) => unknown,
): (this: This, ...args: Args) => void {
  function wrapped(this: This, ...args: Args): void {
    fn.apply(this, args)
  }
  return Object.defineProperty(wrapped, 'name', { value: `${fn.name} wrapped` })
}
