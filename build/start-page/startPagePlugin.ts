/*
 * Connects the rendered scripts to both ways of running Vite. Once the configuration is resolved,
 * the settings and the commit are stored, and the later hooks read them. The dev server renders a
 * script at each request, while a build emits the same scripts as assets. The last step changes
 * index.html, where it fills in the commit and adds the script and preload tags.
 */
import { loadEnv, type Plugin } from 'vite'
import { isAppBuild } from '../isAppBuild.ts'
import { findCommit } from './findCommit.ts'
import { OLD_DEVICE_SCRIPT_PATH, renderOldDeviceScript, renderStartFailureScript } from './pageScripts.ts'
import { startPreloadTags } from './startPreloads.ts'
import { renderStartupConfig, STARTUP_CONFIG_PATH, type Settings } from './startupConfig.ts'

/**
 * Adds what goes with index.html: the start-up record, the pages that need no application, the sandbox page and
 * the preloads.
 */
export function startPagePlugin(root: string): Plugin {
  let settings: Settings
  let gitCommit = ''

  // The keys have no leading slash, so they serve both as request paths and as file names. The
  // values are functions because the settings are not there yet when this table is made.
  const scripts: Record<string, () => string> = {
    [STARTUP_CONFIG_PATH]: () => renderStartupConfig(settings),
    [OLD_DEVICE_SCRIPT_PATH]: () => renderOldDeviceScript(root),
  }

  return {
    name: 'mirk:start-page',

    apply: isAppBuild,

    config: () => ({ build: { rolldownOptions: { input: ['index.html', 'sandbox.html'] } } }),

    configResolved(config) {
      settings = loadEnv(config.mode, root, 'MIRK_')
      gitCommit = findCommit(settings, root)
    },

    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const render = scripts[request.url?.slice(1) ?? '']
        if (!render) return next()
        response.setHeader('content-type', 'text/javascript; charset=utf-8').end(render())
      })
    },

    generateBundle() {
      for (const [fileName, render] of Object.entries(scripts))
        this.emitFile({ type: 'asset', fileName, source: render() })
    },

    transformIndexHtml: {
      order: 'post',
      // Vite passes a bundle only in a build, so the dev server gets no preload tags.
      handler(html, { path, bundle }) {
        if (path !== '/index.html') return html
        return {
          html: html.replace('__APP_GIT_COMMIT__', gitCommit),
          tags: [
            // Deferred, it does not hold back the splash; first in the head, it still runs before any module.
            { tag: 'script', attrs: { defer: true, src: STARTUP_CONFIG_PATH }, injectTo: 'head-prepend' },
            { tag: 'script', children: renderStartFailureScript(root), injectTo: 'head-prepend' },
            ...(bundle ? startPreloadTags(html, bundle) : []),
          ],
        }
      },
    },
  }
}
