/** Runs the back end's start-up record, as the page's script tag would. */
export async function loadStartupRecord(origin: string): Promise<void> {
  const script = await (await fetch(`${origin}/scripts/config`)).text()
  // oxlint-disable-next-line no-new-func -- `runInThisContext` would run it in the worker's context, not in the test's.
  new Function(script)()
}
