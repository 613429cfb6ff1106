import { spawnSync } from 'node:child_process'
import { appendFileSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Locks the folder until this process ends, so that no other process writes to it. Returns the id of the process that
 * already has the lock, or undefined on success.
 */
export function lockFolder(folder: string): number | undefined {
  const file = join(folder, 'running')
  const ownLine = describeProcess(process.pid)
  const lines = () => readLines(file)
  mkdirSync(folder, { recursive: true })
  for (;;) {
    appendFileSync(file, `${ownLine}\n`)
    const owner = lines().find((line) => line === ownLine || isRunning(line))
    if (owner && owner !== ownLine) return Number.parseInt(owner, 10)
    // A previous owner may have just ended and deleted the file, together with this process's line. The loop then adds
    // the line again.
    if (lines().includes(ownLine)) break
  }
  process.on('exit', () => rmSync(file, { force: true }))
  return undefined
}

function readLines(file: string): string[] {
  try {
    return readFileSync(file, 'utf8').split('\n')
  } catch {
    return []
  }
}

function isRunning(line: string): boolean {
  const pid = Number.parseInt(line, 10)
  try {
    process.kill(pid, 0)
    return describeProcess(pid) === line
  } catch {
    return false
  }
}

/** The process id and its start time. After a crash, another program may get the same id. */
function describeProcess(pid: number): string {
  if (process.platform === 'linux') {
    // The file contains the process id, the program's name in parentheses, and other values. Of these, the first is the
    // state ("Z" if the process has ended) and the 20th the start time. The name itself may contain spaces and
    // parentheses.
    const values = readFileSync(`/proc/${pid}/stat`, 'utf8').split(') ').at(-1)?.split(' ') ?? []
    return values[0] === 'Z' ? 'ended' : `${pid} ${values[19]}`
  }
  const env = { ...process.env, LC_ALL: 'C', TZ: 'UTC' }
  const { stdout } = spawnSync('ps', ['-o', 'lstart=', '-p', String(pid)], { env, encoding: 'utf8' })
  return `${pid} ${stdout?.trim() ?? ''}`
}
