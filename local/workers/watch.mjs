import { workerData } from 'node:worker_threads'

/** In bytes. More than the largest allowed picture needs. */
const MOST_MEMORY = 2_000_000_000
/** The id of the server's process, which may already have ended. Then `process.ppid` is another process. */
const startedBy = workerData

setInterval(() => {
  const isAlone = process.ppid !== startedBy
  if (isAlone || process.memoryUsage.rss() > MOST_MEMORY) process.kill(process.pid, 'SIGKILL')
}, 50)
