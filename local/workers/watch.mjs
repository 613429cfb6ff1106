import { workerData } from 'node:worker_threads'

const MAX_MEMORY = 2_000_000_000
/** The id of the server's process, which may already have ended. Then `process.ppid` is another process. */
const serverPid = workerData

setInterval(() => {
  const isServerGone = process.ppid !== serverPid
  if (isServerGone || process.memoryUsage.rss() > MAX_MEMORY) process.kill(process.pid, 'SIGKILL')
}, 50)
