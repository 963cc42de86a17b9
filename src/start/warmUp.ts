import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'

const FONT_SIZES = [11, 12, 14, 16]
const FONT_WEIGHTS = [400, 600]

/** The first text in a font has the engine prepare that font, which takes it longer than a frame. */
function prepareFonts(): void {
  const texts = FONT_WEIGHTS.flatMap((weight) =>
    FONT_SIZES.map((size) => `<p style="font-weight:${weight};font-size:${size}px">Ab <span>1.2</span></p>`),
  )
  const sample = Object.assign(document.createElement('div'), {
    className: 'start-screen__sample',
    innerHTML: texts.join(''),
  })
  // Under the splash nobody sees them.
  document.getElementById('splash')?.append(sample)
  sample.getBoundingClientRect()
  sample.remove()
}

/** Does, while the start's requests travel, what the first screen would otherwise have to wait for. */
export function warmUp(): void {
  // The first formatter of a page loads the engine's locale data.
  new Intl.NumberFormat('en', { style: 'currency', currency: 'EUR' }).format(0)
  // Apart, so that an answer can be handled in between.
  requestIdleCallback(prepareFonts)
}
