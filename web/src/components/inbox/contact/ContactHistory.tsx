/*
 * Shows which flow a contact was last in and which tracked links they clicked, both with times in
 * the zone `tz`. The conversation stores only ids and codes, so the flows are searched for the
 * names and addresses behind them.
 */
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { useT } from '../../../i18n/useT.ts'
import { safeHttpUrl } from '../../../utils/safeHttpUrl.ts'
import { formatDateTime, toDate } from '../../../utils/time.ts'
import { AddressLink } from '../../ui/AddressLink.tsx'

interface ContactHistoryProps {
  conv: Conversation
  flows: StoredFlow[]
  tz: string
}

export function ContactHistory({ conv, flows, tz }: ContactHistoryProps) {
  const { t } = useT()
  const { lastFlowId, lastFlowAt } = conv
  // Falls back to the id if no flow has it or its name is empty, so the section still shows that
  // there was one.
  const flowName = flows.find(({ id }) => id === lastFlowId)?.name || lastFlowId
  const urls = trackedUrls(flows)
  // The latest click comes first.
  const clicks = Object.entries(conv.clicks).sort(([, a], [, b]) => Number(b) - Number(a))

  return (
    <>
      <section>
        <h3>{t('inbox.contact.flow')}</h3>
        {flowName ? (
          <p>{[flowName, formatDateTime(toDate(lastFlowAt), tz)].filter(Boolean).join(', ')}</p>
        ) : (
          <p className="bm-muted">{t('inbox.contact.noFlow')}</p>
        )}
      </section>
      <section>
        <h3>{t('inbox.contact.clicks')}</h3>
        {clicks.length === 0 && <p className="bm-muted">{t('inbox.contact.noClicks')}</p>}
        <ul className="bm-contact-clicks">
          {clicks.map(([code, at]) => (
            <li key={code}>
              <ClickedLink code={code} url={safeHttpUrl(urls.get(code))} />
              <span className="bm-hint">{formatDateTime(at, tz)}</span>
            </li>
          ))}
        </ul>
      </section>
    </>
  )
}

/**
 * A code without a usable address is still shown, as plain text instead of a link.
 */
function ClickedLink({ code, url }: { code: string; url: string | null }) {
  if (!url) return <code>{code}</code>
  return <AddressLink href={url} />
}

/**
 * Maps the code of each link in a message step to its address. If two links share a code, the
 * later one in the list wins.
 */
function trackedUrls(flows: StoredFlow[]): Map<string, string> {
  const links = flows
    .flatMap(({ steps }) => steps)
    .flatMap((step) => (step.type === 'message' && step.link?.code ? [step.link] : []))
  // The filter above lets only links with a code through, which the type doesn't show.
  return new Map(links.map(({ code, url }) => [code as string, url]))
}
