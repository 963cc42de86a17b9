export { default as VImagePreview } from './VImagePreviewPhone.vue'
