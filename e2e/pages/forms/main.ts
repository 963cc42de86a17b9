/*
 * Mounts the forms page through the setup shared by test pages.
 */
import { mountTestPage } from '../mountTestPage'
import FormsPage from './FormsPage.vue'

await mountTestPage(FormsPage)
