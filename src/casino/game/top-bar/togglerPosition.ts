/*
 * Computes where the draggable toggle sits and keeps its position per game in storage. While it is
 * dragged, `moveToggler` follows the finger freely and notes the nearer side; on release,
 * `restToggler` uses that side to snap it to an edge.
 */
import { isNumber, isRecord } from '@/kernel/guards/guards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { getViewportDimension } from '@/kernel/dom/measurements'

export const LOCALSTORAGE_KEY_PREFIX = 'gamesTogglePosition'
/**
 * Stands in for a measured size of 0, which an element without layout reports.
 */
const FALLBACK_SIZE = 44
/** Keeps the toggle clear of the demo bar. */
const BOTTOM_RESERVE = 52

export interface TogglerPosition {
  /** The edge that it rests at: 0 is the left one. */
  side: 0 | 1
  top: number
  left: number
}

export const START_POSITION: TogglerPosition = { side: 0, top: 0, left: 0 }

/**
 * Stored data may have any shape, so every field is checked before use.
 */
export function isTogglerPosition(value: unknown): value is TogglerPosition {
  return isRecord(value) && (value.side === 0 || value.side === 1) && isNumber(value.top) && isNumber(value.left)
}

export const readTogglerPosition = (gameId: string) =>
  readStored(`${LOCALSTORAGE_KEY_PREFIX}-${gameId}`, isTogglerPosition)

export const storeTogglerPosition = (gameId: string, position: TogglerPosition) =>
  writeStored(`${LOCALSTORAGE_KEY_PREFIX}-${gameId}`, position)

type Size = Pick<HTMLElement, 'offsetWidth' | 'offsetHeight'>

export function moveToggler(
  { top, left }: TogglerPosition,
  dx: number,
  dy: number,
  { offsetWidth }: Size,
): TogglerPosition {
  // On a screen 400 wide with a toggle of 44 this is 178: a left of 178 is side 0, 179 side 1.
  const middle = (getViewportDimension().viewportWidth - offsetWidth) / 2
  return { side: left + dx > middle ? 1 : 0, top: top + dy, left: left + dx }
}

/** At its edge, and on the screen. */
export function restToggler({ side, top }: TogglerPosition, { offsetWidth, offsetHeight }: Size): TogglerPosition {
  const { viewportWidth, viewportHeight } = getViewportDimension()
  return {
    side,
    top: Math.min(Math.max(top, 0), viewportHeight - BOTTOM_RESERVE - (offsetHeight || FALLBACK_SIZE)),
    left: side ? viewportWidth - (offsetWidth || FALLBACK_SIZE) : 0,
  }
}
