/*
 * Serves a dark page that stands in for a draw's video, with five hopping balls whose digits
 * depend on the stage number alone.
 */
import type { Routes } from '@backend/core/defineSubject'
import { drawPage } from '@backend/pages/drawPage'
import { VIDEO_PATH } from './drawRules'

/**
 * Six alternating runs of the animation are an even number, so each ball ends where it started.
 */
const STYLE = `
  body { display: grid; place-content: center; height: 100vh; overflow: hidden; text-align: center;
    font: 600 5vw var(--FontFamily); background: radial-gradient(circle at 50% 0, #5b3bb5, var(--DLayer0)); }
  b { display: inline-grid; place-items: center; width: 12vw; height: 12vw; margin: 1vw; color: var(--OnBrand); border-radius: 50%;
    background: radial-gradient(circle at 35% 30%, #ffe27a, #f09a0a); animation: hop 0.7s ease-in-out 6 alternate; }
  b:nth-child(even) { animation-delay: 0.3s; }
  @keyframes hop { to { translate: 0 -3vw; } }
  @media (prefers-reduced-motion) { b { animation: none; } }`

/** What a video host would show in the frame of a draw. */
export function videoRoutes(app: Routes): void {
  app.get(`${VIDEO_PATH}/:id{[0-9]+}/:stage{[0-9]+}`, (c) => {
    const stage = Number(c.req.param('stage'))
    // Keeps the last digit of each product, so a stage shows the same balls every time: stage 3
    // gives 1, 9, 7, 2 and 3.
    const balls = [7, 3, 9, 4, 1].map((digit) => `<b>${(digit * stage) % 10}</b>`).join('')
    return c.html(
      drawPage({
        title: `Draw ${stage}`,
        theme: 'dark',
        style: STYLE,
        body: `<main><p>${balls}</p><p>Draw ${stage}</p></main>`,
      }),
    )
  })
}
