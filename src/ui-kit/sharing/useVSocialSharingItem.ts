import { onUnmounted, type EmitFn } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import { getShareAddress, type ShareAddressParts } from './shareTarget'

interface PopupSize {
  width: number
  height: number
}

export interface VSocialSharingItemProps extends ShareAddressParts {
  /** The key of an icon, such as "SOCIAL_VK". */
  icon?: string
  /** The colour of the circle behind the icon. */
  backgroundColor?: string
  /** Whether the target is switched on; its owner leaves out those that are not. */
  status?: boolean
  /** The size of the window in which a web address opens. */
  popup?: PopupSize
}

export type VSocialSharingItemEvents = { click: []; open: []; change: []; close: [] }

/** In the shell `window.open` answers with the in-app browser, which has neither `focus` nor `closed`. */
interface Popup {
  closed?: boolean
  focus?(): void
  close(): void
  addEventListener(type: 'exit', listener: () => void): void
}

const WATCH_MS = 500

function getCentredFeatures({ width, height }: PopupSize = { width: 626, height: 436 }): string {
  const windowWidth = window.innerWidth || document.documentElement.clientWidth || window.screenX
  const windowHeight = window.innerHeight || document.documentElement.clientHeight || window.screenY
  const zoom = windowWidth / window.screen.availWidth
  const left = (windowWidth - width) / 2 / zoom + (window.screenLeft ?? window.screenX)
  const top = (windowHeight - height) / 2 / zoom + (window.screenTop ?? window.screenY)
  return `,height=${height},width=${width},left=${left},top=${top},screenX=${left},screenY=${top}`
}

export function useVSocialSharingItem(props: VSocialSharingItemProps, emit: EmitFn<VSocialSharingItemEvents>) {
  let current: Popup | undefined
  let watchTimer: number | undefined

  function forgetPopup() {
    Timer.clearInterval(watchTimer)
    current = undefined
  }

  function watchPopup(popup: Popup) {
    let hasExited = false
    if (popup.closed === undefined) popup.addEventListener('exit', () => (hasExited = true))
    current = popup
    watchTimer = Timer.setInterval(() => {
      if (!popup.closed && !hasExited) return
      forgetPopup()
      emit('close')
    }, WATCH_MS)
  }

  function openPopup(address: string) {
    if (current) {
      current.close()
      forgetPopup()
      emit('change')
    }
    const popup: Popup | null = window.open(
      address,
      `sharer-${props.name.toLowerCase()}`,
      getCentredFeatures(props.popup),
    )
    if (!popup) return
    popup.focus?.()
    watchPopup(popup)
    emit('open')
  }

  function share() {
    emit('click')
    const address = getShareAddress(props)
    if (props.url.startsWith('http')) {
      openPopup(address)
    } else {
      window.open(address, '_blank')
      emit('open')
    }
  }

  onUnmounted(forgetPopup)

  return { share }
}
