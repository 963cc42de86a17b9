import { defineComponent } from 'vue'

/** Renders nothing, for places that need a component. */
export const VEmpty = defineComponent({ name: 'VEmpty', inheritAttrs: false, render: () => null })
