/*
 * Puts the browser's clipboard and share sheet behind the callbacks of the shell's plugins. The
 * helpers are async, so a missing browser feature reaches the failure callback and is not thrown
 * at the caller.
 */
import type { ClipboardPlugin, ShareOptions, SharingPlugin } from '@/platform/plugins/sharingPlugins'

async function writeText(text: string): Promise<void> {
  if (!navigator.clipboard) throw new Error('The clipboard is not available')
  await navigator.clipboard.writeText(text)
}

async function readFile(address: string, index: number): Promise<File> {
  const blob = await (await fetch(address)).blob()
  // The second file of type `image/svg+xml` becomes `shared-2.svg`; one without a type ends in
  // `.bin`.
  return new File([blob], `shared-${index + 1}.${blob.type.split(/[/+]/)[1] ?? 'bin'}`, { type: blob.type })
}

async function share({ subject, url, message, files = [] }: ShareOptions): Promise<void> {
  if (!navigator.share) throw new Error('Sharing is not available')
  const attachments = files.length > 0 ? { files: await Promise.all(files.map(readFile)) } : {}
  // If the browser refuses the files, the spread adds nothing and the rest is shared without them.
  await navigator.share({ title: subject, text: message, url, ...(navigator.canShare?.(attachments) && attachments) })
}

export function createClipboardStandIn(): ClipboardPlugin {
  return { copy: (text, onSuccess, onFailure) => void writeText(text).then(onSuccess, onFailure) }
}

export function createSharingStandIn(): SharingPlugin {
  return { shareWithOptions: (options, onSuccess, onError) => void share(options).then(onSuccess, onError) }
}
