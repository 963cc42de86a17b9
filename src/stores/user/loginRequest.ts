import type { LoginFingerprintInput, LoginG2svInput, LoginInput, LoginSsoInput } from '@/api/types/auth/login'

/** The values go to analytics as they stand. */
export enum LoginMethod {
  DEFAULT = 'Default',
  CAS = 'CAS',
  G2SV = 'Two-factor authentication',
  FINGERPRINT = 'Fingerprint',
}

/** The payload may hold a password: never log it. */
export type LoginRequest =
  | { loginMethod: LoginMethod.DEFAULT; payload: LoginInput }
  | { loginMethod: LoginMethod.CAS; payload: LoginSsoInput }
  | { loginMethod: LoginMethod.G2SV; payload: LoginG2svInput }
  | { loginMethod: LoginMethod.FINGERPRINT; payload: LoginFingerprintInput }
