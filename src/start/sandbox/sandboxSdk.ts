// Imported lazily as a whole, the package would keep every export, and its import cycles stop the bundler from folding chunks.
export { addBreadcrumb, init, setTag } from '@sentry/browser'
