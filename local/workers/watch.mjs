import { workerData } from 'node:worker_threads'

const MAX_MEMORY = 2_000_000_000
/**
 * The process id of the server that started this process. It is passed in, because the server may have ended before
 * this line runs. `process.ppid` is then already the id of another process.
 */
const serverPid = workerData

setInterval(() => {
  const isServerGone = process.ppid !== serverPid
  if (isServerGone || process.memoryUsage.rss() > MAX_MEMORY) process.kill(process.pid, 'SIGKILL')
}, 50)
