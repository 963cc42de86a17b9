import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { AppRouter } from '@/routing/AppRouter'
import { AppDiagnosticsMark, useDiagnosticsMeasure, type DiagnosticsMeasures } from './diagnosticsMeasure'
import { createDiagnosticsCryptoKey, createDiagnosticsReport } from './diagnosticsReport'

export enum DiagnosticsStatus {
  STARTED = 1,
  SUCCESS = 2,
  FAILED = 3,
}

/** The speed check that a customer can run from the side menu. */
export const useDiagnosticsStore = defineStore('diagnostics', () => {
  const { measure } = useDiagnosticsMeasure()
  /** Outlives a run, as the launch is measured only once. */
  const measures = shallowRef<DiagnosticsMeasures>({})
  const diagnosticsStatus = ref<DiagnosticsStatus>()
  const diagnosticsError = ref('')
  const reportKey = ref('')

  const isDiagnosticsInProgress = computed(() => diagnosticsStatus.value === DiagnosticsStatus.STARTED)

  function keepMeasure(mark: AppDiagnosticsMark) {
    measures.value = { ...measures.value, [mark]: measure(mark) }
  }

  function clear() {
    diagnosticsError.value = ''
    diagnosticsStatus.value = undefined
  }

  async function startDiagnostics(router: AppRouter) {
    if (isDiagnosticsInProgress.value) return
    clear()
    reportKey.value = createDiagnosticsCryptoKey()
    diagnosticsStatus.value = DiagnosticsStatus.STARTED
    try {
      const { runDiagnosticsSteps } = await import('./runDiagnosticsSteps')
      await runDiagnosticsSteps(router, keepMeasure)
      diagnosticsStatus.value = DiagnosticsStatus.SUCCESS
    } catch (error) {
      diagnosticsError.value = String(error)
      diagnosticsStatus.value = DiagnosticsStatus.FAILED
    }
  }

  return {
    measures,
    diagnosticsStatus,
    diagnosticsError,
    isDiagnosticsInProgress,
    isDiagnosticsSuccess: computed(() => diagnosticsStatus.value === DiagnosticsStatus.SUCCESS),
    isDiagnosticsFailed: computed(() => diagnosticsStatus.value === DiagnosticsStatus.FAILED),
    diagnosticsData: computed(() => createDiagnosticsReport(reportKey.value, measures.value)),
    measureAppLaunch: () => keepMeasure(AppDiagnosticsMark.APP_LAUNCH),
    startDiagnostics,
    clear,
  }
})
