import { AbstractError } from '@/kernel/errors/AbstractError'
import { normalizeError } from '@/kernel/errors/normalizeError'

/** Testers attach a file of this name to see how a screen takes a failed read. */
const FAILING_FILE_NAME = 'b5c0cf02-9d4c-4408-8b87-23378a834f7c.png'

export class FileReaderError extends AbstractError {}

/** The content as a data URL for "BASE64", else as text. `message` is that of the error when it fails. */
export function readFileContent(file: File, encoding: string, message: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    const fail = (cause?: Error) => reject(new FileReaderError({ message, cause }))

    reader.addEventListener('load', () => {
      if (file.name === FAILING_FILE_NAME) fail(new Error('Test FileReader error'))
      else resolve(String(reader.result))
    })
    reader.addEventListener('error', () => fail(normalizeError(reader.error, 'Unknown FileReader error')))
    reader.addEventListener('abort', () => fail())

    if (encoding === 'BASE64') reader.readAsDataURL(file)
    else reader.readAsText(file)
  })
}
