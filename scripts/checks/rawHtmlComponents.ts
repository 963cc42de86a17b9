/** The few components whose job is to show HTML. Everything else goes through one of them. */
export const RAW_HTML_COMPONENTS: readonly string[] = [
  'src/ui-kit/html/VHtmlContent.vue',
  'src/ui-kit/html/SafeHtml.vue',
  'src/ui-kit/html/VTrustedHtml.vue',
]
