import { deflateSync } from 'node:zlib'
import CRC32 from 'crc-32'
import { deburr } from 'lodash-es'

enum Ink {
  Paper,
  Card,
  Quiet,
  Text,
  Brand,
}

const PALETTE = Buffer.from(['1c1e27', '232c3b', '9aa7ba', 'f3f6f9', 'ffb224'].join(''), 'hex')
const PNG_SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex')
const WIDTH = 720
const MARGIN = 24
const HEADER_HEIGHT = 104
const ROW_HEIGHT = 72
const CAPTION_LENGTH = 42

/** A sign, and then its seven rows of five dots: each row is one digit of base 32. */
const FONT = `
  Aehhvhhh Buhhuhhu Cehggghe Duhhhhhu Evgguggv Fvgguggg Gehgnhhf Hhhhvhhh Ie44444e J72222ic Khikokih
  Lggggggv Mhrllhhh Nhpljhhh Oehhhhhe Puhhuggg Qehhhlid Ruhhukih Sfgge11u Tv444444 Uhhhhhhe Vhhhhha4
  Whhhllrh Xhha4ahh Yhha4444 Zv1248gv 0ehjlphe 14c4444e 2eh1248v 3u11e11u 426aiv22 5vgu11he 668guhhe
  7v124888 8ehhehhe 9ehhf12c .00000cc -000e000 :0cc0cc0 +044v440 (2488842 )8422248 /11248gg`
const GLYPHS = new Map(
  FONT.trim()
    .split(/\s+/)
    .map((glyph) => [glyph.charAt(0), glyph.slice(1)]),
)
/** The dots from one sign to the next. */
const PITCH = 6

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

  function write(ink: Ink, left: number, top: number, text: string, dot: number): void {
    text.split('').forEach((sign, place) => {
      GLYPHS.get(sign)
        ?.split('')
        .forEach((bits, row) => {
          for (let column = 0; column < 5; column += 1) {
            if (parseInt(bits, 32) & (16 >> column))
              fill(ink, left + (place * PITCH + column) * dot, top + row * dot, dot, dot)
          }
        })
    })
  }

  function writeUpTo(ink: Ink, right: number, top: number, text: string, dot: number): void {
    write(ink, right - text.length * PITCH * dot, top, text, dot)
  }

  function toPng(): Buffer {
    // After the size: eight bits a pixel, with a palette.
    const header = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 3, 0, 0, 0])
    header.writeUInt32BE(WIDTH, 0)
    header.writeUInt32BE(height, 4)
    const chunks = { IHDR: header, PLTE: PALETTE, IDAT: deflateSync(pixels), IEND: Buffer.alloc(0) }
    return Buffer.concat([PNG_SIGNATURE, ...Object.entries(chunks).map(([type, data]) => chunk(type, data))])
  }

  return { fill, write, writeUpTo, toPng }
}

/** In the signs that the font has, and no longer than a row has room for. */
function toCaption(text: string): string {
  const caption = deburr(text).replaceAll(/[–—−]/g, '-').toUpperCase()
  return caption.length > CAPTION_LENGTH ? `${caption.slice(0, CAPTION_LENGTH - 3)}...` : caption
}

interface Ticket {
  bookingCode?: string
  selections: { event: string; choice: string; odds: number }[]
  stake: number
}

/** A plain picture of a slip: its code, a row for each selection, and the stake unless it is 0. */
export function drawTicket({ bookingCode = '', selections, stake }: Ticket) {
  const topOf = (row: number) => HEADER_HEIGHT + row * ROW_HEIGHT
  const { fill, write, writeUpTo, toPng } = createSheet(topOf(selections.length + (stake ? 1 : 0)) + MARGIN)
  write(Ink.Brand, MARGIN, 32, 'MIRK', 6)
  writeUpTo(Ink.Text, WIDTH - MARGIN, 32, bookingCode, 6)
  selections.forEach(({ event, choice, odds }, row) => {
    const top = topOf(row)
    fill(Ink.Card, MARGIN, top, WIDTH - 2 * MARGIN, ROW_HEIGHT - 8)
    write(Ink.Text, 2 * MARGIN, top + 12, toCaption(event), 2)
    write(Ink.Quiet, 2 * MARGIN, top + 38, toCaption(choice), 2)
    writeUpTo(Ink.Brand, WIDTH - 2 * MARGIN, top + 21, odds.toFixed(2), 3)
  })
  if (stake) {
    const top = topOf(selections.length)
    fill(Ink.Brand, MARGIN, top, WIDTH - 2 * MARGIN, ROW_HEIGHT - 8)
    write(Ink.Paper, 2 * MARGIN, top + 21, 'STAKE', 3)
    writeUpTo(Ink.Paper, WIDTH - 2 * MARGIN, top + 21, stake.toFixed(2), 3)
  }
  return toPng()
}
