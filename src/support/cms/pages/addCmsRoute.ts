/*
 * Turns a page declaration into a modal route record and adds it to the router. The route name
 * decides where the page's properties come from: the address for the names in `isPropsRouteName`,
 * the declaration for the rest. The component is given as a loader, the plain page's unless the
 * declaration brings its own.
 */
import type { AppRouter } from '@/routing/AppRouter'
import type { ComponentLoader } from '@/routing/lazy/importComponent'
import type { ModalRouteRecord } from '@/routing/records/routeRecords'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface CmsRouteDeclaration {
  name: string
  path: string
  /** See `translatedTitle`. */
  title?: string
  /**
   * Without effect for names that take their key from the address, as is `sectionClasses`.
   */
  cmsKey?: string
  /** A page of its own, which gets the same properties as the plain one. */
  customComponent?: ComponentLoader
  sectionClasses?: readonly string[]
}

/** Whether the page takes its key from the address. */
export function isPropsRouteName(name: string): boolean {
  return name === RouteName.CMS || name === RouteName.CMS_PROMO_TERMS || name === RouteName.INFO_PAGE
}

export function getComponentPath(customComponent?: ComponentLoader): ComponentLoader {
  return customComponent ?? (() => import('./CmsRoutePage.vue'))
}

export function getPhoneCmsRouteConfig(declaration: CmsRouteDeclaration): ModalRouteRecord {
  const { name, path, title, cmsKey, customComponent, sectionClasses } = declaration
  // An empty title counts as none.
  return {
    name,
    path,
    title: title || undefined,
    component: getComponentPath(customComponent),
    props: isPropsRouteName(name) ? true : { cmsKey, ...(sectionClasses && { sectionClasses }) },
  }
}

export function addCmsRoute(router: AppRouter, declaration: CmsRouteDeclaration): void {
  router.addModalRoute(getPhoneCmsRouteConfig(declaration))
}
