const MAX_LENGTH = 200

/** The "ops" parameter, which names a batch's operations in the server's access log. A cut list ends in "~<left out>". */
export function buildOperationList(operationNames: readonly (string | undefined)[]): string {
  const names = [...new Set(operationNames)].filter(Boolean).sort()
  const whole = names.join(',')
  if (whole.length <= MAX_LENGTH) return whole

  const budget = MAX_LENGTH - `,~${names.length}`.length
  const count = names.findIndex((_, last) => names.slice(0, last + 1).join(',').length > budget)
  return [...names.slice(0, count), `~${names.length - count}`].join(',')
}
