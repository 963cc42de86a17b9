/** The app went to the background. The listener stays for the life of the page. */
export function onAppPause(listener: () => void): void {
  document.addEventListener('pause', listener)
}

/** The app came back to the foreground. The listener stays for the life of the page. */
export function onAppResume(listener: () => void): void {
  document.addEventListener('resume', listener)
}
