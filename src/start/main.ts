import { bootstrapApplication } from './bootstrapApplication'

void bootstrapApplication({
  loadBootPrefetch: () => import('@/stores/boot/bootPrefetch'),
  loadMain: () => import('@/shell/start/startApp'),
})
