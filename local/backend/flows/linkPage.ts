/*
 * Turns a request for a short link into a redirect, and for a person's visit first commits the
 * click, the link's tags and the statistics. The flow is loaded once and serves both the tags and
 * the campaign value. A code without a link, or a workspace that is shut off, ends early with
 * `leadOn` and no target.
 */
import { areLinksTagged } from '../../../shared/apps/linkTags.ts'
import { normalizeConversation } from '../../../shared/inbox/conversation.ts'
import { decorateLink } from '../../../shared/links.ts'
import { patchRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Handler } from '../../http.ts'
import type { RecordServices } from '../../services.ts'
import { isShutOff } from '../../standing.ts'
import { isOpenedByPerson, leadOn } from '../openedLink.ts'
import { countWrite, flowOf, type StoredFlow } from './flowRecords.ts'
import { findLink, type ShortLink } from './links.ts'

export const LINK_PATH = /^\/l\/(.*)$/

/** Notes that a person has opened an automation's link, and leads on to where they want to go. */
export function linkHandler(services: RecordServices): Handler {
  // A path that doesn't match becomes an empty code, so it goes through the same lookup as any
  // other code.
  return (request, response, url) => {
    const code = LINK_PATH.exec(url.pathname)?.[1] ?? ''
    const link = findLink(services, code)
    if (!link || isShutOff(services.records, link.workspace)) return leadOn(response)

    const flow = flowOf(services, link.workspace, link.flowId)
    // The commit comes before the redirect, so if it throws, `leadOn` is not reached.
    if (isOpenedByPerson(request)) services.records.commit(clickWrites(services, link, flow))
    const target = decorateLink(link.url, {
      utm: areLinksTagged(services.records.get(`${link.workspace}/integrations/links`)),
      // Only the team sees its name. The word that starts it is everybody's.
      campaign: flow?.trigger.keywords[0],
      content: link.flowId,
      ref: code,
    })
    leadOn(response, target)
  }
}

/**
 * Builds the writes without committing them, so the conversation patch and the counters go into a
 * single commit.
 */
function clickWrites(
  services: RecordServices,
  { workspace, flowId, code, conversationId = '' }: ShortLink,
  flow: StoredFlow | undefined,
): Write[] {
  const path = `${workspace}/conversations/${conversationId}`
  const stored = services.records.get(path)
  if (!stored) return []

  // The record is read raw, so it is normalized before `clicks` and `tags` are used below.
  const { clicks, tags } = normalizeConversation(stored, conversationId)
  // Compares flows rather than codes: a second visit to the same link, or a first visit to another
  // link of the same flow, is not unique.
  const isFirst = !Object.keys(clicks).some((other) => findLink(services, other)?.flowId === flowId)
  // The patch replaces the whole tag list, so the existing tags are merged in and duplicates
  // dropped: `x, y` with link tags `y, z` becomes `x, y, z`. Clicks are keyed by code, so a repeat
  // visit overwrites the earlier time while the `clicks` counter still goes up.
  return [
    patchRecord(path, [
      { path: ['clicks', code], value: new Date(services.clock.now()) },
      { path: ['tags'], value: [...new Set([...tags, ...tagIdsOf(flow, code)])] },
    ]),
    ...countWrite(services, workspace, flowId, 'clicks', ...(isFirst ? (['uniqueClicks'] as const) : [])),
  ]
}

/** The tags for whoever opens the link, as the automation has them today. */
const tagIdsOf = (flow: StoredFlow | undefined, code: string): string[] =>
  (flow?.steps ?? []).flatMap((step) =>
    step.type === 'message' && step.link?.code === code ? (step.link.tagIds ?? []) : [],
  )
