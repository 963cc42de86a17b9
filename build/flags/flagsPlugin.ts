import type { Plugin } from 'vite'
import { FlagCode, getFlagAssetKey } from '../../src/forms/countries/FlagCode.ts'
import { drawFlag } from './drawFlag.ts'

/** Serves each flag as a file of its own, so that a page loads only those that it shows. */
export function flagsPlugin(): Plugin {
  const codes = Object.values(FlagCode)

  return {
    name: 'mirk:flags',
    configureServer({ middlewares }) {
      middlewares.use(({ url = '' }, response, next) => {
        const code = url.includes('/flags/') && codes.find((flag) => url.endsWith(`/${getFlagAssetKey(flag)}`))
        if (code) response.writeHead(200, { 'content-type': 'image/svg+xml' }).end(drawFlag(code))
        else next()
      })
    },
    generateBundle() {
      for (const code of codes)
        this.emitFile({ type: 'asset', fileName: getFlagAssetKey(code), source: drawFlag(code) })
    },
  }
}
