/** While anybody listens, the shell neither steps back nor closes the app. Gives the function that stops listening. */
export function onShellBackButton(listener: () => unknown): () => void {
  document.addEventListener('backbutton', listener)
  return () => document.removeEventListener('backbutton', listener)
}
