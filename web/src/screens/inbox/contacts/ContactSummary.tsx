/*
 * Shows how many contacts there are, how many of them accept e-mail, and how many match the
 * filter, with the caller's controls beside it. The counts are held back until the list is
 * complete, because a total of half a list would be misleading.
 */
import { type ReactNode, useMemo } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { emailStateOf } from '../../../components/inbox/emailState.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { CONTACTS_LIMIT } from '../../../data/inbox/contacts.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import { useT } from '../../../i18n/useT.ts'

interface ContactSummaryProps {
  contacts: Conversation[]
  isComplete: boolean
  matchCount: number
  children: ReactNode
}

export function ContactSummary({ contacts, isComplete, matchCount, children }: ContactSummaryProps) {
  const { t } = useT()
  const total = contacts.length
  // Counts contacts, not addresses: two contacts that share an address count twice if both have
  // the state `yes`. The match count is left out when it equals the total, so 200 of 200 adds
  // nothing, while 40 of 200 does.
  const consentCount = useMemo(() => contacts.filter((one) => emailStateOf(one) === 'yes').length, [contacts])
  const formatCount = (count: number) => count.toLocaleString(intlLocale())
  return (
    <div className="bm-row bm-contact-summary">
      {isComplete ? (
        <p className="bm-secondary" role="status">
          {t('contacts.summary', { total: formatCount(total), yes: formatCount(consentCount) })}
          {matchCount !== total && ` ${t('contacts.matching', { n: formatCount(matchCount) })}`}
          {total >= CONTACTS_LIMIT && ` ${t('contacts.showingMax', { n: formatCount(CONTACTS_LIMIT) })}`}
        </p>
      ) : (
        <LoadingOrError list={{ loading: true, error: null }} />
      )}
      {children}
    </div>
  )
}
