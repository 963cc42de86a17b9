import type { LiveChatFile } from '@/support/live-chat/protocol/liveChatRecords'
import { ensureHttps } from '@/kernel/url/urlPaths'

const FILE_EXTENSIONS_REGEX =
  /\.(pdf|docx?|xlsx?|pptx?|zip|rar|txt|csv|jpe?g|png|gif|svg|webp|bmp|tiff|mp[34]|wav|avi|mov|html?)$/i

function isInlineLink({ url }: LiveChatFile): boolean {
  return !FILE_EXTENSIONS_REGEX.test(url) && /^(https?:\/\/|www\.)/i.test(url)
}

/** Nothing is escaped here: the formatting would decode it again, and its sanitiser is what makes the link safe. */
function createLinkHtml({ url, name }: LiveChatFile): string {
  return `<a href="${ensureHttps(url)}" target="_blank" rel="noopener">${name || url}</a>`
}

/** The service cuts links out of a text, leaves two blanks for each, and sends them as attachments. This puts them back. */
export function processMessageWithLinks(text: string, files: readonly LiveChatFile[]) {
  const links = files.filter(isInlineLink).map(createLinkHtml)
  const filled = text.replaceAll('  ', (gap) => (links.length > 0 ? ` ${links.shift()} ` : gap))
  return { textWithLinks: [filled, ...links].join(' '), actualFiles: files.filter((file) => !isInlineLink(file)) }
}
