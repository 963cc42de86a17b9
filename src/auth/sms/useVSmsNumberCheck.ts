/*
 * Drives the code block: the resend countdown, the hint to offer another way, and the filling in
 * of a code read from a message. The countdown starts during setup, and its changes decide when
 * the hint is emitted. A received code enters through the UI schema as a field default, and a new
 * form key makes the form take it up.
 */
import { computed, type EmitFn, nextTick, onMounted, ref, useTemplateRef, watch } from 'vue'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useSecondsLeft } from '@/kernel/countdown/useSecondsLeft'
import { logger } from '@/kernel/logging/logger'
import { watchSms } from '@/native/sms/smsRetriever'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { SmsNumberCheckEvents, SmsNumberCheckProps } from './smsNumberCheckProps'

export function useVSmsNumberCheck(props: SmsNumberCheckProps, emit: EmitFn<SmsNumberCheckEvents>) {
  const siteConfig = useSiteConfigStore()
  const form = useTemplateRef<VFormRef>('form')
  /** A new key makes the form anew, without what was typed. */
  const formKey = ref(0)
  const receivedCode = ref('')

  // A `showButtonTime` of 0 falls back to the site's setting too.
  const getFullTime = () => props.showButtonTime || siteConfig.smsResendCodeTimer || 0
  const showHint = () => emit('show-hint-with-email-redirect', true)

  // The hint timeout counts from the start, this from the end: 60 seconds in full with a timeout
  // of 20 give 40 left.
  const getHintTime = () => getFullTime() - (props.hintTimeout ?? siteConfig.smsResendCodeTimer ?? 0)

  /** 0 while the resend button shows. */
  const { secondsLeft: countdown, start } = useSecondsLeft()
  const startCountdown = (seconds = getFullTime()) => start(seconds)

  function onButtonClick() {
    emit('retry-button-click')
    receivedCode.value = ''
    formKey.value += 1
    startCountdown()
  }

  function getCodeField() {
    // The first name in the order is taken as the code field; without an order or a matching field
    // a received code is dropped.
    const name = props.uiSchema.order?.[0]
    const field = name ? props.uiSchema.fields?.[name] : undefined
    return name && field ? { name, field } : undefined
  }

  const formUiSchema = computed((): FormUiSchema => {
    const target = getCodeField()
    if (!target || !receivedCode.value) return props.uiSchema
    const fields = { ...props.uiSchema.fields, [target.name]: { ...target.field, default: receivedCode.value } }
    return { ...props.uiSchema, fields }
  })

  async function submitCodeFromSms() {
    const code = await watchSms()
    if (!code || !getCodeField()) return
    receivedCode.value = code
    formKey.value += 1
    // The form made under the new key must be mounted before it can be submitted with the code.
    await nextTick()
    form.value?.submit()
  }

  function onSubmit(output: FormOutput) {
    if (!output.errors) emit('submit', output)
  }

  // A `timeLeft` of 0 becomes undefined, so that the full time applies.
  if (props.showButtonTime) startCountdown(props.timeLeft || undefined)
  else showHint()

  watch(countdown, (seconds, before) => {
    // Asks whether the mark was crossed downwards, so a restart from 0 to 60 does not emit the
    // hint.
    const isHintDue = seconds <= getHintTime() && getHintTime() < before
    if (seconds === 0 || isHintDue) showHint()
  })
  watch(
    () => props.timeLeft,
    (seconds = 0) => {
      if (seconds <= 0 || !props.showButtonTime) return
      startCountdown(seconds)
      // An owner that counts too starts the interval anew before each of its ticks.
      if (seconds <= getHintTime()) showHint()
    },
  )
  onMounted(() => submitCodeFromSms().catch((error) => logger.error('Unable to submit the received code', error)))

  return { formKey, formUiSchema, countdown, onSubmit, onButtonClick }
}
