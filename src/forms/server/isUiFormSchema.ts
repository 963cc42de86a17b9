import { isString } from '@/kernel/guards/guards'
import { listOf, optional, recordOf } from '@/kernel/guards/readAnswer'

const text = optional(isString)
const areEntries = optional(listOf({ key: isString }))

/** Whether every field of a form that the server laid out can be drawn. */
export const isUiFormSchema = /* @__PURE__ */ recordOf({
  order: optional(listOf(isString)),
  fields: listOf({
    id: isString,
    widget: isString,
    title: text,
    hintMessage: text,
    options: areEntries,
    labels: areEntries,
  }),
})
