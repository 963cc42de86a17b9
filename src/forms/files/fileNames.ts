/*
 * Works out a file's kind from its name alone, by the extension after the last dot, and shortens
 * long names for display.
 */
import { InputFileTypes } from '@/forms/inputs/core/inputTypes'

/** The accepted extensions, without the dot, each with its kind. */
export type FileTypes = Readonly<Record<string, { type?: InputFileTypes } | undefined>>

const EXTENSIONS: readonly [InputFileTypes, RegExp][] = [
  [InputFileTypes.Image, /^(?:jpe?g|png|gif|webp|bmp|avif)$/],
  [InputFileTypes.Video, /^(?:mp4|mov|webm|3gp|avi|mkv)$/],
  [InputFileTypes.Pdf, /^pdf$/],
]

const SHORT_NAME_HEAD = 10
const SHORT_NAME_TAIL = 4

export function splitFileName(fileName: string): { name: string; extension: string } {
  const dot = fileName.lastIndexOf('.')
  if (dot === -1) return { name: fileName, extension: '' }
  return { name: fileName.slice(0, dot), extension: fileName.slice(dot + 1) }
}

/**
 * A kind given in `fileTypes` wins over the built-in patterns. The extension is put in lower case
 * first, so the keys of `fileTypes` must be in lower case to be found.
 */
export function getFileKind(fileName: string, fileTypes?: FileTypes): InputFileTypes {
  const extension = splitFileName(fileName).extension.toLowerCase()
  const known = EXTENSIONS.find(([, pattern]) => pattern.test(extension))?.[0]
  return fileTypes?.[extension]?.type ?? known ?? InputFileTypes.Other
}

/** Cuts out the middle: the photos of one camera differ only in their last characters. */
export function getShortenFileName(fileName: string): string {
  const { name } = splitFileName(fileName)
  // The 1 stands for the ellipsis: a name of 15 characters would not get any shorter, so cutting
  // starts at 16.
  if (name.length <= SHORT_NAME_HEAD + SHORT_NAME_TAIL + 1) return fileName
  // The tail is cut from the full file name, which keeps the extension: `IMG_20240101_123456.old`
  // has 23 characters, and the slice from 19 gives `.old.jpg`.
  return `${name.slice(0, SHORT_NAME_HEAD)}…${fileName.slice(name.length - SHORT_NAME_TAIL)}`
}
