import type {
  InsetsPlugin,
  OrientationPlugin,
  SystemBarsPlugin,
  SystemThemePlugin,
} from '@/platform/plugins/screenPlugins'

export function createInsetsStandIn(): InsetsPlugin {
  return {
    createSource: async () => ({ getInsets: () => ({ top: 0, right: 0, bottom: 0, left: 0 }), addListener() {} }),
  }
}

export function createSystemBarsStandIn(): SystemBarsPlugin {
  return {
    getHeights: async () => ({ statusbar: 0, navbar: 0 }),
    // A browser colours its bars from the theme colour, which the document head already keeps.
    async setNavigationBarColor() {},
    async setStatusBarContent() {},
  }
}

export function createSystemThemeStandIn(): SystemThemePlugin {
  return { getTheme: (success) => success(matchMedia('(prefers-color-scheme: dark)').matches) }
}

/** A browser refuses a lock outside full screen; the refusal reaches the caller. */
export function createOrientationStandIn(): OrientationPlugin | null {
  const orientation: (Omit<OrientationPlugin, 'lock'> & Partial<OrientationPlugin>) | undefined = screen.orientation
  if (!orientation) return null

  return {
    get type() {
      return orientation.type
    },
    lock: async (name) => orientation.lock?.(name) ?? Promise.reject(new Error('This browser cannot lock the screen')),
    unlock: () => orientation.unlock(),
    addEventListener: (type, listener) => orientation.addEventListener(type, listener),
    removeEventListener: (type, listener) => orientation.removeEventListener(type, listener),
  }
}
