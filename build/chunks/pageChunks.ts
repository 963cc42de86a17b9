import type { Rolldown } from 'vite'
import { findImporters, type Graph } from './moduleGraph.ts'

/** Flags stay out: the line shows them too. */
const FORMS = /src\/forms\/(?!countries\/)/

/**
 * With what reads the server's forms. The invisible captchas stay out: a guest's home page prepares them, and would bring
 * the forms along.
 */
const AUTH = /src\/(auth|forms\/server)\/(?!.*(useRecaptchaV3|useTurnstileCaptcha|captchaLog)\.ts)/

const REGISTRATION_FOLDER = 'src/auth/registration/route/'

/** The files that the groups name. The build checks that each exists. */
export const PAGE_CHUNK_MODULES = [`${REGISTRATION_FOLDER}SimpleRegistrationRouteComponent.vue`]

/** Takes no module by itself along: a spinner that came with the form would bring the form to every page. */
function defineGroup(
  name: string,
  test: RegExp,
  isMember: (importers: string[], graph: Graph) => boolean,
): Rolldown.CodeSplittingGroup {
  return {
    debugName: name,
    test,
    name: (id, graph) => (isMember(findImporters(id, graph), graph) ? name : null),
    includeDependenciesRecursively: false,
  }
}

/** The modules of a folder that every one of the roots imports. */
function importedGroup(name: string, folder: RegExp, ...roots: string[]): Rolldown.CodeSplittingGroup {
  PAGE_CHUNK_MODULES.push(...roots)
  return defineGroup(name, folder, (importers) => roots.every((root) => importers.some((id) => id.endsWith(root))))
}

/** What the first screen of the registration imports, unless a lazy module outside `owners` needs it too. */
function registrationGroup(name: string, owners: RegExp): Rolldown.CodeSplittingGroup {
  return defineGroup(name, /src\//, (importers, graph) => {
    const entries = importers.filter((id) => graph.getModuleInfo(id)?.dynamicImporters.length)
    return entries.some((id) => id.includes(REGISTRATION_FOLDER)) && entries.every((id) => owners.test(id))
  })
}

/**
 * What always travels together is one file: small files compress badly, and spend much on naming each other.
 * A module goes to the first group that takes it, and a page that needs one module gets its whole group:
 * after a change here, compare every page in `npm run bench -- script`.
 */
export const pageChunks: Rolldown.CodeSplittingGroup[] = [
  importedGroup('loader', /ui-kit\/loaders\//, '/VLoaderDelayed.vue'),
  // The lists of payment systems need the stores, which describe forms but draw none.
  importedGroup('form-schema', FORMS, 'engine/VForm.vue', '/useDepositStore.ts'),
  importedGroup('input-frame', FORMS, 'inputs/text/TextInput.vue', 'fields/NativeSelect.vue'),
  importedGroup('native-select', FORMS, 'fields/NativeSelect.vue'),
  importedGroup('text-input', FORMS, 'inputs/text/TextInput.vue'),
  importedGroup('form', FORMS, 'engine/VForm.vue'),
  importedGroup('selects', FORMS, 'widgets/choice/selectWidgets.ts'),
  importedGroup('sign-in', AUTH, '/LoginRoutePage.vue', '/SimpleRegistrationRouteComponent.vue'),
  importedGroup(
    'form-answers',
    /src\/(auth|forms)\//,
    '/SimpleRegistrationRouteComponent.vue',
    '/useSimpleRegistrantProfileStore.ts',
  ),
  registrationGroup('registration', /src\/(auth\/registration|devtools)\//),
  registrationGroup('registration-fields', /src\/(auth\/registration(-completion)?|devtools)\//),
]
