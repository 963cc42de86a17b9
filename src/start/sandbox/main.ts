import { connectToParent } from './connectToParent'
import { startSandboxReporting } from './startSandboxReporting'

// A module runs after the document is parsed, so the page is ready by now.
void startSandboxReporting().then((addBreadcrumb) => connectToParent(window, addBreadcrumb))
