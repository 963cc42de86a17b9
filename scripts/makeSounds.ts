// Writes the sounds of the fortune wheel and the lootboxes to public/sounds: `node --import tsx scripts/makeSounds.ts`.
import { writeFileSync } from 'node:fs'

const RATE = 11_025

interface Note {
  /** In seconds. */
  start: number
  /** In hertz. */
  pitch: number
  /** The seconds in which it fades to about a third. */
  decay: number
}

function sampleAt(time: number, notes: Note[]): number {
  return notes.reduce((sum, { start, pitch, decay }) => {
    const age = time - start
    if (age < 0) return sum
    const phase = 2 * Math.PI * pitch * age
    return sum + (Math.sin(phase) + 0.3 * Math.sin(2 * phase)) * Math.min(1, age / 0.002) * Math.exp(-age / decay)
  }, 0)
}

/** A WAV file: mono, 16 bits. */
function render(seconds: number, notes: Note[]): Buffer {
  const samples = Array.from({ length: Math.round(seconds * RATE) }, (_, index) => sampleAt(index / RATE, notes))
  const peak = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0)
  const file = Buffer.alloc(44 + 2 * samples.length)
  file.write('RIFF', 0)
  file.writeUInt32LE(file.length - 8, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(RATE, 24)
  file.writeUInt32LE(2 * RATE, 28)
  file.writeUInt16LE(2, 32)
  file.writeUInt16LE(16, 34)
  file.write('data', 36)
  file.writeUInt32LE(2 * samples.length, 40)
  samples.forEach((sample, index) => file.writeInt16LE(Math.round((sample / peak) * 20_000), 44 + 2 * index))
  return file
}

/** The pointer's clicks, ever further apart. */
const clicks: Note[] = []
for (let start = 0, gap = 0.045; start < 4.8; start += gap, gap *= 1.06) {
  clicks.push({ start, pitch: clicks.length % 2 ? 1250 : 1100, decay: 0.008 })
}

/** A major chord, climbed and then held. */
const CHORD = [523.25, 659.25, 783.99, 1046.5]
const fanfare = CHORD.flatMap((pitch, index) => [
  { start: index * 0.11, pitch, decay: 0.12 },
  { start: 0.5, pitch, decay: 0.25 },
])

/** A run up to a bright chord. */
const sparkle = [
  ...[659.25, 783.99, 987.77, 1318.5].map((pitch, index) => ({ start: index * 0.07, pitch, decay: 0.1 })),
  ...[1046.5, 1318.5, 1568].map((pitch) => ({ start: 0.3, pitch, decay: 0.22 })),
]

/** Two steps down. */
const sigh = [
  { start: 0, pitch: 392, decay: 0.16 },
  { start: 0.22, pitch: 293.66, decay: 0.25 },
]

writeFileSync('public/sounds/wheel-spin.wav', render(5, clicks))
writeFileSync('public/sounds/wheel-win.wav', render(1.8, fanfare))
writeFileSync('public/sounds/lb-prize.wav', render(1.2, sparkle))
writeFileSync('public/sounds/lb-empty.wav', render(1, sigh))
