/*
 * Drives a demo form with a single photo field. Each change turns the chosen file into an object
 * URL, which returns to the field as its placeholder picture through the computed UI schema, and
 * both changes and submits are written to the log.
 */
import { computed, onUnmounted, ref } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useBenchLog } from './useBenchLog'

const schema: FormSchema = { type: 'object', properties: { photo: { type: 'object' } } }

/**
 * Anything but a File, such as the value of an emptied field, counts as no photo.
 */
function getPhoto({ formData: { photo } }: FormOutput): File | undefined {
  return photo instanceof File ? photo : undefined
}

export function useFormPhotoInputTab() {
  const { logProps, addLine } = useBenchLog()
  const previewUrl = ref<string>()

  // Computed because it reads previewUrl, so a new preview reaches the form.
  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { label: 'Submit' },
    order: ['photo'],
    fields: {
      photo: {
        widget: FormControlType.PhotoInput,
        title: 'Photo',
        options: { id: 'dev-tools-photo-input', placeholder: { imageSrc: previewUrl.value } },
      },
    },
  }))

  function showPreview(file?: File) {
    // The browser holds the picture until its address is released.
    if (previewUrl.value) URL.revokeObjectURL(previewUrl.value)
    // Without a file this stores undefined, so a released address is not kept.
    previewUrl.value = file && URL.createObjectURL(file)
  }

  function onChange(output: FormOutput) {
    const file = getPhoto(output)
    showPreview(file)
    addLine(`change: ${output.field} → ${file?.name ?? 'cleared'}`)
  }

  const onSubmit = (output: FormOutput) => addLine(`submit: photo → ${getPhoto(output)?.name ?? 'none'}`)

  // Called without a file, it releases the last address and makes no new one.
  onUnmounted(() => showPreview())

  return { schema, uiSchema, onChange, onSubmit, logProps }
}
