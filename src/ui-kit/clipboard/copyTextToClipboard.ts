/*
 * Copies text through the shell's clipboard plugin, or a browser substitute when none is found,
 * and turns the success and error callbacks into a promise.
 */
import { normalizeError } from '@/kernel/errors/normalizeError'
import { createClipboardStandIn } from '@/platform/browser/sharingStandIns'
import { findPlugin } from '@/platform/shellPlugins'

/** Rejects when the copy is refused. Shows no notice. */
export function copyTextToClipboard(text: string): Promise<void> {
  const clipboard = findPlugin('clipboard') ?? createClipboardStandIn()
  return new Promise((resolve, reject) => {
    clipboard.copy(
      text,
      () => resolve(),
      (error) => reject(normalizeError(error, 'The clipboard refused')),
    )
  })
}
