/** One line of a stack; a line that could not be parsed has only `raw`. */
export interface StackFrame {
  raw: string
  functionName?: string
  fileName?: string
  lineNumber?: number
  columnNumber?: number
  /** The application's script file in which the frame lies. */
  chunkName?: string
}

/**
 * Takes `at run (file:1:2)` and the bare `at file:1:2`. Anchored at the end, it reads the last two
 * numbers as line and column, so a port stays in the file.
 */
const AT_FORM = /^at\s+(?:(.*?) \()?(.+?):(\d+):(\d+)\)?$/
const AT_SIGN_FORM = /^(?:(.*?)@)?(.+?):(\d+):(\d+)$/
const FOREIGN_CODE_MARKERS = ['chrome-extension://', 'node_modules', 'virtual:']

function findChunkName(fileName: string): string | undefined {
  if (FOREIGN_CODE_MARKERS.some((marker) => fileName.includes(marker))) return undefined
  // The name must end at "?", ":" or the end of the text: `/x/main.js?v=2` gives `main.js`, while
  // `data.json` gives nothing.
  return /([^/]+?\.js)(?:[?:]|$)/.exec(fileName)?.[1]
}

function parseFrame(raw: string): StackFrame {
  const line = raw.trim()
  const match = line.includes('@') ? AT_SIGN_FORM.exec(line.replace(/^at /, '')) : AT_FORM.exec(line)
  // A heading such as `Error: x` ends here and is kept as a frame with only `raw`.
  if (!match) return { raw }
  const [, functionName, file = '', lineNumber, columnNumber] = match
  const fileName = file.trim()
  return {
    raw,
    functionName: functionName?.trim() || undefined,
    fileName,
    lineNumber: Number(lineNumber),
    columnNumber: Number(columnNumber),
    chunkName: findChunkName(fileName),
  }
}

export function parseStackTrace(stack: string): StackFrame[] {
  return stack
    .split(/\r?\n/)
    .filter((line) => line.trim())
    .map(parseFrame)
}

/** The distinct chunk names, in order of first appearance. */
export function getStackChunkFiles(frames: readonly StackFrame[]): string[] {
  // The empty list makes `flatMap` drop frames without a chunk.
  return [...new Set(frames.flatMap(({ chunkName }) => chunkName ?? []))]
}

/**
 * `count` includes unparsed lines, so a heading uses up one place.
 */
export function formatStackSummary(frames: readonly StackFrame[], count = 3): string {
  return frames
    .slice(0, count)
    .map(({ raw, functionName, fileName, lineNumber, columnNumber }) => {
      if (!fileName) return raw
      const location = `${fileName}:${lineNumber}:${columnNumber}`
      return functionName ? `${functionName} (${location})` : location
    })
    .join(' <- ')
}
