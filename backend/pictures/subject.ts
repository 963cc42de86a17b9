/*
 * Serves the image files of a neighbouring folder over one route, as JPEG unless the name ends in
 * .webp.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { defineSubject } from '@backend/core/defineSubject'
import { PICTURES_PATH } from './samplePicture'

const FOLDER = join(import.meta.dirname, 'files')

/** The image host's raster pictures. */
export const pictures = defineSubject({
  name: 'pictures',

  routes(app) {
    app.get(`${PICTURES_PATH}/:file`, async (c) => {
      const file = c.req.param('file')
      // The name must equal an entry in the folder's listing, so a missing file gives a 404 and
      // not a failed read.
      if (!(await readdir(FOLDER)).includes(file)) return c.text('No such picture', 404)
      return c.body(new Uint8Array(await readFile(join(FOLDER, file))), 200, {
        'Content-Type': file.endsWith('.webp') ? 'image/webp' : 'image/jpeg',
        'Cache-Control': 'max-age=3600',
      })
    })
  },
})
