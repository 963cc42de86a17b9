import { CaptchaType } from '@/api/enums/auth'
import { addCustomer } from '@backend/accounts/customers'
import type { World } from '@backend/core/world'
import { setLoginSecrets } from './login/login'

const COMMON = { password: 'Demo-pass1', balance: 500 }

/** Is asked for the PIN at each login. */
export const PIN_CUSTOMER = {
  ...COMMON,
  email: 'pin@example.com',
  phone: '+14165550103',
  fullName: 'Pia Novak',
  pinCode: '135790',
}

/** Is asked for a two-factor code at each login. */
export const TWO_FACTOR_CUSTOMER = {
  ...COMMON,
  email: 'two-factor@example.com',
  phone: '+14165550104',
  fullName: 'Theo Marsh',
  tfaCode: '246810',
}

/** Must solve a captcha at each login. */
export const CAPTCHA_CUSTOMER = {
  ...COMMON,
  email: 'captcha@example.com',
  phone: '+14165550105',
  fullName: 'Cleo Varga',
}

/** Has not finished the registration: the name and the address are missing. */
export const INCOMPLETE_CUSTOMER = { ...COMMON, email: 'incomplete@example.com', phone: '+14165550106' }

export function seedAccounts(world: World): void {
  setLoginSecrets(addCustomer(world, PIN_CUSTOMER), { pinCode: PIN_CUSTOMER.pinCode })
  setLoginSecrets(addCustomer(world, TWO_FACTOR_CUSTOMER), { tfaCode: TWO_FACTOR_CUSTOMER.tfaCode })
  setLoginSecrets(addCustomer(world, CAPTCHA_CUSTOMER), { captchaType: CaptchaType.RECAPTCHA })
  Object.assign(addCustomer(world, INCOMPLETE_CUSTOMER).data, { isRegistrationFinish: false, city: '', address: '' })
}
