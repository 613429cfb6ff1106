import { spawnSync } from 'node:child_process'
import { appendFileSync, mkdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'

/**
 * Makes this process the only one that writes in the folder, until it ends. Returns the id of the process that
 * already is; undefined when all is well.
 *
 * Every start adds its line to the file `running`, and the first line whose process still runs has the folder.
 */
export function takeFolder(folder: string): number | undefined {
  const file = join(folder, 'running')
  const me = describeProcess(process.pid)
  const lines = () => readLines(file)
  mkdirSync(folder, { recursive: true })
  for (;;) {
    appendFileSync(file, `${me}\n`)
    const owner = lines().find((line) => line === me || isRunning(line))
    if (owner && owner !== me) return Number.parseInt(owner, 10)
    // An owner that has just ended took the file away, and this process's line with it.
    if (lines().includes(me)) break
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

/** Its id, and when it began: after a crash another program may have got the same id. */
function describeProcess(pid: number): string {
  if (process.platform === 'linux') {
    // The name in parentheses may hold anything. What follows begins with the state, and the start is the 20th.
    const facts = readFileSync(`/proc/${pid}/stat`, 'utf8').split(') ').at(-1)?.split(' ') ?? []
    return facts[0] === 'Z' ? 'ended' : `${pid} ${facts[19]}`
  }
  const env = { ...process.env, LC_ALL: 'C', TZ: 'UTC' }
  const { stdout } = spawnSync('ps', ['-o', 'lstart=', '-p', String(pid)], { env, encoding: 'utf8' })
  return `${pid} ${stdout?.trim() ?? ''}`
}
