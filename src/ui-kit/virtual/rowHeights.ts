import { shallowRef } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export interface VirtualRow {
  key: string
  /** Rows of one kind are nearly always equally high. */
  kind: string
  /** In pixels; it counts until a row of the kind has been drawn. */
  guessedHeight: number
}

const TOLERANCE = 0.5
const MAX_EXCEPTIONS = 2000

function createRowHeights() {
  const usual = new Map<string, number>()
  const exceptions = new Map<string, { kind: string; height: number }>()
  const version = shallowRef(0)

  function heightOf({ key, kind, guessedHeight }: VirtualRow): number {
    const exception = exceptions.get(key)
    return exception?.kind === kind ? exception.height : (usual.get(kind) ?? guessedHeight)
  }

  function record(row: VirtualRow, height: number): void {
    const { key, kind } = row
    const isKnown = usual.has(kind)
    // A row that is not laid out has no height.
    if (height === 0 || (isKnown && Math.abs(heightOf(row) - height) < TOLERANCE)) return

    if (isKnown) exceptions.set(key, { kind, height })
    else usual.set(kind, height)
    const [oldest] = exceptions.keys()
    if (oldest !== undefined && exceptions.size > MAX_EXCEPTIONS) exceptions.delete(oldest)
    version.value += 1
  }

  /** Where each row starts, and last where the list ends. A computed that calls it follows the measurements. */
  function getOffsets(rows: readonly VirtualRow[]): number[] {
    void version.value
    let offset = 0
    return [0, ...rows.map((row) => (offset += heightOf(row)))]
  }

  return { record, getOffsets }
}

const rowHeightsKey = defineScoped('ui-kit/row-heights', createRowHeights)

/** Shared by all lists, so that one that is built anew is as long as before and a saved position still holds. */
export function useRowHeights() {
  return useScoped(rowHeightsKey)
}
