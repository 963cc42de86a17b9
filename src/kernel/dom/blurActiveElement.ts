import { logger } from '@/kernel/logging/logger'

/** Closes the on-screen keyboard, which would cover a dialog. */
export function blurActiveElement(): void {
  try {
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  } catch (error) {
    logger.info('Unsuccessfull activeElement blur', error)
  }
}
