import { parseDate, parseList, parseNumber } from '../../../shared/stored.ts'
import { setRecord, workspaceOf } from '../../documents/records.ts'
import type { RecordServices } from '../../services.ts'

/** Failures of background work, for the operators. All failures with posts, for example, share one alert. */
interface Alert {
  id: string
  since?: Date
  at?: Date
  count: number
  failures: Failure[]
}

interface Failure {
  workspace?: string
  message: string
}

const ALERTS = 'localAlerts'
const MAX_FAILURES = 5

const alertPath = (id: string): string => `${ALERTS}/${id}`

export function recordJobFailure({ records, clock }: RecordServices, path: string, error: unknown): void {
  // The path without the ids: `workspaces/w1/posts/p1` becomes `workspaces-posts`.
  const id = path
    .split('/')
    .filter((_, index) => index % 2 === 0)
    .join('-')
  const alert = records.get(alertPath(id))
  const failure = {
    workspace: path.startsWith('workspaces/') ? workspaceOf(path) : null,
    message: String(error instanceof Error ? error.message : error).slice(0, 300),
  }
  const otherFailures = failuresOf(alert?.failures).filter(
    ({ workspace, message }) => message !== failure.message || (workspace ?? null) !== failure.workspace,
  )
  const now = new Date(clock.now())
  records.commit([
    setRecord(alertPath(id), {
      since: alert?.since ?? now,
      at: now,
      count: (parseNumber(alert?.count) ?? 0) + 1,
      failures: [failure, ...otherFailures].slice(0, MAX_FAILURES),
    }),
  ])
}

const failuresOf = (stored: unknown): Failure[] => parseList(stored, (entry) => entry as Failure)

export const listAlerts = ({ records }: Pick<RecordServices, 'records'>): Alert[] =>
  records.list(ALERTS).map(({ id, since, at, count, failures }) => ({
    id,
    since: parseDate(since),
    at: parseDate(at),
    count: parseNumber(count) ?? 1,
    failures: failuresOf(failures),
  }))

/**
 * `seenAt` is the time of the latest failure that the operator has seen. If there was another one since, the alert
 * stays, with only the newest failure.
 */
export function resolveAlert({ records }: Pick<RecordServices, 'records'>, id: string, seenAt: number): void {
  const alert = records.get(alertPath(id))
  const at = parseDate(alert?.at)
  if (!at || at.getTime() <= seenAt) records.remove(alertPath(id))
  else
    records.merge(alertPath(id), { since: at, count: 1, failures: failuresOf(alert?.failures).slice(0, 1) })
}
