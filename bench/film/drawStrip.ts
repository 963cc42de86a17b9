import type { Browser } from '@playwright/test'
import type { Frame } from './recordFrames'

const FRAMES_A_ROW = 10
const FRAME_WIDTH = 190

/** Joins the frames into one picture. One that looks just like the frame before it is left out, and said to last. */
export async function drawStrip(browser: Browser, title: string, frames: readonly Frame[], file: string) {
  const changes = frames.filter(({ picture }, index) => picture !== frames[index - 1]?.picture)
  const cells = changes.map(
    ({ time, picture }) =>
      `<figure><img src="data:image/jpeg;base64,${picture}"><figcaption>${time} ms</figcaption></figure>`,
  )
  const page = await browser.newPage({ viewport: { width: FRAMES_A_ROW * (FRAME_WIDTH + 8) + 8, height: 400 } })
  await page.setContent(`
    <style>
      body { margin: 8px; font: 14px system-ui; }
      main { display: grid; grid-template-columns: repeat(${FRAMES_A_ROW}, ${FRAME_WIDTH}px); gap: 8px; }
      h1 { margin: 0 0 8px; font-size: 18px; }
      figure { margin: 0; }
      img { width: 100%; outline: 1px solid #999; }
    </style>
    <h1>${title}</h1><main>${cells.join('')}</main>`)
  await page.screenshot({ path: file, fullPage: true })
  await page.close()
}
