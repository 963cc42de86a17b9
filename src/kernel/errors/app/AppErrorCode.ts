import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'

/** The application's own codes. A feature makes further ones with `new AppErrorCode(text)`. */
export class AppErrorCode extends AbstractErrorCode {
  static readonly APP_UNHANDLED_REJECTION = new AppErrorCode('UNHANDLED_REJECTION')
  static readonly APP_RESOURCE_LOAD_ERROR = new AppErrorCode('RESOURCE_LOAD_ERROR')
  static readonly APP_UNEXPECTED_ERROR = new AppErrorCode('UNEXPECTED_ERROR')
  static readonly APP_IGNORED_ERROR = new AppErrorCode('APP_IGNORED_ERROR')
  static readonly SCRIPT_ERROR = new AppErrorCode('SCRIPT_ERROR')
}
