import { type Component, defineAsyncComponent, defineComponent, onMounted } from 'vue'
import { importForAction } from './importForAction'

/** Closes what did not come, by any of the names that dialogs have for it: left open, it would ignore the next press. */
const MissingDialog = /* @__PURE__ */ defineComponent({
  emits: ['back', 'cancel', 'close'],
  setup(_props, { emit }) {
    onMounted(() => {
      emit('back')
      emit('cancel')
      emit('close')
    })
    return () => null
  },
})

/** A dialog that a press opens, loaded then. When that fails, the connection notice answers the press. */
/* @__NO_SIDE_EFFECTS__ */
export function getAsyncDialog<Loaded extends Component>(loader: () => Promise<{ default: Loaded }>): Loaded {
  return defineAsyncComponent({
    loader: () => importForAction<Loaded | { default: Loaded }>(loader),
    errorComponent: MissingDialog,
  })
}
