import {
  autoPlacement,
  autoUpdate,
  computePosition,
  flip,
  limitShift,
  type Middleware,
  offset,
  type Placement,
  shift,
} from '@floating-ui/dom'
import { PopperPosition } from './popperOptions'

export interface PositionerOptions {
  placement: PopperPosition
  /** Each takes the place of the standard one with its name. */
  modifiers?: readonly Middleware[]
}

export interface Positioner {
  update(): void
  setOptions(options: PositionerOptions): void
  destroy(): void
}

/** A gap of 4 px between the reference and the content. */
export const OFFSET_MODIFIER = /* @__PURE__ */ offset(4)

const isPlacement = (position: PopperPosition): position is Exclude<PopperPosition, `auto${string}`> =>
  !position.startsWith(PopperPosition.AUTO)

/** Without a side of its own, the content goes where there is most room. */
function getSideModifier(position: PopperPosition): Middleware {
  if (isPlacement(position)) return flip()
  if (position === PopperPosition.AUTO) return autoPlacement()
  return autoPlacement({ alignment: position === PopperPosition.AUTO_START ? 'start' : 'end' })
}

function toPositionConfig({ placement, modifiers = [] }: PositionerOptions): {
  placement?: Placement
  middleware: Middleware[]
} {
  const standard = [getSideModifier(placement), shift({ limiter: limitShift() })]
  const isReplaced = ({ name }: Middleware) => modifiers.some((own) => own.name === name)
  return {
    placement: isPlacement(placement) ? placement : undefined,
    middleware: [...modifiers, ...standard.filter((modifier) => !isReplaced(modifier))],
  }
}

/** Between two of the screen's pixels, a text would blur. */
const snap = (length: number) => Math.round(length * devicePixelRatio) / devicePixelRatio

/** Keeps the content at its reference, whatever scrolls or grows, until it is destroyed. */
export function createPositioner(reference: Element, content: HTMLElement, options: PositionerOptions): Positioner {
  let config = toPositionConfig(options)

  async function update() {
    const { x, y } = await computePosition(reference, content, config)
    Object.assign(content.style, {
      position: 'absolute',
      inset: '0 auto auto 0',
      transform: `translate(${snap(x)}px, ${snap(y)}px)`,
    })
  }

  return {
    update: () => void update(),
    setOptions(next) {
      config = toPositionConfig(next)
      void update()
    },
    destroy: autoUpdate(reference, content, update),
  }
}
