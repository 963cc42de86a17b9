import { Comment, Fragment, isVNode, type Slot } from 'vue'

function hasContent(nodes: readonly unknown[]): boolean {
  return nodes.some((node) => {
    if (!isVNode(node)) return Boolean(node)
    // A slot that is handed on, and a `v-for`, arrive as a fragment, which may well be empty.
    if (node.type === Fragment && Array.isArray(node.children)) return hasContent(node.children)
    return node.type !== Comment
  })
}

/** Whether the slot renders anything; a false `v-if` leaves only a comment. Call it while rendering. */
export function hasSlot(slots: Readonly<Record<string, Slot | undefined>>, name: string): boolean {
  return hasContent(slots[name]?.({}) ?? [])
}
