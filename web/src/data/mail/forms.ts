/*
 * Lists a workspace's mail forms live, oldest first, and changes them through server operations.
 * Nothing is written to Firestore from here, so the list follows a change once the listener
 * reports it. Firestore leaves out records without `createdAt`, because the query sorts by it.
 */
import { orderBy, query } from 'firebase/firestore'
import { normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

export const useMailForms = (wsId: string | null | undefined) =>
  useLiveList(wsId ?? '', () => query(wsCollection(wsId as string, 'mailForms'), orderBy('createdAt')), {
    label: '[mailForms] listener',
    toItem: normalizeMailForm,
  })

export const createMailForm = serverOperation('createMailForm')
export const updateMailForm = serverOperation('updateMailForm')
export const deleteMailForm = serverOperation('deleteMailForm')
