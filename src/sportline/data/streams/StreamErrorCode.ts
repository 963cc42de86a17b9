/*
 * The error codes of streams, each a shared instance to compare against.
 */
import { AppErrorCode } from '@/kernel/errors/app/AppErrorCode'

export class StreamErrorCode extends AppErrorCode {
  static readonly DISABLED = new StreamErrorCode('DISABLED')
  static readonly STREAM_NOT_AVAILABLE = new StreamErrorCode('STREAM_NOT_AVAILABLE')
}
