import { Worker } from 'node:worker_threads'

/**
 * `watch.mjs` ends this process when the server is gone or too much memory is used. It runs in a thread of its own, so
 * that no task can block it.
 */
new Worker(new URL('./watch.mjs', import.meta.url), { workerData: Number(process.argv[2]) })
// A signal for the server, such as that of Ctrl+C, may reach this process too, and would interrupt its task.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => {})
// Loading `tsx` takes a while, so `watch.mjs` is started first.
const { register } = await import('tsx/esm/api')
register()
await import('./process.ts')
