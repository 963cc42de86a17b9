/*
 * Describes the reason select for the form builder, as a schema and a field that share the same
 * ids.
 */
import { FormControlType } from '@/forms/schema/FormControlType'
import type { JsonSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'
import type { OfferedReason } from './documentReasons'

/** The select of a verification's reason; it starts on the first one. */
export function getReasonField(reasons: readonly OfferedReason[]): { schema: JsonSchema; field: FormUiSchemaField } {
  const title = useI18n().$t('TOVU_VERIFY_REASON')
  // For reasons 2 and 7 the enum is ["2", "7"], the default is "2", and labels map each id to its
  // name. An empty list leaves no default.
  return {
    schema: { type: 'string', enum: reasons.map(({ id }) => id) },
    field: {
      widget: FormControlType.Select,
      title,
      default: reasons[0]?.id,
      labels: Object.fromEntries(reasons.map(({ id, localizedName }) => [id, localizedName])),
      options: { label: title },
    },
  }
}
