import { LoginType } from '@/api/enums/auth'

const MIN_PHONE_LENGTH = 10

/** Tells from its form whether a login is an e-mail address, a phone number or an account number. */
export function getLoginType(login: string): LoginType {
  if (login.includes('@')) return LoginType.EMAIL
  return login.length >= MIN_PHONE_LENGTH ? LoginType.PHONE : LoginType.ACCOUNT
}
