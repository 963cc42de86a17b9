export const DEMO_CUSTOMER = {
  login: '1000001',
  email: 'ada@example.com',
  phone: '+14165550101',
  password: 'Demo-pass1',
  fullName: 'Ada Lindqvist',
  balance: 1000,
}

/** For tests in which one customer follows another. */
export const SECOND_CUSTOMER = {
  login: '1000002',
  email: 'ben@example.com',
  phone: '+14165550102',
  password: 'Demo-pass2',
  fullName: 'Ben Okafor',
  balance: 250,
}
