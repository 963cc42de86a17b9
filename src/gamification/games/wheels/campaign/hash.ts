import { str as crc32 } from 'crc-32'

/** The CRC-32 of the text, unsigned, in hexadecimal digits. */
export const hash = (text: string) => (crc32(text) >>> 0).toString(16)
