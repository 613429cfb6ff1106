import { useEffect, useEffectEvent } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { readConversation } from '../../../data/inbox/conversations.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { waitForRunningWork } from '../../../services/runningWork.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import type { RecordEdit } from '../../forms/useRecordEdit.ts'
import type { ContactTexts } from './contactForm.ts'

/**
 * On unmount, discards unsaved changes to contacts that have been deleted, and lets the member copy the typed texts.
 * The changes to a contact are stored under `keyPrefix` followed by the contact's id.
 */
export function useDiscardDeletedContacts(wsId: string, keyPrefix: string): void {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''

  const discardDeleted = useEffectEvent(async () => {
    // A deletion that is still running in this tab removes the changes itself.
    await waitForRunningWork()
    for (const id of unsavedNames(uid, keyPrefix)) {
      // Without a response, the contact may still exist.
      if (await readConversation(wsId, id).catch(() => true)) continue
      const typed = readUnsaved<RecordEdit<ContactTexts>>(uid, keyPrefix + id)
      dropUnsaved(uid, keyPrefix + id)
      notify({
        text: t('inbox.contact.deletedMeanwhile'),
        textToCopy: Object.values(typed?.changes ?? {}).join('\n'),
      })
    }
  })
  useEffect(() => () => void discardDeleted(), [])
}
