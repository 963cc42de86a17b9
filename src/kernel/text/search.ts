/** Turns punctuation into blanks and collapses them. The at sign stays, as it is part of names. */
export function getNormalizedSearchQuery(text = ''): string {
  return text.replace(/[!"$%&#'()*+,./:;<=>?[\]\\^_`{}|~\s-]+/g, ' ').trim()
}

/** The options whose label contains the query, those with the earliest occurrence first. */
export function searchSelectOptions<Option extends { label: string }>(
  options: readonly Option[],
  query = '',
): Option[] {
  const term = query.toLowerCase()
  return options
    .map((option) => ({ option, position: option.label.toLowerCase().indexOf(term) }))
    .filter(({ position }) => position !== -1)
    .sort((a, b) => a.position - b.position)
    .map(({ option }) => option)
}
