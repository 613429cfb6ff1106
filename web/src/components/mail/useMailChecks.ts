import { useMemo } from 'react'
import { checkMail } from '../../../../shared/mail/check/checkMail.ts'
import { mailFieldKeys } from '../../../../shared/mail/document/mailMarkup.ts'
import { useFieldDefs } from '../../data/inbox/fieldDefs.ts'
import { MAIL_URLS } from '../../data/mail/mailUrls.ts'

/**
 * `checks` has the errors and warnings about the e-mail, and `fieldKeys` the keys of the contact fields that can be
 * merge tags.
 */
export function useMailChecks(wsId: string, content: unknown) {
  const { items, loading, error } = useFieldDefs(wsId)
  const fieldKeys = useMemo(() => mailFieldKeys(items), [items])
  // Until the fields are loaded, no merge tag is reported as unknown.
  const loadedKeys = loading || error ? undefined : fieldKeys
  const checks = useMemo(
    () => checkMail(content, { urls: MAIL_URLS, fieldKeys: loadedKeys }),
    [content, loadedKeys],
  )
  return { checks, fieldKeys }
}
