/** In CSS pixels. */
export interface SafeAreaInsets {
  top: number
  right: number
  bottom: number
  left: number
}

export interface InsetsSource {
  getInsets(): SafeAreaInsets
  addListener(listener: (insets: SafeAreaInsets) => void): void
}

export interface InsetsPlugin {
  createSource(): Promise<InsetsSource>
}

export interface SystemBarsPlugin {
  /** In CSS pixels. */
  getHeights(): Promise<{ statusbar: number; navbar: number }>
  setNavigationBarColor(color: string): Promise<void>
  /** `isLight`: the page under the bar is light, so the bar's clock and icons must be dark. */
  setStatusBarContent(isLight: boolean): Promise<void>
}

export interface SystemThemePlugin {
  getTheme(success: (isDark: boolean) => void, failure: (error: unknown) => void): void
}

export interface SplashPlugin {
  hide(): void
}

export type OrientationName = OrientationType | 'any' | 'natural' | 'portrait' | 'landscape'

export interface OrientationPlugin {
  readonly type: OrientationType
  lock(orientation: OrientationName): Promise<void>
  unlock(): void
  addEventListener(type: 'change', listener: () => void): void
  removeEventListener(type: 'change', listener: () => void): void
}
