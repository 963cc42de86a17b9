// Loaded ahead of every script: lets Node run TypeScript, and ends the script with the command that started it.
import 'tsx'

// The build's plugins import application sources, which Node alone could not load. Vite says so on every run.
process.env.VITE_CONFIG_NATIVE_IGNORE_WARNING = 'true'

// npm passes a stop signal to its shell, and the shell ends without passing it on.
const parent = process.ppid
setInterval(() => process.ppid !== parent && process.kill(process.pid, 'SIGTERM'), 200).unref()
