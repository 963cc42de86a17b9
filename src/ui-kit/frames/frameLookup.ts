export function getIFrameElementByName(name: string): HTMLIFrameElement | null {
  return [...document.querySelectorAll('iframe')].find((frame) => frame.getAttribute('name') === name) ?? null
}

/** Null when the page holds no frame of that name. */
export function requireContentWindowByIFrameName(name: string): Window | null {
  return getIFrameElementByName(name)?.contentWindow ?? null
}
