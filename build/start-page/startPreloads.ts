import type { HtmlTagDescriptor, Rolldown } from 'vite'
import { APP_MODULES } from './startChunks'

/** Every start imports these, but only after the device wait and the origin probes. */
const LATER_MODULES = ['src/stores/boot/bootPrefetch.ts', ...APP_MODULES, 'virtual:icon-references']
const STAND_INS_MODULE = 'src/platform/browser/installStandIns.ts'

/** The files that importing the modules will fetch. */
function filesOf(bundle: Rolldown.OutputBundle, modules: readonly string[]): string[] {
  const files = new Set<string>()
  function visit(fileName: string): void {
    const chunk = bundle[fileName]
    if (chunk?.type !== 'chunk' || files.has(fileName)) return
    files.add(fileName)
    chunk.viteMetadata?.importedCss.forEach((styles) => files.add(styles))
    chunk.imports.forEach(visit)
  }
  for (const chunk of Object.values(bundle)) {
    const ids = chunk.type === 'chunk' ? chunk.moduleIds : []
    if (ids.some((id) => modules.some((module) => id.endsWith(module)))) visit(chunk.fileName)
  }
  return [...files]
}

/** Lets the page fetch, without running them, the chunks that the start would otherwise ask for one after another. */
export function startPreloadTags(html: string, bundle: Rolldown.OutputBundle): HtmlTagDescriptor[] {
  const later = filesOf(bundle, LATER_MODULES).filter((file) => !html.includes(file))
  const standIns = filesOf(bundle, [STAND_INS_MODULE]).filter((file) => !html.includes(file) && !later.includes(file))

  const preloadStandIns = `if (!(window.NativePlugins && NativePlugins.lifecycle)) ${JSON.stringify(standIns)}.forEach(function (file) {
        var link = document.createElement('link');
        link.rel = 'modulepreload';
        link.href = file;
        document.head.appendChild(link);
      });`

  return [
    ...later.map((file): HtmlTagDescriptor => {
      const kind = file.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }
      return { tag: 'link', attrs: { ...kind, crossorigin: true, href: `./${file}` }, injectTo: 'head' }
    }),
    // Ahead of the style sheets, which hold back every script that follows them.
    { tag: 'script', children: preloadStandIns, injectTo: 'head-prepend' },
  ]
}
