/*
 * Shows what the check of a list has found: a line for each kind of contact, then the fields and
 * tags as badges. Kinds without contacts and empty groups of badges are left out.
 */
import type { MailchimpCounts, MailchimpImportPreview } from '../../../../../shared/apps/mailchimp.ts'
import { countText } from '../../../i18n/countText.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * Each key names a line and ends its text key; the counts in its array are added up. With 3
 * `pending` and 2 `other`, the `pending` line shows 5. `satisfies` checks the count names but
 * keeps the exact keys for the type of NAMES.
 */
const COUNTS_BY_LINE = {
  subscribed: ['subscribed'],
  unsubscribed: ['unsubscribed'],
  cleaned: ['cleaned'],
  pending: ['pending', 'other'],
  keptUnsubscribed: ['keptUnsubscribed'],
  addedByHand: ['addedByHand'],
  ipInPhone: ['ipInPhone'],
  invalid: ['invalid', 'duplicate'],
} satisfies Record<string, (keyof MailchimpCounts)[]>

/**
 * The order of the keys above is the order of the lines on screen.
 */
const NAMES = Object.keys(COUNTS_BY_LINE) as (keyof typeof COUNTS_BY_LINE)[]

interface ImportPreviewProps {
  preview: MailchimpImportPreview
}

export function ImportPreview({ preview: { counts, fields, tags } }: ImportPreviewProps) {
  const { t } = useT()
  return (
    <>
      <ul className="bm-mailchimp-found">
        {NAMES.map((name) => {
          const n = COUNTS_BY_LINE[name].reduce((sum, count) => sum + counts[count], 0)
          return n > 0 && <li key={name}>{countText(t, `integrations.mcImport.${name}`, n)}</li>
        })}
      </ul>
      <Badges
        title={t('integrations.mcImport.fields')}
        names={fields.map(({ label, key }) => label || key)}
      />
      <Badges
        title={t('integrations.mcImport.tags')}
        names={tags.map(({ name, n }) => countText(t, 'integrations.mcImport.tagCount', n, { name }))}
      />
    </>
  )
}

interface BadgesProps {
  title: string
  names: string[]
}

function Badges({ title, names }: BadgesProps) {
  if (names.length === 0) return null
  return (
    <div className="bm-mailchimp-badges">
      <p className="bm-label">{title}</p>
      <ul className="bm-row">
        {names.map((name) => (
          <li key={name} className="bm-badge">
            {name}
          </li>
        ))}
      </ul>
    </div>
  )
}
