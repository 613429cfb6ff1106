import { useEffect, useEffectEvent } from 'react'
import { useAuth } from '../../../context/AuthContext.tsx'
import { readConversation } from '../../../data/inbox/conversations.ts'
import { useT } from '../../../i18n/useT.ts'
import { notify } from '../../../services/notices.ts'
import { workEnds } from '../../../services/pageWork.ts'
import { dropUnsaved, readUnsaved, unsavedNames } from '../../../services/unsaved.ts'
import type { RecordEdit } from '../../forms/useRecordEdit.ts'
import type { ContactTexts } from './contactForm.ts'

/**
 * A contact that somebody else deletes leaves the screen, and takes along what was typed for it. Its person is told, and
 * can copy that. `start` begins the names under which it is kept, and the contacts' ids end them.
 */
export function useForgetDeleted(wsId: string, start: string): void {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''

  const forgetDeleted = useEffectEvent(async () => {
    // Whoever has deleted one here forgets it by that.
    await workEnds()
    for (const id of unsavedNames(uid, start)) {
      // Without an answer it may still be there.
      if (await readConversation(wsId, id).catch(() => true)) continue
      const typed = readUnsaved<RecordEdit<ContactTexts>>(uid, start + id)
      dropUnsaved(uid, start + id)
      notify({
        text: t('inbox.contact.deletedMeanwhile'),
        copy: Object.values(typed?.changes ?? {}).join('\n'),
      })
    }
  })
  useEffect(() => () => void forgetDeleted(), [])
}
