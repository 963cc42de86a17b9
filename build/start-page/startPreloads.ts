import type { HtmlTagDescriptor, Rolldown } from 'vite'
import { chunksFor, stylesOf } from '../chunks/chunkGraph.ts'
import { LATER_MODULES, STAND_INS_MODULE } from '../chunks/startChunks.ts'

/** The files that importing the modules will fetch. */
function filesOf(bundle: Rolldown.OutputBundle, modules: readonly string[]): string[] {
  const chunks = chunksFor(bundle, modules)
  return [...chunks.map(({ fileName }) => fileName), ...stylesOf(chunks)]
}

/** Lets the page fetch, without running them, the chunks that the start would otherwise ask for one after another. */
export function startPreloadTags(html: string, bundle: Rolldown.OutputBundle): HtmlTagDescriptor[] {
  const later = filesOf(bundle, LATER_MODULES).filter((file) => !html.includes(file))
  const standIns = filesOf(bundle, [STAND_INS_MODULE]).filter((file) => !html.includes(file) && !later.includes(file))

  const preloadStandIns = `if (!(window.NativePlugins && NativePlugins.lifecycle)) document.currentScript.getAttribute('data-files').split(' ').forEach(function (file) {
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
    { tag: 'script', attrs: { 'data-files': standIns.join(' ') }, children: preloadStandIns, injectTo: 'head-prepend' },
  ]
}
