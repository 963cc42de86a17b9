import kebabCase from 'lodash-es/kebabCase'
import { computed, type Component } from 'vue'
import { useRoute } from 'vue-router'

/** A file "sections/TextFieldsSection.vue" shows with all the others, and alone at "#/text-fields". */
export function useShownSections(files: Record<string, Component>) {
  const route = useRoute()
  const sections = Object.entries(files).map(([path, component]) => ({
    id: kebabCase(path.replace(/^.*\/|Section\.vue$/g, '')),
    component,
  }))
  return computed(() => sections.filter(({ id }) => !route.params.section || id === route.params.section))
}
