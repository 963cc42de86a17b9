/** Holds a value that one screen leaves for another, until it is taken. */
export function createSlot<Value>() {
  let held: Value | undefined
  function take() {
    const value = held
    held = undefined
    return value
  }
  return { put: (value: Value) => void (held = value), take }
}
