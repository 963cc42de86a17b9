/** The oldest web view that the app runs in. */
export const TARGET = 'chrome100'

// Errors take their names from their classes.
const keepNames = { class: true, function: false }

export const minify = { mangle: { keepNames }, compress: { keepNames, target: TARGET } }
