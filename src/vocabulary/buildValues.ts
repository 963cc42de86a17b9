/** How this build names itself to the server, the analytics feeds and the style sheets. */
export const BUILD_VALUES = {
  product: 'qx',
  skin: 'mirk',
  style: 'mirk',
  platform: 'cordova',
  layout: 'phone',
  rendering: 'csr',
  modernity: 'legacy',
  env: 'prod',
  os: 'android',
  browser: 'chrome',
} as const
