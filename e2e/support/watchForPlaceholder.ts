/** Runs in the page. Reports on the console each element that is in a frame with the stand-in for a missing text. */
export function watchForPlaceholder(): void {
  // Matches exactly five underscores. The lookarounds reject a longer run, so `a_____b` counts and
  // `______` does not.
  const PLACEHOLDER = /(?<!_)_{5}(?!_)/
  const NAMES = ['aria-label', 'placeholder', 'title', 'alt']
  const suspects = new Set<Element>()

  function textsOf(element: Element): string[] {
    const ownTexts = [...element.childNodes].flatMap((node) => (node instanceof Text ? node.data : []))
    return [...ownTexts, ...NAMES.map((name) => element.getAttribute(name) ?? '')]
  }
  const hasPlaceholder = (element: Element) => textsOf(element).some((text) => PLACEHOLDER.test(text))

  function report(): void {
    for (const element of suspects) {
      // Tested again here, since a suspect may have got its text or left the page before the
      // frame.
      if (element.isConnected && element.closest('body') && hasPlaceholder(element))
        console.warn(`[Text placeholder] at ${location.hash}: ${element.outerHTML.slice(0, 200)}`)
    }
    suspects.clear()
  }

  new MutationObserver((records) => {
    // A set that is not empty has a frame requested already, so later records join that report.
    const wasWaiting = suspects.size > 0
    for (const { target, addedNodes } of records) {
      // A record names only the root of what was inserted, so its descendants are gathered here.
      const added = [...addedNodes].flatMap((node) =>
        node instanceof Element ? [node, ...node.querySelectorAll('*')] : [],
      )
      // When a text changes, the target is the text node, so its parent is tested.
      for (const element of [target instanceof Element ? target : target.parentElement, ...added])
        if (element && hasPlaceholder(element)) suspects.add(element)
    }
    if (!wasWaiting && suspects.size > 0) requestAnimationFrame(report)
  }).observe(document, { subtree: true, childList: true, characterData: true, attributeFilter: NAMES })
}
