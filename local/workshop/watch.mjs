import { workerData } from 'node:worker_threads'

/** What a picture of the most pixels needs, with room. */
const MOST_MEMORY = 2_000_000_000
/** The server. It may be gone before we look for the first time. */
const startedBy = workerData

setInterval(() => {
  const isAlone = process.ppid !== startedBy
  if (isAlone || process.memoryUsage.rss() > MOST_MEMORY) process.kill(process.pid, 'SIGKILL')
}, 50)
