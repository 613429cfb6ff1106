/*
 * Answers a short link by looking up its code, recording the click on the conversation and in the
 * flow's statistics, and redirecting to the decorated target. An unknown code or a suspended
 * workspace gets a redirect without a target, and nothing is recorded. Requests that don't pass
 * `isGetByPerson` are still redirected but leave no trace in the records.
 */
import { areLinksTagged } from '../../../shared/apps/linkTags.ts'
import { decorateLink } from '../../../shared/links.ts'
import { recordPath } from '../../../shared/recordPath.ts'
import { patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Handler } from '../../http.ts'
import type { RecordServices, Services } from '../../services.ts'
import { isWorkspaceSuspended } from '../../workspaceFlags.ts'
import { isGetByPerson, redirectToTarget } from '../openedLink.ts'
import { buildStatsIncrementWrites, flowOf, type StoredFlow } from './flowRecords.ts'
import { findLink, type ShortLink } from './shortLinks.ts'

/**
 * The group takes everything after `/l/`, further slashes included: `/l/ab/c` gives the code
 * `ab/c`.
 */
export const LINK_PATH = /^\/l\/(.*)$/

export function linkHandler(services: Services): Handler {
  return (request, response, url) => {
    const code = LINK_PATH.exec(url.pathname)?.[1] ?? ''
    const link = findLink(services, code)
    if (!link || isWorkspaceSuspended(services.records, link.workspace)) return redirectToTarget(response)

    const flow = flowOf(services, link.workspace, link.flowId)
    // The flow may be undefined here; the click is then still recorded, only without link tags,
    // and the redirect goes out without a campaign.
    if (isGetByPerson(request)) services.records.commit(buildClickWrites(services, link, flow))
    const target = decorateLink(link.url, {
      utm: areLinksTagged(services.records.get(recordPath(link.workspace, 'integrations', 'links'))),
      // The keyword, and not the auto-reply's name: the target site sees this value, and the name is only for the team.
      campaign: flow?.trigger.keywords[0],
      content: link.flowId,
      ref: code,
    })
    redirectToTarget(response, target)
  }
}

function buildClickWrites(
  services: RecordServices,
  { workspace, flowId, code, conversationId = '' }: ShortLink,
  flow: StoredFlow | undefined,
): Write[] {
  const path = recordPath(workspace, 'conversations', conversationId)
  const conversation = services.records.read('conversations', path)
  // Without a stored conversation neither the click nor the statistics are written, though the
  // visitor is still redirected.
  if (!conversation) return []

  const { clicks, tags } = conversation
  // This looks at the clicks as they were before this one. If links A and B share a flow and A is
  // already in `clicks`, opening B adds to `clicks` but not to `uniqueClicks`. Old codes that no
  // longer resolve to a link don't count.
  const isFirst = !Object.keys(clicks).some((other) => findLink(services, other)?.flowId === flowId)
  return [
    patchRecord(path, [
      { path: ['clicks', code], value: new Date(services.clock.now()) },
      { path: ['tags'], value: [...new Set([...tags, ...tagIdsOf(flow, code)])] },
    ]),
    ...buildStatsIncrementWrites(
      services,
      workspace,
      flowId,
      'clicks',
      ...(isFirst ? (['uniqueClicks'] as const) : []),
    ),
  ]
}

const tagIdsOf = (flow: StoredFlow | undefined, code: string): string[] =>
  (flow?.steps ?? []).flatMap((step) =>
    step.type === 'message' && step.link?.code === code ? (step.link.tagIds ?? []) : [],
  )
