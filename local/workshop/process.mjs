import { Worker } from 'node:worker_threads'

/** A process of the workshop. The watch ends it when it needs too much, also while it is too busy to see that. */
new Worker(new URL('./watch.mjs', import.meta.url), { workerData: Number(process.argv[2]) })
// Ctrl+C reaches us too. The server still waits for what it has begun, and then ends us.
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => {})
// Takes a while: the watch is there before it.
const { register } = await import('tsx/esm/api')
register()
await import('./process.ts')
