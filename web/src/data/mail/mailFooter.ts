/*
 * Collects what the footer of an e-mail is filled with: the stored sender, the brand profile and
 * the channels, each followed live. `mailFooterDefaults` combines them, and runs again when one of
 * the three changes.
 */
import { useMemo } from 'react'
import { normalizeMailSender } from '../../../../shared/mail/mailSender.ts'
import type { MailFooterContext } from '../../../../shared/mail/render/renderContext.ts'
import { mailFooterDefaults } from '../../../../shared/mail/starters/mailFooterDefaults.ts'
import { recordPath } from '../../../../shared/recordPath.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useBrand } from '../brand/brand.ts'
import { useChannels } from '../channels/channels.ts'

export const useMailSender = (wsId: string | null | undefined) =>
  useLiveDocument(wsId ? recordPath(`workspaces/${wsId}`, 'mailSettings', 'sender') : '', {
    label: '[mailFooter] sender',
    toItem: normalizeMailSender,
  })

export function useMailFooterContext(wsId: string | null | undefined): MailFooterContext {
  const { item: sender } = useMailSender(wsId)
  const { profile } = useBrand(wsId)
  const { items: channels } = useChannels(wsId)
  // The memo keeps the same object between renders while its three sources are the same, so it can
  // serve as a dependency in other hooks.
  return useMemo(() => mailFooterDefaults({ sender, profile, channels }), [sender, profile, channels])
}
