/** What the client needs to know of an operation's document. */
export interface OperationDocument {
  /** The text as it is sent and hashed. */
  readonly content: string
  /** The keyword and the name, as in "query:getTimestamp". */
  readonly name: string
  readonly operationName?: string
  readonly mutation: boolean
}

const documents = new Map<string, OperationDocument>()
const contentHashes = new Map<string, string>()

function dropRepeatedFragments(text: string): string {
  if (!text.includes('fragment')) return text
  const pieces = text
    .split(/\bfragment /)
    .map((piece) => piece.trim())
    .filter(Boolean)
  const operation = /^(query|mutation) /.test(text.trim()) ? (pieces.shift() ?? '') : ''
  // A repeat leaves its line break behind: the server knows documents by the hash of exactly this layout.
  return operation + pieces.map((body, place) => (pieces.indexOf(body) === place ? `fragment ${body}` : '')).join('\n')
}

/** Normalises a document, once for each text. */
export function readDocument(text: string): OperationDocument {
  let document = documents.get(text)
  if (!document) {
    const content = dropRepeatedFragments(text)
      .trim()
      .replace(/\s{2,}/g, ' ')
    const [, keyword = 'unknown', operationName] = /(query|mutation)\s+(\w+)/.exec(content) ?? []
    // Every document opens with "query". Only its root field tells a mutation.
    const mutation = /\bmutations\b/.test(content)
    document = { content, name: `${keyword}:${operationName ?? 'unknown'}`, operationName, mutation }
    documents.set(text, document)
  }
  return document
}

/** Few starts need it, and the library would bring its tables to each. */
function crc32(text: string): number {
  let checksum = -1
  for (const byte of new TextEncoder().encode(text)) {
    checksum ^= byte
    for (let bit = 0; bit < 8; bit++) checksum = (checksum >>> 1) ^ (0xedb88320 & -(checksum & 1))
  }
  return ~checksum
}

/** The short key that may travel in place of a normalised text: its CRC-32 and its length. */
export function getContentHash(content: string): string {
  let hash = contentHashes.get(content)
  if (!hash) {
    hash = `${(crc32(content) >>> 0).toString(16).padStart(8, '0')}-${content.length}`
    contentHashes.set(content, hash)
  }
  return hash
}
