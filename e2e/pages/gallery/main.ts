/*
 * Mounts the gallery page through the setup shared by test pages.
 */
import { mountTestPage } from '../mountTestPage'
import GalleryPage from './GalleryPage.vue'

await mountTestPage(GalleryPage)
