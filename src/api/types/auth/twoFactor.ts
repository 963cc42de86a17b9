import type { Sparse } from '@/api/types/common'

export type AuthenticatorUriResult = Sparse<{ authenticatorUri: string; secret: string }>

export interface QRCodeInput {
  /** In pixels. */
  imageSize: number
  secret: string
}

export type QRCodeResult = Sparse<{ qrCode: string }>

export interface TwoFactorCodeInput {
  /** Six digits from the authenticator app, or a reserved code of eight. */
  code: string
}

export interface EnableTwoFactorInput extends TwoFactorCodeInput {
  secret: string
}

export type ReservedKey = number | string

export type ReservedKeysResult = Sparse<{ disposableKeys: ReservedKey[] }>

export type DisableTwoFactorResult = Sparse<{ result: boolean }>
