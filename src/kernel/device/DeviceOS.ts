export enum DeviceOS {
  IOS = 'Ios',
  ANDROID = 'Android',
  MACOS = 'macOS',
  WINDOWS = 'Windows',
}

/** The system that this build is made for; it is not detected. */
export function getDeviceOS(): DeviceOS {
  return DeviceOS.ANDROID
}
