import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { whenClientNetworkIdle } from '@/kernel/idle/whenClientNetworkIdle'

const LOAD_TIMEOUT = 10_000

const FAMILIES = [
  'Roboto+Condensed:ital,wght@0,100..900;1,100..900',
  'Roboto:ital,wght@0,300;0,400;0,500;0,700;0,800;1,400',
  'Mulish:wght@400;700;900',
  'Prompt:ital,wght@0,100;0,200;0,300;0,400;0,500;0,600;0,700;0,800;0,900;1,100;1,200;1,300;1,400;1,500;1,600;1,700;1,800;1,900',
  'Oswald:wght@200..700',
  'Rubik:ital,wght@0,300..900;1,300..900',
  'Pacifico',
]

/** A browser fetches a face only once some text uses it. */
const PROBED_FACES = ['Roboto', 'Mulish', 'Prompt', 'Oswald', 'Pacifico']

/** The one style sheet that declares all the families. */
export function getMergedFontsUrl(origin: string): string {
  return `${origin}/css2?${FAMILIES.map((family) => `family=${family}&display=swap`).join('&')}`
}

function loadStyleSheet(href: string): Promise<unknown> {
  if (document.querySelector('link[data-fonts-stylesheet="true"]')) return Promise.resolve()

  const link = Object.assign(document.createElement('link'), {
    rel: 'stylesheet',
    type: 'text/css',
    crossOrigin: 'anonymous',
    href,
  })
  link.dataset.fontsStylesheet = 'true'
  return new Promise((resolve, reject) => {
    link.addEventListener('load', resolve)
    link.addEventListener('error', reject)
    document.head.append(link)
  })
}

function createProbe(): HTMLElement {
  const probe = document.createElement('div')
  probe.style.cssText = 'visibility: hidden; height: 0; overflow: hidden'
  for (const face of PROBED_FACES) {
    const sample = probe.appendChild(document.createElement('span'))
    sample.style.fontFamily = face
    sample.textContent = '\u00A0'
  }
  return probe
}

/** Adds the style sheet, and gives the hidden element that makes the browser fetch the faces. The caller removes it. */
export async function requestWebFonts(origin: string): Promise<HTMLElement> {
  const promise = whenClientNetworkIdle({ timeout: 10, interval: 10 }).then(() =>
    loadStyleSheet(getMergedFontsUrl(origin)),
  )
  await promiseTimeout({ promise, timeout: LOAD_TIMEOUT })
  return document.body.appendChild(createProbe())
}
