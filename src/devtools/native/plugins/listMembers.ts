/**
 * Lists the property names of a value with the typeof of each, walking up a limited part of its
 * prototype chain. Reads are guarded one by one, so a getter that throws costs only its own entry,
 * and a second guard around the walk turns another failure into a single error entry.
 */
export interface PluginMember {
  name: string
  type: string
}

const INHERITED_LEVELS = 3

function readType(target: object, name: string): string {
  try {
    return typeof Reflect.get(target, name)
  } catch {
    return 'inaccessible'
  }
}

function collectMembers(target: object): PluginMember[] {
  const ownNames = Object.getOwnPropertyNames(target)
  const members = new Map(ownNames.map((name) => [name, { name, type: readType(target, name) }]))
  let level: object | null = Object.getPrototypeOf(target)
  // Object.prototype and a null prototype both end the walk early, so a plain object shows its own
  // names only.
  for (let depth = 0; depth < INHERITED_LEVELS && level && level !== Object.prototype; depth++) {
    for (const name of Object.getOwnPropertyNames(level)) {
      if (members.has(name) || name === 'constructor') continue
      // Depth 0 is the direct prototype, which holds the methods of a class instance, so its names
      // stay unmarked. The map key is the bare name, so a name that a nearer level has already
      // given is recognised further up.
      members.set(name, { name: depth > 0 ? `${name} (inherited)` : name, type: readType(target, name) })
    }
    level = Object.getPrototypeOf(level)
  }
  return [...members.values()]
}

/** The members of a plugin with their types, own ones first. Nothing for what is no object. Never throws. */
export function listMembers(target: unknown): PluginMember[] | undefined {
  if (!target || (typeof target !== 'object' && typeof target !== 'function')) return undefined
  try {
    return collectMembers(target)
  } catch {
    return [{ name: 'error', type: 'inspection failed' }]
  }
}
