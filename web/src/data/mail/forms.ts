import { collection, orderBy, query } from 'firebase/firestore'
import { type FormSettings, normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import { db } from '../../services/database.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'

/** The workspace's sign-up forms, the oldest first. */
export const useMailForms = (wsId: string | null | undefined) =>
  useLiveQuery(
    wsId ?? '',
    () => query(collection(db, 'workspaces', wsId as string, 'mailForms'), orderBy('createdAt')),
    { failure: '[mailForms] listener', toItem: normalizeMailForm },
  )

export const createMailForm = serverOperation<
  { wsId: string; settings: { name: string }; attemptId: string },
  { formId: string }
>('createMailForm')

interface FormRequest {
  wsId: string
  formId: string
}

export const updateMailForm = serverOperation<
  FormRequest & { settings: Partial<FormSettings> | { enabled: boolean } }
>('updateMailForm')

export const deleteMailForm = serverOperation<FormRequest>('deleteMailForm')
