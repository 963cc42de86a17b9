import { deflateSync } from 'node:zlib'
import CRC32 from 'crc-32'

enum Ink {
  Paper,
  Card,
  Line,
  Text,
  Brand,
}

const PALETTE = Buffer.from(['1c1e27', '232c3b', '303b4f', 'f3f6f9', 'ffb224'].join(''), 'hex')
const PNG_SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex')
const WIDTH = 480
const MARGIN = 24
const HEADER_HEIGHT = 104
const ROW_HEIGHT = 72

/** Three by five dots. Each digit of a text is one row, read as three bits. */
const GLYPHS: Record<string, string> = {
  0: '75557',
  1: '26227',
  2: '71747',
  3: '71717',
  4: '55711',
  5: '74717',
  6: '74757',
  7: '71111',
  8: '75757',
  9: '75717',
  '.': '00002',
}

function chunk(type: string, data: Buffer): Buffer {
  const bytes = Buffer.concat([Buffer.alloc(4), Buffer.from(type), data, Buffer.alloc(4)])
  bytes.writeUInt32BE(data.length)
  bytes.writeInt32BE(CRC32.buf(bytes.subarray(4, -4)), bytes.length - 4)
  return bytes
}

function createSheet(height: number) {
  // Each row of a PNG begins with a byte that names its filter; 0 is none.
  const stride = WIDTH + 1
  const pixels = Buffer.alloc(stride * height, Ink.Paper)

  function fill(ink: Ink, left: number, top: number, width: number, rows: number): void {
    for (let y = top; y < top + rows; y += 1) pixels.fill(ink, y * stride + 1 + left, y * stride + 1 + left + width)
  }

  function writeUpTo(ink: Ink, right: number, top: number, text: string, dot: number): void {
    text.split('').forEach((sign, place) => {
      const left = right - (text.length - place) * 4 * dot
      GLYPHS[sign]?.split('').forEach((bits, row) => {
        for (const column of [0, 1, 2]) {
          if (Number(bits) & (4 >> column)) fill(ink, left + column * dot, top + row * dot, dot, dot)
        }
      })
    })
  }

  function toPng(): Buffer {
    // After the size: eight bits a pixel, with a palette.
    const header = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 3, 0, 0, 0])
    header.writeUInt32BE(WIDTH, 0)
    header.writeUInt32BE(height, 4)
    const chunks = { IHDR: header, PLTE: PALETTE, IDAT: deflateSync(pixels), IEND: Buffer.alloc(0) }
    return Buffer.concat([PNG_SIGNATURE, ...Object.entries(chunks).map(([type, data]) => chunk(type, data))])
  }

  return { fill, writeUpTo, toPng }
}

/** A plain picture of a slip: its code, a row with the odds of each selection, and the stake unless it is 0. */
export function drawTicket({ bookingCode = '', odds, stake }: { bookingCode?: string; odds: number[]; stake: number }) {
  const rows = [...odds, ...(stake ? [stake] : [])]
  const { fill, writeUpTo, toPng } = createSheet(HEADER_HEIGHT + rows.length * ROW_HEIGHT + MARGIN)
  fill(Ink.Brand, MARGIN, 32, 40, 40)
  writeUpTo(Ink.Text, WIDTH - MARGIN, 32, bookingCode, 8)
  rows.forEach((value, index) => {
    const top = HEADER_HEIGHT + index * ROW_HEIGHT
    const isStake = index === odds.length
    fill(isStake ? Ink.Brand : Ink.Card, MARGIN, top, WIDTH - 2 * MARGIN, ROW_HEIGHT - 8)
    fill(Ink.Line, 2 * MARGIN, top + 26, isStake ? 80 : 200, 12)
    writeUpTo(isStake ? Ink.Paper : Ink.Brand, WIDTH - 2 * MARGIN, top + 20, value.toFixed(2), 5)
  })
  return toPng()
}
