/**
 * Defines the kinds of warning the slip can raise and the payload that carries one, and declares
 * that payload for `SHOW_SLIP_MODAL_WARNING` by merging it into the event bus's interface.
 */
export enum BetSlipWarningTypes {
  SLIP_LIMIT_REACHED = 'slip_limit_reached',
  MARKET_STATUS_LIMIT = 'market_status_limit',
  MARKET_STATUS_DUPLICATE = 'market_status_duplicate',
  GENERIC_WARNING = 'generic_warning',
  CONNECTION_ERROR = 'connection_error',
  TECHNICAL_ERROR = 'technical_error',
  FREEBET_VALIDATION_ERROR = 'freebet_validation_error',
  FREEBET_EXPIRED = 'freebet_expired',
}

/** Asks the slip's screens for a warning dialog. */
export interface SlipWarning {
  type: BetSlipWarningTypes
  caption?: string
  message?: string
}

declare module '@/kernel/bus/BusEvent' {
  interface BusEventPayloads {
    SHOW_SLIP_MODAL_WARNING: SlipWarning
  }
}
