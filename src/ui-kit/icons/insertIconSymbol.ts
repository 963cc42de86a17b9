const insertedReferences = new Set<string>()
let packedSymbols: string | undefined

/** The page brings the drawings as text (`build/icons/`), and each becomes an element when it is first used. */
export function insertIconSymbol(reference: string): void {
  if (insertedReferences.has(reference)) return
  insertedReferences.add(reference)
  packedSymbols ??= document.getElementById('icon-symbols')?.textContent ?? ''
  const start = packedSymbols.indexOf(`<symbol id="${reference.slice(1)}"`)
  if (start < 0) return
  const symbol = `${packedSymbols.slice(start, packedSymbols.indexOf('</symbol>', start))}</symbol>`
  document.getElementById('icon-sprite')?.insertAdjacentHTML('beforeend', symbol)
}
