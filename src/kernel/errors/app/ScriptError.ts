/*
 * Turns a script's file name and failure text into one error with a fixed name and code.
 */
import { AbstractError, type AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppErrorCode } from './AppErrorCode'

export interface ScriptErrorOptions extends AbstractErrorOptions {
  filename: string
  message: string
}

/** An outside script failed to load. */
export class ScriptError extends AbstractError {
  static readonly ERROR_NAME = 'ScriptError'

  constructor({ filename, message, ...options }: ScriptErrorOptions) {
    // Name, code and message follow the spread, so they override what the caller passed; silence,
    // cause and payload pass through.
    super({
      ...options,
      name: ScriptError.ERROR_NAME,
      code: AppErrorCode.SCRIPT_ERROR,
      message: `Script failed to load: filename=${filename}; message=${message}`,
    })
  }
}
