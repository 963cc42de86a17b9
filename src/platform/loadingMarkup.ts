/** Takes away the picture that index.html shows until the application has something to show. */
export function removeLoadingMarkup(): void {
  document.getElementById('splash')?.remove()
}
