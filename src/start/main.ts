import { runEarlyInitialization } from './runEarlyInitialization'
import { showStartFailure } from './showStartFailure'

runEarlyInitialization().catch(showStartFailure)
