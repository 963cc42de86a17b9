/** How every feed names this build. */
export const BUILD_VALUES = { product: 'qx', skin: 'mirk', platform: 'cordova', layout: 'phone' } as const
