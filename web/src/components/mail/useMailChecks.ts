import { useMemo } from 'react'
import { checkMail } from '../../../../shared/mail/check/checkMail.ts'
import { mailFieldKeys } from '../../../../shared/mail/document/mailMarkup.ts'
import { useFieldDefs } from '../../data/inbox/fieldDefs.ts'
import { MAIL_SERVICE } from '../../data/mail/mailService.ts'

/** What is wrong with an e-mail, as the backend will find too, and the workspace's own fields that may stand in it. */
export function useMailChecks(wsId: string, content: unknown) {
  const { items, isKnown } = useFieldDefs(wsId)
  const fieldKeys = useMemo(() => mailFieldKeys(items), [items])
  // Nobody is told that a field is missing before it is known which there are.
  const known = isKnown ? fieldKeys : undefined
  const checks = useMemo(
    () => checkMail(content, { service: MAIL_SERVICE, fieldKeys: known }),
    [content, known],
  )
  return { checks, fieldKeys }
}
