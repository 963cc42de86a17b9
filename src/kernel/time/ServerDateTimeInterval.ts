import { DateTimeInterval } from './DateTimeInterval'
import { ServerDate } from './ServerDate'

/** Intervals counted from the server's time, not from the device's clock. */
export class ServerDateTimeInterval extends DateTimeInterval {
  static override getNow(): number {
    return ServerDate.now()
  }
}
