import { escapeHtml } from './htmlEntities'

const WITH_SCHEME = /\b((?:https?|ftp):\/\/[\w!#%&+.,/:;=?@|~-]*[\w#%&+.,/:;=?@|~-])/
const WITHOUT_SCHEME = /(?<!\S)(www\.\S+)/
// Never from the middle of a name: a part of an address is somebody else's address.
const EMAIL = /(?<!\w[.+-]?)\w+(?:[.+-]\w+)*@(?:[\w-]+\.)+[a-z]{2,}/

// One pattern for all three kinds, so that an address inside a link is never linked again.
const ADDRESS = new RegExp([WITH_SCHEME, WITHOUT_SCHEME, EMAIL].map(({ source }) => source).join('|'), 'gi')

/** Leaves "&" alone: the text is escaped already. */
function escapeMarkup(text: string): string {
  return text.replace(/["'<>]/g, escapeHtml)
}

function createLink(href: string, text: string, attributes = ''): string {
  return `<a href="${escapeMarkup(href)}"${attributes}>${escapeMarkup(text)}</a>`
}

/** Turns web and e-mail addresses into links. The caller escapes the text's own HTML first. */
export function linkify(text: string): string {
  return text.replace(ADDRESS, (address, withScheme?: string, withoutScheme?: string) => {
    if (withScheme) {
      const url = address.replaceAll('file://', 'https://')
      return createLink(url, url, ' target="_blank"')
    }
    if (withoutScheme) return createLink(`http://${address}`, address, ' target="_blank"')
    return createLink(`mailto:${address}`, address)
  })
}
