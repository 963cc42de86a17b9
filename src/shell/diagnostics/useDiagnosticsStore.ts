/*
 * Holds the state of a diagnostics run: its status, its error text, the measures and the finished
 * report. A run loads the steps, collects a measure as each one ends, and then builds the report
 * from everything collected, including a launch measured earlier. Any error on the way ends the
 * run as failed.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import { AppDiagnosticsMark, useDiagnosticsMeasure, type DiagnosticsMeasures } from './diagnosticsMeasure'

/**
 * An undefined status stands for no run at all, which is also what clear goes back to.
 */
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
  /** The report of the last run that succeeded. */
  const diagnosticsData = ref('')

  const isDiagnosticsInProgress = computed(() => diagnosticsStatus.value === DiagnosticsStatus.STARTED)

  function keepMeasure(mark: AppDiagnosticsMark) {
    // The ref is shallow, so only a new object is noticed by its readers; writing into the old one
    // would not be. A repeated mark replaces its earlier measure.
    measures.value = { ...measures.value, [mark]: measure(mark) }
  }

  function clear() {
    diagnosticsError.value = ''
    diagnosticsStatus.value = undefined
  }

  async function startDiagnostics(router: AppRouter) {
    // This check and the new status below come before the first await, so two calls in a row
    // cannot both start a run.
    if (isDiagnosticsInProgress.value) return
    clear()
    diagnosticsStatus.value = DiagnosticsStatus.STARTED
    try {
      const { runDiagnosticsSteps } = await importComponent(() => import('./runDiagnosticsSteps'))
      await runDiagnosticsSteps(router, keepMeasure)
      const { createDiagnosticsReport } = await importComponent(() => import('./diagnosticsReport'))
      diagnosticsData.value = createDiagnosticsReport(measures.value)
      diagnosticsStatus.value = DiagnosticsStatus.SUCCESS
    } catch (error) {
      // The measures taken before the failure stay, and so does the report of an earlier run.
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
    diagnosticsData,
    measureAppLaunch: () => keepMeasure(AppDiagnosticsMark.APP_LAUNCH),
    startDiagnostics,
    clear,
  }
})
