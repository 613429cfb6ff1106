/*
 * Renders the search field and the filters of the contact list. It holds no filter values itself:
 * each control shows what the filter prop says and reports its change to the parent. The search
 * field and the button that folds the filters come first, followed by the content that the parent
 * passes in. Folding is left to the stylesheet, since the filters are rendered whether open or
 * not.
 */
import { ListFilter, Search } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { platformNameOf } from '../../../../../shared/channels/platform.ts'
import {
  BIRTHDAY_FILTERS,
  CONTACT_SOURCES,
  type ContactFilter,
  ENGAGEMENT_LEVELS,
} from '../../../../../shared/inbox/contactFilter.ts'
import { type Tag, tagPath } from '../../../../../shared/inbox/tag.ts'
import { Check } from '../../../components/forms/Check.tsx'
import type { Channel } from '../../../data/channels/channels.ts'
import { useT } from '../../../i18n/useT.ts'
import { FilterSelect } from './FilterSelect.tsx'
import './ContactFilters.css'

interface ContactFiltersProps {
  filter: ContactFilter
  tags: Tag[]
  /**
   * Listed by platform and name, or by id if a channel has no name. The fixed choice 'email' is
   * added after them and shares the channelId filter, so it must not equal the id of a channel.
   */
  channels: Channel[]
  /**
   * Gets only the field that changed, such as { hasEmail: true }. The parent must merge it into
   * the filter, or the other choices would be lost.
   */
  onChange: (changes: Partial<ContactFilter>) => void
  segments: ReactNode
  children: ReactNode
}

export function ContactFilters({
  filter,
  tags,
  channels,
  onChange,
  segments,
  children,
}: ContactFiltersProps) {
  const { t } = useT()
  // When closed, data-open becomes undefined and the attribute disappears. With false, React would
  // write data-open="false", which a [data-open] selector still matches.
  const [isOpen, setIsOpen] = useState(false)
  // The search text is taken out because it has a field of its own and shouldn't count as a folded
  // filter.
  const { q, ...choices } = filter
  // Empty strings and false don't count: a tag, hasEmail set to true and an empty status give 2.
  // The badge is hidden at 0.
  const activeCount = Object.values(choices).filter(Boolean).length
  return (
    <search className="bm-contact-filters" data-open={isOpen || undefined}>
      <label className="bm-contact-search">
        <Search size={18} aria-hidden />
        <input
          type="search"
          className="bm-input"
          maxLength={100}
          placeholder={t('contacts.search')}
          aria-label={t('contacts.search')}
          value={q}
          onChange={({ target }) => onChange({ q: target.value })}
        />
      </label>
      <button
        type="button"
        className="bm-btn bm-btn-secondary bm-contact-fold"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <ListFilter size={18} aria-hidden />
        {t('contacts.filters')}
        {activeCount > 0 && <span className="bm-badge bm-badge-accent">{activeCount}</span>}
      </button>
      {children}
      {segments}
      <Check checked={filter.hasEmail} onChange={(hasEmail) => onChange({ hasEmail })}>
        {t('contacts.hasEmail')}
      </Check>
      <div className="bm-contact-choices">
        <FilterSelect
          label={t('contacts.filterTag')}
          value={filter.tagId}
          options={tags.map((tag) => [tag.id, tagPath(tag)])}
          onChange={(tagId) => onChange({ tagId })}
        />
        <FilterSelect
          label={t('contacts.filterChannel')}
          value={filter.channelId}
          options={[
            ...channels.map(
              (channel) =>
                [channel.id, `${platformNameOf(channel.platform)} · ${channel.name || channel.id}`] as const,
            ),
            ['email', t('contacts.channel.emailOnly')],
          ]}
          onChange={(channelId) => onChange({ channelId })}
        />
        <FilterSelect
          label={t('contacts.filterStatus')}
          value={filter.status}
          options={[
            ['open', t('inbox.filter.open')],
            ['closed', t('inbox.filter.closed')],
          ]}
          onChange={(status) => onChange({ status })}
        />
        <FilterSelect
          label={t('contacts.filterSource')}
          value={filter.source}
          options={CONTACT_SOURCES.map((source) => [source, t(`contacts.source.${source}`)])}
          onChange={(source) => onChange({ source })}
        />
        <FilterSelect
          label={t('contacts.filterEngagement')}
          value={filter.engagement}
          options={ENGAGEMENT_LEVELS.map((level) => [level, t(`contacts.engagement.${level}`)])}
          onChange={(engagement) => onChange({ engagement })}
        />
        <FilterSelect
          label={t('contacts.filterBirthday')}
          value={filter.birthday}
          options={BIRTHDAY_FILTERS.map((month) => [month, t(`contacts.birthday.${month}`)])}
          onChange={(birthday) => onChange({ birthday })}
        />
      </div>
    </search>
  )
}
