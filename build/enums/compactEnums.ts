const SHORTEST_RUN = 8

/**
 * Shortens the compiled form of a long enum whose members read like their names, as those of the API do: the names are
 * written once, and the members made from them at start.
 */
export function compactEnums(code: string): string {
  return code.replace(/(?:^\s*(\w+)\["(\w+)"\] = "\2";\n){2,}/gm, (run, enumName: string) => {
    const names = Array.from(run.matchAll(/\["(\w+)"\]/g), ([, name]) => name)
    if (names.length < SHORTEST_RUN) return run
    return `for (const name of "${names.join(' ')}".split(" ")) ${enumName}[name] = name;\n`
  })
}
