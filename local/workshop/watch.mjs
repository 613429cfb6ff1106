/** What a picture of the most pixels needs, with room. */
const MOST_MEMORY = 2_000_000_000
const startedBy = process.ppid

setInterval(() => {
  const isAlone = process.ppid !== startedBy
  if (isAlone || process.memoryUsage.rss() > MOST_MEMORY) process.kill(process.pid, 'SIGKILL')
}, 50)
