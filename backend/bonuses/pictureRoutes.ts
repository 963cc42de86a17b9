/*
 * Builds the addresses of bonus pictures and serves the files behind them, with one shared path so
 * that both agree.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'

const PATH = '/cdn/bonuses'
const FOLDER = join(import.meta.dirname, 'pictures')

export const pictureUrl = (world: World, file: string) => `${world.origins.first}${PATH}/${file}`

export function pictureRoutes(app: Routes): void {
  app.get(`${PATH}/:file`, async (c) => {
    const file = c.req.param('file')
    // The name must equal an entry of the folder, so a missing file or a path like "../x" gets
    // notFound.
    if (!(await readdir(FOLDER)).includes(file)) return c.notFound()
    const headers = { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }
    return c.body(await readFile(join(FOLDER, file), 'utf8'), 200, headers)
  })
}
