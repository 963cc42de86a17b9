import { computed } from 'vue'
import { getIcons } from '@/gamification/games/advent/assets/getIcons'
import {
  AdventMapButtonKind,
  type AdventMapButtonProps,
  AdventMapButtonSize,
} from '@/gamification/games/advent/glass/useAdventMapButton'
import { useEventListener } from '@vueuse/core'
import { getBackLayers } from '@/routing/history/backPresses'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { useI18n } from '@/stores/i18n/useI18n'

export enum AdventMapModalKind {
  GLASS = 'glass',
  WHITE = 'white',
}

export interface AdventMapModalProps {
  kind?: AdventMapModalKind
  /** Its name, and the default content of its header. */
  title?: string
  /** The name of the close button; "Close" unless given. */
  closeAriaLabel?: string
  /** A tap beside the window closes it. */
  closeOnOverlayClick?: boolean
  /** The Escape key closes it. */
  closeOnEscape?: boolean
}

const escapeKey = 'Escape'

/** For a window that exists only while it is open. */
export function useAdventMapModal(props: AdventMapModalProps, close: () => void) {
  const { $t } = useI18n()
  const isGlass = computed(() => props.kind !== AdventMapModalKind.WHITE)

  useCloseOnBack(close)
  const layers = getBackLayers()
  const ownLayer = layers.at(-1)

  // Escape belongs to the same layer as Back: the top one. It is claimed, as that one may be gone by the next listener.
  useEventListener(document, 'keydown', (event) => {
    if (event.key !== escapeKey || event.defaultPrevented || !props.closeOnEscape || layers.at(-1) !== ownLayer) return
    event.preventDefault()
    close()
  })

  const closeButtonProps = computed((): AdventMapButtonProps => ({
    rounded: true,
    ariaLabel: props.closeAriaLabel ?? $t('TOVU_CLOSE'),
    ...(isGlass.value
      ? {
          kind: AdventMapButtonKind.LIGHT,
          size: AdventMapButtonSize.SIZE_34,
          imageSrc: getIcons().closeGlass,
          expandTapArea: true,
        }
      : { kind: AdventMapButtonKind.TRANSPARENT, size: AdventMapButtonSize.SIZE_44, imageSrc: getIcons().closeWhite }),
  }))

  return { isGlass, closeButtonProps, onOverlayClick: () => props.closeOnOverlayClick && close() }
}
