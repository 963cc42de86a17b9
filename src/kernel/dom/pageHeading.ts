/** The heading that tells which page is shown. It can then take the focus, though no key leads to it. */
export function findPageHeading(): HTMLElement | undefined {
  const heading = [...document.querySelectorAll('h1')].find((element) => element.getClientRects().length > 0)
  if (heading) heading.tabIndex = -1
  return heading
}
