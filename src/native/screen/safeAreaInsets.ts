/*
 * Carries the shell's safe area insets into a reactive object for components and into CSS
 * variables for style sheets. The first reading and later changes go through the same publishing
 * step, so both hold the same numbers.
 */
import { reactive, readonly } from 'vue'
import type { SafeAreaInsets } from '@/platform/plugins/screenPlugins'
import { answerInTime } from '@/platform/answerInTime'
import { getPlugin } from '@/platform/shellPlugins'

/**
 * Changed in place and not exported as writable, because `insets` is a read-only view of this very
 * object.
 */
const currentInsets = /* @__PURE__ */ reactive<SafeAreaInsets>({ top: 0, right: 0, bottom: 0, left: 0 })

/** The edges that notches and system bars cover. */
export const insets = /* @__PURE__ */ readonly(currentInsets)

export function setSafeAreaInsetVariables({ top, right, bottom, left }: SafeAreaInsets): void {
  const { style } = document.documentElement
  style.setProperty('--SafeAreaInsetTop', `${top}px`)
  style.setProperty('--SafeAreaInsetRight', `${right}px`)
  style.setProperty('--SafeAreaInsetBottom', `${bottom}px`)
  style.setProperty('--SafeAreaInsetLeft', `${left}px`)
}

function publishInsets({ top, right, bottom, left }: SafeAreaInsets): void {
  Object.assign(currentInsets, { top, right, bottom, left })
  setSafeAreaInsetVariables(currentInsets)
}

async function followInsets(): Promise<void> {
  const source = await getPlugin('insets').createSource()
  publishInsets(source.getInsets())
  // Listening brings later changes, so the current insets are read and published first.
  source.addListener(publishInsets)
}

/** Never rejects. Insets that come late are still applied. */
export async function initSafeAreaInsets(): Promise<void> {
  try {
    // The deadline ends the waiting, not `followInsets` itself, so startup can go on while the
    // shell is still answering.
    await answerInTime('start', followInsets())
  } catch (error) {
    console.error('Get insets error', error)
  }
}
