import { type Component, createApp, h } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { getThemeClass } from '@/kernel/environment/themeClass'
import { readStartMemory } from '@/stores/boot/askAhead'
import { wasLastLoggedIn } from '@/stores/storage/nativeLoginMarks'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import { getLogoUrl } from '@/ui-kit/logos/brandLogos'

/**
 * Draws under the splash the header's logo and the icons of the last start. The page then finds them ready, and the
 * engine has run the code that draws components, which makes it much faster.
 */
export function drawAhead(): void {
  const splash = document.getElementById('splash')
  if (!splash) return
  const isLight = document.documentElement.classList.contains(getThemeClass(Theme.LIGHT))
  const src = getLogoUrl({ isLight, isShort: wasLastLoggedIn() })
  // It stays there, for the browser forgets a picture that the page does not hold.
  splash.append(Object.assign(new Image(), { src, className: 'start-screen__sample' }))

  const icon: Component = VIcon
  const icons = createApp({ render: () => readStartMemory()?.icons.map((name) => h(icon, { name })) })
  const sample = splash.appendChild(document.createElement('div'))
  sample.className = 'start-screen__sample'
  icons.mount(sample)
  sample.getBoundingClientRect()
  icons.unmount()
  sample.remove()
}
