/*
 * Plays short scripts of two thumbs on a small keypad as touch events and collects the clicks that
 * reach the body. The listeners that the imported module puts on the window must turn overlapping
 * taps into clicks, in the order in which the fingers came down, and leave a lone thumb to the
 * browser.
 */
import { expect, test } from 'vitest'
import './twoThumbs'

// The left and the right thumb come down on a key (+), slide away (>) and lift (-).
test.each([
  { thumbs: 'L+1 L-', clicked: '', because: 'the browser clicks for a thumb alone' },
  { thumbs: 'L+1 R+2 L- R- L+3 L-', clicked: '12', because: 'it does so again once both have lifted' },
  { thumbs: 'L+1 R+2 R- L-', clicked: '12', because: 'the first to come down comes first' },
  { thumbs: 'L+1 R+2 L- L+3 R- L-', clicked: '123', because: 'one can be down all the time' },
  { thumbs: 'L+1 R+2 L> R- L-', clicked: '2', because: 'the left one scrolls' },
  { thumbs: 'L+x R+1 R- R+2 R- L-', clicked: '12', because: 'the left one rests on what is no key' },
])('"$thumbs" clicks "$clicked", for $because', ({ thumbs, clicked }) => {
  document.body.innerHTML = `<button id="x"></button>
    <div data-keypad><button id="1"></button><button id="2"></button><button id="3"></button></div>`
  let keys = ''
  // A click without a detail would be the keyboard's, which no guard against stray taps ignores.
  document.body.onclick = ({ target, detail }) => void (keys += detail > 0 ? (target as Element).id : '?')

  const down = new Map<string, Touch>()
  // A step is read by its characters: "L+1" gives thumb L, action + and key 1.
  for (const [thumb = '', action = '', key = ''] of thumbs.split(' ')) {
    const before = down.get(thumb)
    // A touch keeps the target on which it began, wherever it slides.
    const target = before?.target ?? document.getElementById(key) ?? document.body
    const identifier = Number(thumb === 'R')
    const finger = (action === '-' && before) || new Touch({ identifier, target, clientX: before ? 60 : 0 })
    down.set(thumb, finger)
    // A lifted finger is still in changedTouches, but no longer in touches.
    if (action === '-') down.delete(thumb)
    const type = { '+': 'touchstart', '>': 'touchmove', '-': 'touchend' }[action] ?? ''
    target.dispatchEvent(new TouchEvent(type, { touches: [...down.values()], changedTouches: [finger], bubbles: true }))
  }
  expect(keys).toBe(clicked)
})
