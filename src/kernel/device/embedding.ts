/** Whether the page runs as an installed web app. */
export function isPwaStandalone(target: Window = window): boolean {
  try {
    const { navigator } = target
    const hasStandaloneFlag = 'standalone' in navigator && navigator.standalone === true
    return target.matchMedia('(display-mode: standalone)').matches || hasStandaloneFlag
  } catch {
    return false
  }
}

/** The phone app has no installed-web-app mode. */
export function isPwaActivated(): boolean {
  return false
}

export function isInFrame(): boolean {
  try {
    return window.self !== window.top
  } catch {
    return false
  }
}
