/** True when `parent` is the element itself or one of its ancestors up to the document's body. */
export function isElementInsideParent(element: Node | null | undefined, parent: Node | null | undefined): boolean {
  for (let node = element; node; node = node.parentNode) {
    if (node === parent) return true
    if (node === document.body) break
  }
  return false
}
