/*
 * Answers a touch with a burst of icons. One symbol is drawn at random from the sprite for the
 * whole burst, and each icon gets its own size, speed and direction in a box that is removed when
 * its animation ends.
 */
import { randomIntInclusive } from '@/kernel/values/random'
import { getViewportDimension } from '@/kernel/dom/measurements'
import './explosion.css'

const SVG_NAMESPACE = 'http://www.w3.org/2000/svg'

export interface ExplosionSettings {
  iconsCount?: number
  minIconSize?: number
  maxIconSize?: number
}

/**
 * Both elements need the SVG namespace, or the browser would not draw them. `appendChild` returns
 * the `use` element, so the `href` lands there.
 */
function drawIcon(symbolId: string, size: number): SVGElement {
  const icon = document.createElementNS(SVG_NAMESPACE, 'svg')
  icon.appendChild(document.createElementNS(SVG_NAMESPACE, 'use')).setAttribute('href', `#${symbolId}`)
  icon.style.width = icon.style.height = `${size}px`
  icon.style.animationDuration = `${randomIntInclusive(200, 5000)}ms`
  return icon
}

/** Throws icons of the operator's sprite from the finger past the edges of the screen. */
export function createExplosionAnimation({ changedTouches }: TouchEvent, settings: ExplosionSettings): void {
  const symbols = document.querySelectorAll('#vpn-loader-svg-sprite defs symbol')
  // An empty sprite gives undefined here, and the check below ends the call.
  const symbol = symbols[randomIntInclusive(0, symbols.length - 1)]
  const touch = changedTouches[0]
  if (!symbol || !touch) return

  const { iconsCount = 0, minIconSize = 0, maxIconSize = minIconSize } = settings
  const { viewportWidth: width, viewportHeight: height } = getViewportDimension()
  // With 10 icons the divisor is drawn from 0 to 20, and `|| 1` replaces a 0.
  const angleOf = (index: number) => (2 * Math.PI * index) / (randomIntInclusive(iconsCount - 10, iconsCount + 10) || 1)

  const boxes = Array.from({ length: iconsCount }, (_, index) => {
    const size = randomIntInclusive(minIconSize, maxIconSize)
    const [left, top] = [touch.pageX - size / 2, touch.pageY - size / 2]
    const dx = left - (width / 2 + randomIntInclusive(width, width + 70) * Math.cos(angleOf(index)))
    const dy = top - (height / 2 + randomIntInclusive(height, height + 70) * Math.sin(angleOf(index)))

    const box = document.createElement('div')
    box.className = 'explosion-icon'
    Object.assign(box.style, { top: `${top}px`, left: `${left}px`, transform: `translate(${dx}px, ${dy}px)` })
    box.append(drawIcon(symbol.id, size))
    // `animationend` bubbles, so the icon's own animation may arrive here too; the name tells them
    // apart.
    box.addEventListener('animationend', ({ animationName }) => animationName === 'explosion-pop' && box.remove())
    return box
  })
  document.body.append(...boxes)
}
