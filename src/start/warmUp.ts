/** Does, while the start-up requests travel, what the first screen would otherwise have to wait for. */
export function warmUp(): void {
  // The first formatter of a page loads the engine's locale data.
  new Intl.NumberFormat('en', { style: 'currency', currency: 'EUR' }).format(0)
}
