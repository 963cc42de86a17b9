/** The drawings that the page does not hold yet, as markup, by reference. */
const symbols = new Map<string, string>()

export function offerIconSymbol(reference: string, symbol: string): void {
  symbols.set(reference, symbol)
}

/** The drawings come as text (`build/icons/`), and each becomes an element when it is first used. */
export function insertIconSymbol(reference: string): void {
  const symbol = symbols.get(reference)
  if (!symbol) return
  symbols.delete(reference)
  document.getElementById('icon-sprite')?.insertAdjacentHTML('beforeend', symbol)
}
