import type { Slots } from 'vue'
import { logger } from '@/kernel/logging/logger'

interface TextPiece {
  text: string
  /** The slot that stands in for the text. */
  slotName?: string
}

const PLACEHOLDER = /(\{[^\s{}]+\})/

const log = /* @__PURE__ */ logger.createNamespace('TextSlotPlaceholder')

export function splitAtPlaceholders(text: string, slots: Slots): TextPiece[] {
  const slotNames = Object.keys(slots).filter((name) => typeof slots[name] === 'function')
  if (slotNames.length === 0) return [{ text }]

  return text.split(PLACEHOLDER).map((piece, index) => {
    // Splitting at a captured group puts the placeholders in the odd places.
    if (index % 2 === 0) return { text: piece }
    const slotName = piece.slice(1, -1)
    if (slotNames.includes(slotName)) return { text: piece, slotName }
    log.warn(`Slot with name: "${piece}" not exists`)
    return { text: piece }
  })
}
