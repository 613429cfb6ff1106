import { register } from 'tsx/esm/api'

// A signal for the server, such as that of Ctrl+C, may reach this process too, and would interrupt its task.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => {})
register()
await import('./process.ts')
